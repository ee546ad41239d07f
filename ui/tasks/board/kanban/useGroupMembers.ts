import { useMemo } from 'react';
import { getClientGroupbyId } from '@/core/api/clientGroupService';
import { useLatestRead } from '@/core/hooks/useLatestRead';

/** The ids of the clients in the chosen client group; none until they are read, or when they can't be. */
export function useGroupMembers(clientGroupId: number): ReadonlySet<number> {
  const { data } = useLatestRead(
    clientGroupId > 0 ? clientGroupId : null,
    async () => (await getClientGroupbyId(clientGroupId))?.data.model?.clientGroupClients ?? [],
  );
  return useMemo(() => new Set(data?.map(({ clientId }) => Number(clientId))), [data]);
}
