export const DAY_MS = 86_400_000;

/** In English, as the server, the returns and the schedules write them; `monthLabel` has the user's language. */
export const MONTHS = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
];
export const SHORT_MONTHS = MONTHS.map((name) => name.slice(0, 3));
export const SHORT_WEEKDAYS = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];

/** The same day of another month. One that the month lacks runs over into the next: two months before 30 April is 2 March. */
export const addMonthsTo = (day: Date, count: number): Date =>
  new Date(day.getFullYear(), day.getMonth() + count, day.getDate());

/** Of days without a time zone, "YYYY-MM-DD". */
export const addDays = (day: string, count: number): string =>
  new Date(Date.parse(`${day.slice(0, 10)}T00:00Z`) + count * DAY_MS).toISOString().slice(0, 10);
