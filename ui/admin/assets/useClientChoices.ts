/*
 * Turns the shared client lookup into dropdown choices; only an isActive of false drops a client,
 * a missing flag does not.
 */
import { useMemo } from 'react';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';

/** The firm's active clients, to choose from. */
export function useClientChoices() {
  const { list } = useLookup(lookups.clients);
  return useMemo(
    () =>
      list.filter(({ isActive }) => isActive !== false).map(({ id, name }) => ({ value: id, label: name })),
    [list],
  );
}
