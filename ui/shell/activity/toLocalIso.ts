const pad = (value: number, length = 2): string => String(value).padStart(length, '0');

/** The local date and clock time with its offset from UTC, such as 2025-01-31T09:05:00.000+05:30. */
export function toLocalIso(time: Date): string {
  const offset = -time.getTimezoneOffset();
  const day = `${time.getFullYear()}-${pad(time.getMonth() + 1)}-${pad(time.getDate())}`;
  const clock = `${pad(time.getHours())}:${pad(time.getMinutes())}:${pad(time.getSeconds())}`;
  const minutes = Math.abs(offset);
  const zone = `${offset < 0 ? '-' : '+'}${pad(Math.floor(minutes / 60))}:${pad(minutes % 60)}`;
  return `${day}T${clock}.${pad(time.getMilliseconds(), 3)}${zone}`;
}
