/** Puts the clock ahead by so many milliseconds. Pages are sent this function's text: it uses nothing around it. */
export function putClockAhead(ahead) {
  const { now } = Date;
  Date.now = () => now() + ahead;
  globalThis.Date = new Proxy(Date, {
    construct: (target, given, made) =>
      Reflect.construct(target, given.length ? given : [now() + ahead], made),
  });
}
