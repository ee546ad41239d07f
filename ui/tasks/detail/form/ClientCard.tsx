/*
 * Shows the details of a client, looking up the names of its country and state from their ids.
 */
import { statesOf } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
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
  const states = useLookup(statesOf(countryId));
  // The dash stands for a list that hasn't arrived, an id that isn't in it and an entry without a
  // name, so the card never waits for a lookup.
  const nameOf = (list: readonly Country[] | undefined, wanted: number | null | undefined) =>
    list?.find(({ id }) => id === wanted)?.name ?? '-';
  return (
    <ClientDetailsModal
      client={client}
      countryName={nameOf(countries, countryId)}
      stateName={nameOf(states.list, stateId)}
      onClose={onClose}
    />
  );
}
