import { isAxiosError } from 'axios';
import { desktop, type ActivitySignal } from '@/core/desktop/desktopBridge';
import { httpHelper } from '@/core/http/httpHelper';
import { getUserId, getUserLoginData, isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { readTimer } from '@/core/timer/taskTimerStore';
import { onTimerAction } from '@/core/timer/timerActions';
import type {
  ActivityBatch,
  ActivityBatchReply,
  ActivityEvent,
  ActivityEventType,
} from '@/core/types/activityEvent';
import { attempt, deviceId, QUEUE_KEY, readQueue, SESSION_KEY, writeQueue } from './activityStorage';
import { eventsOfSignal, type EventDetails } from './eventsOfSignal';
import { toLocalIso } from './toLocalIso';

export const HEARTBEAT_MS = 60_000;
export const FLUSH_DEBOUNCE_MS = 2000;
export const MAX_BATCH = 500;
export const MAX_QUEUE = 3000;
const IDLE_THRESHOLD_SECONDS = 300;
const CLOSING_LIMIT_MS = 1200;
const SIGN_OUT_LIMIT_MS = 3000;
/** A connection that died in the computer's sleep must not hold up the uploads for good. */
const UPLOAD_TIMEOUT_MS = 60_000;

const atMost = (run: Promise<void>, limit: number): Promise<void> =>
  Promise.race([run, new Promise<void>((resolve) => setTimeout(resolve, limit))]);

/** What the HTTP client marks on a failure and its request. */
interface UploadFailure {
  refreshUnavailable?: boolean;
  config?: { __isRetryRequest?: boolean };
}

/** Records when and how the signed-in user works, and uploads it whenever the service can be reached. */
export class ActivityTracker {
  private started = false;
  private disabled = false;
  private stopping: Promise<void> | undefined;
  private justSignedIn = false;
  private inFlight: Promise<void> | undefined;
  private userId = '';
  private sessionId = '';
  private queue: ActivityEvent[] = [];
  private appVersion = '';
  private heartbeat: ReturnType<typeof setInterval> | undefined;
  private flushTimer: ReturnType<typeof setTimeout> | undefined;
  private cleanups: (() => void)[] = [];
  /** Counts the starts: an upload that outlives its own leaves the next one's queue alone. */
  private turn = 0;

  noteSignIn(): void {
    this.justSignedIn = true;
    this.disabled = false;
  }

  start(): void {
    const userId = String(getUserId() ?? '');
    // After a forced sign-out the former user's run can still be going.
    if (this.started && userId !== this.userId) this.teardown(false);
    if (this.started || this.disabled) return;
    if (!getUserLoginData()?.token || !isFeatureFlagOn(featureFlags.ActivityTracking)) return;
    this.userId = userId;
    this.started = true;
    this.queue = readQueue(userId);
    const session = attempt(() => sessionStorage.getItem(SESSION_KEY));
    if (session) this.sessionId = session;
    else {
      this.newSession();
      this.record(this.justSignedIn ? 'Login' : 'AppLaunched');
    }
    this.justSignedIn = false;
    this.listen();
    this.heartbeat = setInterval(() => {
      this.record('Heartbeat', {}, false);
      void this.flush();
    }, HEARTBEAT_MS);
    this.scheduleFlush();
  }

  /** Resolves once the last events are sent, or after three seconds. */
  stop(): Promise<void> {
    if (!this.started) return Promise.resolve();
    this.stopping ??= this.finish(this.turn);
    return this.stopping;
  }

  taskStarted(taskId: number): void {
    this.record('TaskStarted', { taskId });
  }
  taskPaused(taskId: number): void {
    this.record('TaskPaused', { taskId });
  }
  taskResumed(taskId: number): void {
    this.record('TaskResumed', { taskId });
  }
  taskStopped(taskId: number): void {
    this.record('TaskStopped', { taskId });
  }

  private async finish(turn: number): Promise<void> {
    this.record('Logout');
    await atMost(this.flush(), SIGN_OUT_LIMIT_MS);
    if (turn === this.turn) this.teardown(true);
  }

  private listen(): void {
    const bridge = desktop();
    if (bridge) {
      bridge.appVersion().then(
        (version) => (this.appVersion = version),
        () => undefined,
      );
      this.configureSignals(true);
      this.cleanups.push(
        bridge.activity.onSignal((signal) => this.onSignal(signal)),
        bridge.activity.onClosing(() => {
          this.record('AppClosed');
          void atMost(this.flush(), CLOSING_LIMIT_MS).finally(() => bridge.activity.closingDone());
        }),
      );
    }
    const onOnline = () => void this.flush();
    window.addEventListener('online', onOnline);
    this.cleanups.push(
      () => window.removeEventListener('online', onOnline),
      onTimerAction((action, taskId) => {
        if (action === 'started') this.taskStarted(taskId);
        else if (action === 'paused') this.taskPaused(taskId);
        else if (action === 'resumed') this.taskResumed(taskId);
        else this.taskStopped(taskId);
      }),
    );
  }

  private configureSignals(enabled: boolean): void {
    const config = enabled ? { enabled, idleThresholdSeconds: IDLE_THRESHOLD_SECONDS } : { enabled };
    desktop()
      ?.activity.configure(config)
      .catch(() => undefined);
  }

  private onSignal(signal: ActivitySignal): void {
    if (signal.type === 'resume') void this.flush();
    else eventsOfSignal(signal).forEach(([type, details]) => this.record(type, details));
  }

  private record(type: ActivityEventType, details: EventDetails = {}, flushSoon = true): void {
    if (!this.started || this.disabled) return;
    const event: ActivityEvent = { type, occurredAt: toLocalIso(details.time ?? new Date()) };
    if (type !== 'Heartbeat') event.clientEventId = crypto.randomUUID();
    if (details.taskId !== undefined) event.taskId = details.taskId;
    if (details.context) event.context = details.context;
    this.queue.push(event);
    if (this.queue.length > MAX_QUEUE) {
      const oldestHeartbeat = this.queue.findIndex((queued) => queued.type === 'Heartbeat');
      this.queue.splice(Math.max(oldestHeartbeat, 0), 1);
    }
    this.persist();
    if (flushSoon) this.scheduleFlush();
  }

  private persist(): void {
    writeQueue(this.userId, this.queue);
  }

  private scheduleFlush(): void {
    this.flushTimer ??= setTimeout(() => {
      this.flushTimer = undefined;
      void this.flush();
    }, FLUSH_DEBOUNCE_MS);
  }

  private flush(): Promise<void> {
    if (this.inFlight) return this.inFlight;
    if (this.disabled || !this.started || this.queue.length === 0) return Promise.resolve();
    const run = this.drain(this.turn).finally(() => {
      if (this.inFlight === run) this.inFlight = undefined;
    });
    this.inFlight = run;
    return run;
  }

  private async drain(turn: number): Promise<void> {
    while (this.queue.length > 0 && !this.disabled) {
      // The token is read when the request leaves: it must still be this user's.
      if (String(getUserId() ?? '') !== this.userId) return this.teardown(false);
      const batch = this.queue.slice(0, MAX_BATCH);
      try {
        const reply = await this.send(batch);
        if (turn !== this.turn) return;
        this.drop(batch);
        if (reply?.sessionEnded === true && !this.stopping) return this.restartSession();
      } catch (failure) {
        if (turn === this.turn) this.onSendError(failure, batch);
        return;
      }
    }
  }

  private async send(events: ActivityEvent[]): Promise<ActivityBatchReply | undefined> {
    const batch: ActivityBatch = {
      sessionId: this.sessionId,
      deviceId: deviceId(),
      appVersion: this.appVersion || undefined,
      operatingSystem: navigator.platform || undefined,
      clientSentAt: toLocalIso(new Date()),
      events,
    };
    const options = { timeout: UPLOAD_TIMEOUT_MS };
    const reply = await httpHelper.post<ActivityBatchReply>('activity-tracking/events', batch, true, options);
    return reply?.data;
  }

  private onSendError(failure: unknown, batch: ActivityEvent[]): void {
    const { status, data } = (isAxiosError(failure) && failure.response) || {};
    const { refreshUnavailable, config } = (failure ?? {}) as UploadFailure;
    if (status === 403 && data?.code === 'activity_tracking_disabled') this.disable();
    else if (status === 400) this.drop(batch);
    // Refused although the token could be renewed, or could not be for now: the user is still signed in.
    else if (status === 401 && !refreshUnavailable && !config?.__isRetryRequest) this.teardown(false);
  }

  /** Takes out exactly these events: the cap can have pushed some out meanwhile. */
  private drop(batch: ActivityEvent[]): void {
    const gone = new Set(batch);
    this.queue = this.queue.filter((event) => !gone.has(event));
    this.persist();
  }

  private restartSession(): void {
    this.newSession();
    this.record('AppLaunched');
    const timer = readTimer();
    if (timer && !timer.pauseTime) this.taskResumed(timer.taskId);
  }

  private newSession(): void {
    this.sessionId = crypto.randomUUID();
    attempt(() => sessionStorage.setItem(SESSION_KEY, this.sessionId));
  }

  private disable(): void {
    this.disabled = true;
    this.teardown(true);
  }

  /** With `clearQueue` what was not sent is given up; otherwise it waits for the same user's next start. */
  private teardown(clearQueue: boolean): void {
    clearInterval(this.heartbeat);
    clearTimeout(this.flushTimer);
    this.flushTimer = undefined;
    this.cleanups.splice(0).forEach((cleanup) => cleanup());
    this.configureSignals(false);
    if (clearQueue) {
      this.queue = [];
      attempt(() => localStorage.removeItem(QUEUE_KEY));
    }
    attempt(() => sessionStorage.removeItem(SESSION_KEY));
    this.started = false;
    this.stopping = undefined;
    this.inFlight = undefined;
    this.turn++;
  }
}

export const activityTracker = new ActivityTracker();
