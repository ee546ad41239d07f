/*
 * Offers the client choice inside a record form and reports the chosen id through onChange, so the
 * form around it decides what else has to change. A client added through the add-first dialog is
 * reported the same way.
 */
import { useTranslation } from 'react-i18next';
import { useAddFirstClient } from '@/core/addFirst/useAddFirst';
import { useInactiveClient } from '@/core/clients/useInactiveClient';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { RecordField } from '@/core/records/RecordField';
import type { RecordForm } from '@/core/records/useRecordForm';
import { useClientChoices } from './useClientChoices';

interface Props<T extends { clientId?: number | null }> {
  form: RecordForm<T>;
  onChange: (clientId: number) => void;
}

export function ClientField<T extends { clientId?: number | null }>({ form, onChange }: Props<T>) {
  const { t } = useTranslation();
  const clients = useClientChoices();
  const own = useInactiveClient(form.values.clientId);
  // The shared choices leave out inactive clients. When the record's own client is inactive, it is
  // put back here, so that the current value still has an entry with a name.
  const choices = own ? [...clients, { value: own.id, label: own.name }] : clients;
  const first = useAddFirstClient(({ id }) => onChange(id));
  return (
    <RecordField form={form} name="clientId" label={t('assets.client')}>
      {({ id }) => (
        <>
          <DropdownV2
            id={id}
            data={first.orAdd(choices)}
            currentValue={form.values.clientId}
            onValueChange={({ value }) => onChange(value)}
          />
          {first.dialog}
        </>
      )}
    </RecordField>
  );
}
