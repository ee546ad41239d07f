export interface PathDelay {
  /** Relative to "/api", "*" for anything. */
  path: string;
  ms: number;
}

export interface PlannedRefusal {
  path: string;
  method?: string;
  /** Default 200, a refusal in the reply envelope. */
  status?: number;
  body?: unknown;
  /** How many requests are refused; without it all are. */
  times?: number;
}

interface Counted {
  method: string;
  path: string;
  status: number;
}

const LOG_SIZE = 5000;

export const matches = (pattern: string, path: string) =>
  new RegExp(`^${pattern.replace(/[.+?^${}()|[\]\\]/g, '\\$&').replaceAll('*', '.*')}$`, 'i').test(path);

/** What tests can make the service do, and the record of what it was asked. */
export class Switches {
  delayMs = 0;
  delays: PathDelay[] = [];
  refuse: PlannedRefusal[] = [];
  outage = false;
  /** Answers what the screens must have, and no more. */
  strict = false;
  activityDisabled = false;
  /** The next upload of events is told that its session has ended. */
  activitySessionEnded = false;
  /** Events that came again and were dropped. */
  repeatedEvents = 0;
  private log: Counted[] = [];

  clear() {
    this.delayMs = 0;
    this.delays = [];
    this.refuse = [];
    this.outage = this.strict = this.activityDisabled = this.activitySessionEnded = false;
    this.clearLog();
  }
  clearLog() {
    this.log = [];
    this.repeatedEvents = 0;
  }

  delayOf(path: string): number {
    return this.delays.find((d) => matches(d.path, path))?.ms ?? this.delayMs;
  }

  refusalOf(method: string, path: string): { status: number; body: unknown } | undefined {
    const planned = this.refuse.find(
      (r) => (!r.method || r.method.toUpperCase() === method) && r.times !== 0 && matches(r.path, path),
    );
    if (!planned) return undefined;
    if (planned.times) planned.times -= 1;
    return {
      status: planned.status ?? 200,
      body: planned.body ?? {
        success: false,
        errorMessage: 'Refused by a test.',
        error: 'Refused by a test.',
      },
    };
  }

  /** Paths only: neither queries nor bodies, which may hold what is nobody's business. */
  count(method: string, path: string, status: number) {
    this.log.push({ method, path, status });
    if (this.log.length > LOG_SIZE) this.log.shift();
  }

  report() {
    const counts: Record<string, number> = {};
    for (const { method, path } of this.log) {
      const name = `${method} ${path.toLowerCase()}`;
      counts[name] = (counts[name] ?? 0) + 1;
    }
    return { counts, requests: this.log, repeatedEvents: this.repeatedEvents };
  }
}
