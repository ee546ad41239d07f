/*
 * Sends a page signals about idle spells, screen locks, wake-ups and portal windows, and holds up
 * a window's close until the page has finished. A configure request from the page switches the
 * signals on; then a timer polls the idle time, while power events and portal reports come in by
 * themselves. This state lives as long as the registered window, whose close stops the timer and
 * switches the signals off. The first close is refused while signals are on, and is asked for
 * again once the page answers or the time is up.
 */
import type { ActivitySignal } from '@/core/desktop/desktopBridge';
import { IPC } from '../platform/ipcChannels';
import type { HostWindow, Platform } from '../platform/platform';

export const POLL_MS = 5000;
export const DEFAULT_IDLE_SECONDS = 300;
export const MIN_IDLE_SECONDS = 60;
export const MAX_IDLE_SECONDS = 1800;
/** The longest that a closing window waits for its page. */
export const CLOSE_GRACE_MS = 1500;

export interface PortalWindowChange {
  open: boolean;
  windows: number;
  taskId?: number;
  context: string;
  elapsedMs?: number;
}

/** Tells the main window's page how the computer is used, while that page asks for it. */
export class Activity {
  /** The window has been asked to close, and its page finishes. */
  isClosing = false;
  private enabled = false;
  private idleThreshold = DEFAULT_IDLE_SECONDS;
  /**
   * True from the poll that reports an idle-start, so that later polls don't report the same spell
   * again.
   */
  private idle = false;
  private timer: NodeJS.Timeout | undefined;
  private target: HostWindow | undefined;

  constructor(private readonly platform: Platform) {
    this.platform.handle(IPC.activityConfigure, (config) => {
      if (typeof config === 'object' && config !== null) this.apply(config as Record<string, unknown>);
    });
    const signals = { lock: 'screen-lock', unlock: 'screen-unlock', resume: 'resume' } as const;
    for (const event of ['lock', 'unlock', 'resume'] as const) {
      this.platform.power.on(event, () => {
        if (this.enabled) this.send({ type: signals[event], at: Date.now() });
      });
    }
  }

  /** Makes the window the target of the signals and lets its page finish before it closes. */
  register(window: HostWindow): void {
    this.target = window;
    this.installCloseHandshake(window);
    window.onClosed(() => {
      this.stopPolling();
      this.enabled = false;
      this.target = undefined;
    });
  }

  /**
   * Rounds first and limits afterwards: 90.5 gives 91, 30 gives 60 and 5000 gives 1800. NaN and
   * anything that is no number give 300.
   */
  apply(config: Record<string, unknown>): void {
    const asked = config.idleThresholdSeconds;
    const seconds = typeof asked === 'number' && Number.isFinite(asked) ? asked : DEFAULT_IDLE_SECONDS;
    this.idleThreshold = Math.min(MAX_IDLE_SECONDS, Math.max(MIN_IDLE_SECONDS, Math.round(seconds)));
    this.enabled = config.enabled === true;
    if (!this.enabled) this.stopPolling();
    else if (!this.timer) {
      this.idle = false;
      this.timer = setInterval(() => this.poll(), POLL_MS);
    }
  }

  poll(): void {
    const idleSeconds = this.platform.power.idleSeconds();
    const now = Date.now();
    if (!this.idle && idleSeconds >= this.idleThreshold) {
      this.idle = true;
      // The spell began before the poll that noticed it: at 1,010,000 ms with 300 s of idle time
      // it is dated 710,000. Its end is dated by the poll, which can be up to POLL_MS late.
      this.send({ type: 'idle-start', at: now - idleSeconds * 1000 });
    } else if (this.idle && idleSeconds < this.idleThreshold) {
      this.idle = false;
      this.send({ type: 'idle-end', at: now });
    }
  }

  reportPortalWindow({ open, windows, taskId, context, elapsedMs }: PortalWindowChange): void {
    if (!this.enabled) return;
    this.send({
      type: 'portal',
      at: Date.now(),
      open,
      windows,
      context,
      ...(taskId !== undefined && { taskId }),
      ...(elapsedMs !== undefined && { elapsedSeconds: Math.max(0, Math.round(elapsedMs / 1000)) }),
    });
  }

  private send(signal: ActivitySignal): void {
    this.target?.send(IPC.activitySignal, signal);
  }

  private stopPolling(): void {
    clearInterval(this.timer);
    this.timer = undefined;
    this.idle = false;
  }

  private installCloseHandshake(window: HostWindow): void {
    this.isClosing = false;
    let quitAsked = false;
    window.mayClose = ({ quitting }) => {
      // Kept across calls, so a quit that follows a plain close still counts as one.
      quitAsked ||= quitting;
      if (!this.enabled || this.isClosing) return true;
      this.isClosing = true;
      // Reads two constants declared below it, so it must not be called before both are set. The
      // close it asks for passes, because isClosing is true by then.
      const finish = () => {
        clearTimeout(timer);
        stopListening();
        if (window.closed) return;
        // The refused close has ended the quit as well, so it has to be asked for again.
        if (quitAsked) this.platform.quit();
        else window.close();
      };
      const stopListening = this.platform.listen(IPC.activityClosingDone, finish);
      const timer = setTimeout(finish, CLOSE_GRACE_MS);
      // Sent last, when the listener and the time limit are already in place for the answer.
      window.send(IPC.activityClosing);
      return false;
    };
  }
}
