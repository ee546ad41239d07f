// Each process of the tests loads this before all else. With TEST_NOW=2027-04-01T02:00 its clock begins then, in India.

const { env } = process;
// What a test starts goes on with the test's own clock.
if (env.TEST_NOW) env.TEST_CLOCK_AHEAD ??= String(Date.parse(`${env.TEST_NOW}+05:30`) - Date.now());

/** How far the tests' clock is ahead of the machine's, in milliseconds. */
export const clockAhead = Number(env.TEST_CLOCK_AHEAD ?? 0);

/** Pages are sent this function's text: it uses nothing around it. */
export function putClockAhead(ahead) {
  const { now } = Date;
  Date.now = () => now() + ahead;
  globalThis.Date = new Proxy(Date, {
    construct: (target, given, made) =>
      Reflect.construct(target, given.length ? given : [now() + ahead], made),
  });
}

if (clockAhead) putClockAhead(clockAhead);
