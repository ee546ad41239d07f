import { EventEmitter } from 'node:events';
import { hostFile } from '../hostFile';
import { systemIdleTime } from '../idleTime';
import type { Power } from '../platform';
import type { Session } from './Protocol';

const SCRIPT = hostFile('platform/chromium/page/idleWatch.js').toString();
const WORLD = 'kestrova-power';
/** The shortest time after which the engine calls a user idle. */
const DETECTOR_SECONDS = 60;
const CHECK_MS = 5000;
const SLEPT_MS = 30_000;

/** Idle time and screen lock as the engine sees them, and sleep as a jump of the clock. */
export class SystemPower extends EventEmitter implements Power {
  /** The engine itself looks only every 15 seconds. */
  private readonly idleTime = systemIdleTime();
  private idleSince: number | undefined;
  private locked = false;
  private clock = { wall: Date.now(), running: performance.now() };

  constructor() {
    super();
    setInterval(() => this.checkSleep(), CHECK_MS).unref();
  }

  idleSeconds(): number {
    if (this.idleTime) return Math.floor(this.idleTime());
    return this.idleSince === undefined ? 0 : Math.floor((Date.now() - this.idleSince) / 1000);
  }

  /** Watches through a page of ours, in a world that the page's scripts can't see. */
  async watch(session: Session): Promise<void> {
    session.on('Runtime.bindingCalled', ({ name, payload }) => {
      if (name === 'kestrovaPower') this.take(JSON.parse(payload as string) as DetectorState);
    });
    await session.send('Runtime.addBinding', { name: 'kestrovaPower', executionContextName: WORLD });
    await session.send('Page.addScriptToEvaluateOnNewDocument', {
      source: SCRIPT,
      worldName: WORLD,
      runImmediately: true,
    });
  }

  private take({ user, screen }: DetectorState): void {
    if (user === 'active') this.idleSince = undefined;
    else this.idleSince ??= Date.now() - DETECTOR_SECONDS * 1000;
    const locked = screen === 'locked';
    if (locked !== this.locked) this.emit(locked ? 'lock' : 'unlock');
    this.locked = locked;
  }

  /** While the computer sleeps only the wall clock goes on; on Windows both do, and the check itself comes late. */
  private checkSleep(): void {
    const now = { wall: Date.now(), running: performance.now() };
    const running = now.running - this.clock.running;
    const slept = Math.max(now.wall - this.clock.wall - running, running - CHECK_MS);
    this.clock = now;
    if (slept > SLEPT_MS) this.emit('resume');
  }
}

interface DetectorState {
  user: 'active' | 'idle';
  screen: 'locked' | 'unlocked';
}
