/*
 * Lets a test steer the running service through one address: a read reports the switches and the
 * recorded activity, and a post changes them. The post touches only what its body names and works
 * from top to bottom, clearing before it sets. A single request can thus reset everything and
 * leave chosen switches on.
 */
import { anyone } from './access/access';
import { SAMPLE_SESSION } from './reports/activity/addActivityDays';
import type { Call } from './http/call';
import { done } from './http/reply';
import { get, post, type Route } from './http/router';
import { flag, num } from './http/values';
import type { PathDelay, PlannedRefusal } from './http/Switches';

interface FirmControl {
  /** Makes the sample anew with this many tasks. */
  remake: (tasks?: number) => Promise<void>;
}

/** The switches for tests; offered only when the service was started with them. */
export function switchRoutes(control: FirmControl): Route[] {
  async function set(call: Call) {
    const { body, services, tables } = call;
    const { switches, sessions } = services;
    // Clearing comes first, so that switches sent in the same body outlast the reset.
    if (flag(body.reset)) switches.clear();
    // A reset without "tasks" remakes the sample with no number given; "tasks" alone remakes it
    // and leaves the switches as they are.
    if (flag(body.reset) || 'tasks' in body)
      await control.remake('tasks' in body ? num(body.tasks) : undefined);
    if (flag(body.clearLog)) switches.clearLog();
    // Asking with "in" lets 0 and false through, which a test for truth would skip: { delayMs: 0 }
    // ends a delay.
    if ('delayMs' in body) switches.delayMs = num(body.delayMs);
    // A list replaces the earlier one whole, so an empty one ends all delays.
    if (Array.isArray(body.delays)) switches.delays = body.delays as PathDelay[];
    if (Array.isArray(body.refuse)) switches.refuse = body.refuse as PlannedRefusal[];
    if ('outage' in body) switches.outage = flag(body.outage);
    if ('strict' in body) switches.strict = flag(body.strict);
    if ('activityDisabled' in body) switches.activityDisabled = flag(body.activityDisabled);
    if ('activitySessionEnded' in body) switches.activitySessionEnded = flag(body.activitySessionEnded);
    if ('accessSeconds' in body) sessions.accessSeconds = num(body.accessSeconds);
    if (body.expireTokens) sessions.expire(body.expireTokens === 'all');
    for (const [code, isOn] of Object.entries((body.flags ?? {}) as Record<string, boolean>))
      for (const company of tables.companies.all()) {
        // Taking the code out first keeps it from standing twice: ["a", "b"] with a on becomes
        // ["b", "a"], with a off ["b"].
        const others = company.featureFlags.filter((flagOn) => flagOn !== code);
        tables.companies.update(company.id, { featureFlags: isOn ? [...others, code] : others });
      }
    return done();
  }

  const read = ({ services, tables }: Call) => ({
    ...services.switches.report(),
    activity: tables.activityEvents.all().filter((event) => event.sessionId !== SAMPLE_SESSION),
  });

  return [get('__switches', anyone, read), post('__switches', anyone, set)];
}
