import { useMemo } from 'react';
import { AutoCompleteV2 } from '@/core/controls/selects/AutoCompleteV2';
import { RecordField } from '@/core/records/RecordField';
import type { RecordForm } from '@/core/records/useRecordForm';
import type { Client } from '@/core/types/client';
import type { StaffMember } from './staffMember';

interface Props {
  form: RecordForm<StaffMember>;
  clients: readonly Client[];
}

/** The clients that a restricted user may see. */
export function AllowedClients({ form, clients }: Props) {
  const allowed = form.values.userClients ?? [];
  const options = useMemo(
    () => clients.map(({ id, name }) => ({ value: String(id), label: name })),
    [clients],
  );
  const ids = new Set(allowed.map(({ clientId }) => String(clientId)));
  // An empty list allows all clients: those that are not listed, such as inactive ones, have to stay in it.
  const listed = new Set(options.map(({ value }) => value));
  const unlisted = allowed.filter(({ clientId }) => !listed.has(String(clientId)));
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
