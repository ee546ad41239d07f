import { useEffect, useMemo } from 'react';
import { rowSearch } from '@/core/text/rowSearch';

const PREPARE_AFTER_MS = 400;

/** The rows of a sheet whose text holds what is typed into its search. `textOf` must be stable. */
export function useRowSearch<R>(
  rows: readonly R[],
  textOf: (row: R) => string,
  search: string,
): readonly R[] {
  const find = useMemo(() => rowSearch(rows, textOf), [rows, textOf]);
  // While the user is still reading, so that the first key doesn't wait for the texts.
  useEffect(() => {
    const prepare = setTimeout(() => find('-'), PREPARE_AFTER_MS);
    return () => clearTimeout(prepare);
  }, [find]);
  return useMemo(() => find(search), [find, search]);
}
