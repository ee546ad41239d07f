import { useState } from 'react';
import { toggled } from '@/core/state/toggled';

/** The places of what the user has taken out of a chart by its legend. */
export function useHiddenEntries() {
  const [hidden, setHidden] = useState<ReadonlySet<number>>(new Set());
  const toggle = (index: number) => setHidden((old) => toggled(old, index));
  return { hidden, toggle };
}
