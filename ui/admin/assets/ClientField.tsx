import { useTranslation } from 'react-i18next';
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
  return (
    <RecordField form={form} name="clientId" label={t('assets.client')}>
      {({ id }) => (
        <DropdownV2
          id={id}
          data={clients}
          currentValue={form.values.clientId}
          onValueChange={({ value }) => onChange(value)}
        />
      )}
    </RecordField>
  );
}
