/*
 * The ids of clients added on the page are remembered beside the stored list, and the list is
 * reordered by them for display. Changes pass through `setClients`, which notes the new ids on
 * their way to the store.
 */
import { useCallback, useMemo, useState, type SetStateAction } from 'react';
import type { Client } from '@/core/types/client';

/** The clients as the page offers them: those added on it stand first, before "All Clients". */
export function useAddedFirst(list: Client[], store: (next: SetStateAction<Client[]>) => void) {
  const [added, setAdded] = useState<number[]>([]);
  const setClients = useCallback(
    (next: SetStateAction<Client[]>) =>
      store((old) => {
        const changed = typeof next === 'function' ? next(old) : next;
        const all = changed.findIndex(({ id }) => id === 0);
        // With ids 9, 0, 8 the entry 0 is at index 1, so 9 is remembered. At index 0, or without
        // such an entry (-1), nothing is.
        if (all > 0) setAdded((known) => [...changed.slice(0, all).map(({ id }) => id), ...known]);
        return changed;
      }),
    [store],
  );
  const updateClients = useCallback(
    (client: Client) =>
      setClients((old) =>
        old.some(({ id }) => id === client.id)
          ? old.map((known) => (known.id === client.id ? client : known))
          : [client, ...old],
      ),
    [setClients],
  );
  const clients = useMemo(() => {
    const isAdded = ({ id }: Client) => added.includes(id);
    // With nothing added the same array is returned, so memos that depend on it hold.
    return added.length ? [...list.filter(isAdded), ...list.filter((client) => !isAdded(client))] : list;
  }, [list, added]);
  return { clients, setClients, updateClients };
}
