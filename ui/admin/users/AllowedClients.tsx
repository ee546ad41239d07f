/*
 * Edits the form's allowed clients in a multi-select. Allowed clients that the given list lacks
 * are looked for among the inactive ones, and those found join the options. What still has no
 * option is put back into the form's list on each change, since the select can't hand it back.
 */
import { useMemo } from 'react';
import { AutoCompleteV2 } from '@/core/controls/selects/AutoCompleteV2';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { RecordField } from '@/core/records/RecordField';
import type { RecordForm } from '@/core/records/useRecordForm';
import type { Client } from '@/core/types/client';
import type { StaffMember } from './staffMember';

interface Props {
  form: RecordForm<StaffMember>;
  clients: readonly Client[];
}

const asOption = ({ id, name }: Client) => ({ value: String(id), label: name });

/** The clients that a restricted user may see. */
export function AllowedClients({ form, clients }: Props) {
  const allowed = form.values.userClients ?? [];
  // Compared as strings, because an option's value is one: client 4 matches the option '4'.
  const ids = new Set(allowed.map(({ clientId }) => String(clientId)));
  const active = useMemo(() => clients.map(asOption), [clients]);
  const listed = useMemo(() => new Set(active.map(({ value }) => value)), [active]);
  const others = allowed.filter(({ clientId }) => !listed.has(String(clientId)));
  // The inactive clients are asked for only when an allowed client is missing from the given ones.
  // With 4 listed and 4 and 99 allowed, others holds 99 and the lookup is needed.
  const { list: inactive } = useLookup(others.length ? lookups.inactiveClients : undefined);
  const own = inactive.filter(({ id }) => others.some(({ clientId }) => clientId === id)).map(asOption);
  const options = own.length ? [...active, ...own] : active;
  // An empty list allows all clients: those that can't be shown have to stay in it.
  const unlisted = others.filter(({ clientId }) => !own.some(({ value }) => value === String(clientId)));
  return (
    <RecordField
      form={form}
      name="userClients"
      label="Allowed Clients"
      hint="Select clients this user can access. Leave empty to allow all clients."
    >
      {({ id }) => (
        <AutoCompleteV2
          id={id}
          data={options}
          selected={options.filter(({ value }) => ids.has(value))}
          placeholder="Search and select clients"
          onSelectedChange={(chosen) =>
            form.set({
              userClients: [
                ...chosen.map(({ value }) => ({
                  id: 0,
                  userId: form.values.id ?? 0,
                  clientId: Number(value),
                })),
                ...unlisted,
              ],
            })
          }
        />
      )}
    </RecordField>
  );
}
