import { useMemo } from 'react';
import type { Client } from '../types/client';
import { useInactiveClient } from './useInactiveClient';

/** The clients on offer, with the one that a record names even if it was deactivated. */
export function useClientsWith(
  clientId: number | null | undefined,
  clients: readonly Client[],
): readonly Client[] {
  const inactive = useInactiveClient(clientId);
  return useMemo(() => (inactive ? [...clients, inactive] : clients), [clients, inactive]);
}
