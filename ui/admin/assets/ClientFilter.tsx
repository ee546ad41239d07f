/*
 * Lets the user narrow a list to one client. The parent owns the selected id and gets each new one
 * through onChange.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { useClientChoices } from './useClientChoices';

interface Props {
  /** 0 for all clients. */
  clientId: number;
  onChange: (clientId: number) => void;
}

export function ClientFilter({ clientId, onChange }: Props) {
  const { t } = useTranslation();
  const clients = useClientChoices();
  // The entry for all clients is put before the real ones with the value 0.
  const choices = useMemo(() => [{ value: 0, label: 'All Clients' }, ...clients], [clients]);
  return (
    <DropdownV2
      id="asset-client"
      ariaLabel={t('columnDefs.client')}
      data={choices}
      currentValue={clientId}
      onValueChange={({ value }) => onChange(value)}
    />
  );
}
