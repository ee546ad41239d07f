import { useEffect, useRef } from 'react';

/** Reads a tab again whenever the task beside it was: a save there may have changed what it shows. */
export function useRereadWith(reads: number | undefined, reload: () => unknown): void {
  const known = useRef(reads);
  useEffect(() => {
    if (known.current === reads) return;
    known.current = reads;
    void reload();
  }, [reads, reload]);
}
