import { getStates } from '@/core/api/lookupService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import type { Client } from '@/core/types/client';
import type { Country } from '@/core/types/country';
import { ClientDetailsModal } from '../topBar/ClientDetailsModal';

interface Props {
  client: Client;
  countries: readonly Country[] | undefined;
  onClose: () => void;
}

/** Opens at once; the name of the state follows. */
export function ClientCard({ client, countries, onClose }: Props) {
  const { countryId, stateId } = client;
  const states = useLatestRead(countryId || undefined, async () =>
    countryId ? (await getStates(countryId))?.data : undefined,
  );
  const nameOf = (list: readonly Country[] | undefined, wanted: number | null | undefined) =>
    list?.find(({ id }) => id === wanted)?.name ?? '-';
  return (
    <ClientDetailsModal
      client={client}
      countryName={nameOf(countries, countryId)}
      stateName={nameOf(states.data, stateId)}
      onClose={onClose}
    />
  );
}
