import { toInstant } from '../format/dates';

const isEmpty = (value: unknown) => !value || (Array.isArray(value) && value.length === 0);

const DAY = /^\d{4}-\d\d-\d\d/;

/**
 * Whether a server may have made `stored` of what was entered: it trims texts, turns them into numbers, rounds to paise and
 * seconds, and gives days a time.
 */
export function isStoredFormOf(stored: unknown, entered: unknown): boolean {
  if (isEmpty(entered)) return isEmpty(stored);
  if (Array.isArray(entered))
    return (
      Array.isArray(stored) &&
      stored.length === entered.length &&
      entered.every((one) => stored.some((other) => isStoredFormOf(other, one)))
    );
  if (typeof entered === 'object')
    return typeof stored === 'object' && stored !== null && holds(stored as object, entered as object);
  if (typeof entered === 'number' || typeof stored === 'number')
    return Math.abs(Number(stored) - Number(entered)) < 0.005;
  const [one, other] = [String(stored ?? '').trim(), String(entered).trim()];
  if (one === other || !DAY.test(one) || !DAY.test(other)) return one === other;
  const isDay = one.length === 10 || other.length === 10;
  if (isDay) return one.slice(0, 10) === other.slice(0, 10);
  return Math.abs((toInstant(one)?.getTime() ?? 0) - (toInstant(other)?.getTime() ?? 0)) < 1000;
}

/** Whether a record holds all that was entered; an id of 0 is the server's to give. */
export const holds = (record: object, entered: object): boolean =>
  Object.entries(entered).every(([field, value]) => {
    const isOpen = field === 'id' || value === undefined || (value === 0 && /(^i|I)d$/.test(field));
    return isOpen || isStoredFormOf((record as Record<string, unknown>)[field], value);
  });
