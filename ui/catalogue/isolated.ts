const DIRECTION_MARK = /[\u061C\u200E\u200F\u202A-\u202E\u2066-\u2069]/;

/** A value as it may stand inside a text: direction marks in it turn no word around it. */
export const isolated = <T>(value: T): T | string =>
  typeof value === 'string' && DIRECTION_MARK.test(value) ? `\u2068${value}\u2069` : value;
