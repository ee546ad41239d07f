import { useTranslation } from 'react-i18next';
import { AddButton } from '@/core/controls/buttons/AddButton';
import { EmptyRow } from '@/core/sheet/table/EmptyRow';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { useMayAdd } from '@/core/addFirst/useMayAdd';
import { COLUMN_COUNT } from '@/tasks/sheet/list/sheetColumns';

/** Leads to the next task where there is none: by its client first, then to the line in which it is written. */
export function FirstTaskRow({ onAddClient }: { onAddClient: () => void }) {
  const { t } = useTranslation();
  const mayAdd = useMayAdd();
  const { clients } = useTaskLookups();
  if (!mayAdd.client || clients.some(({ id }) => id !== 0))
    return <EmptyRow columnCount={COLUMN_COUNT} text={t('taskSheet.writeInLine')} />;
  return (
    <EmptyRow columnCount={COLUMN_COUNT} text={t('taskSheet.noClientsYet')}>
      <AddButton label={t('taskSheet.addFirstClient')} onClick={onAddClient} />
    </EmptyRow>
  );
}
