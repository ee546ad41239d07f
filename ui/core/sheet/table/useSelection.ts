import { useCallback, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { toggled } from '@/core/state/toggled';

const none: ReadonlySet<number> = new Set();

/** The ticked rows. Those that a filter hides stay ticked, but count only while they are shown. */
export function useSelection<T extends { id: number }>(visible: readonly T[]) {
  const [ids, setIds] = useState(none);
  const selectAllRef = useRef<HTMLInputElement>(null);
  const selected = useMemo(
    () => (ids.size > 0 ? visible.filter(({ id }) => ids.has(id)) : []),
    [visible, ids],
  );
  const allSelected = visible.length > 0 && selected.length === visible.length;

  /** The headings hold `toggleAll` and must not be drawn anew with each choice of rows. */
  const newest = useRef({ visible, allSelected });
  useLayoutEffect(() => {
    newest.current = { visible, allSelected };
    if (selectAllRef.current) selectAllRef.current.indeterminate = selected.length > 0 && !allSelected;
  });

  const toggle = useCallback((id: number) => setIds((old) => toggled(old, id)), []);
  const toggleAll = useCallback(() => {
    const { visible, allSelected } = newest.current;
    setIds(allSelected ? none : new Set(visible.map(({ id }) => id)));
  }, []);
  const clear = useCallback(() => {
    setIds(none);
    // The bar with the pressed button goes away.
    selectAllRef.current?.focus({ preventScroll: true });
  }, []);
  return { ids, selected, allSelected, selectAllRef, toggle, toggleAll, clear };
}
