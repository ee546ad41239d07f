import { useDeferredValue } from 'react';

/** The rows to be counted: new ones are drawn first. Until `isCounted` the counts are those of an empty sheet. */
export function useCountedRows<R>(rows: readonly R[]) {
  const counted = useDeferredValue(rows);
  return { counted, isCounted: counted.length > 0 || rows.length === 0 };
}
