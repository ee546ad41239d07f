import { useState } from 'react';

/** The places of what the user has taken out of a chart by its legend. */
export function useHiddenEntries() {
  const [hidden, setHidden] = useState<ReadonlySet<number>>(new Set());
  const toggle = (index: number) =>
    setHidden((old) => {
      const next = new Set(old);
      if (!next.delete(index)) next.add(index);
      return next;
    });
  return { hidden, toggle };
}
