import { lookups } from '../lookups/lookups';
import { useLookup } from '../lookups/useLookup';
import type { Client } from '../types/client';

/** A record keeps its client when that is deactivated, but no list offers it any more: gives such a client. */
export function useInactiveClient(clientId: number | null | undefined): Client | undefined {
  const { list, isKnown } = useLookup(lookups.clients);
  const isUnlisted = Boolean(clientId) && isKnown && !list.some(({ id }) => id === clientId);
  const { list: inactive } = useLookup(isUnlisted ? lookups.inactiveClients : undefined);
  return isUnlisted ? inactive.find(({ id }) => id === clientId) : undefined;
}
