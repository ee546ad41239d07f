import { rowsByKey } from '@/core/state/rowsByKey';

/** The rows of each key, in the order in which the keys come first. */
export const groupBy = <T>(rows: readonly T[], keyOf: (row: T) => string | number): T[][] => [
  ...rowsByKey(rows, keyOf).values(),
];
