/*
 * Lists the public holidays of one year, with adding and deleting. The year is state that starts
 * from today's date and steers both the title and the read. A deletion reads the same year again;
 * an added holiday does so too, or moves the list to its own year.
 */
import type { ColDef } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { deletePublicHoliday, getPublicHolidays } from '@/core/api/leaveService';
import { shownAsDay } from '@/core/grid/shownAsDay';
import { usePeriodFromToday } from '@/core/hooks/usePeriodFromToday';
import { RecordPage } from '@/core/records/RecordPage';
import { useDeleteRecord } from '@/core/records/useDeleteRecord';
import { useRecordList } from '@/core/records/useRecordList';
import { getUserCompanyId } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import type { PublicHoliday } from '@/core/types/leave';
import { DeleteLink } from './DeleteLink';
import { PublicHolidayForm } from './PublicHolidayForm';

const holidayColumns = (t: TFunction): ColDef<PublicHoliday>[] => [
  { field: 'id', headerName: t('columnDefs.id'), width: 94 },
  {
    field: 'holidayDate',
    headerName: t('columnDefs.holidayDate'),
    minWidth: 130,
    ...shownAsDay(),
  },
  { field: 'reason', headerName: t('columnDefs.reason'), minWidth: 160 },
];

/**
 * Kept outside the component, so the hook receives the same function at each render.
 */
const yearOn = (today: Date) => today.getFullYear();

/** This year's holidays, or those of the year for which one was just added. A wrong one is deleted and added again. */
export function PublicHolidayList() {
  const { t } = useTranslation();
  const [year, setYear] = usePeriodFromToday(yearOn);
  // The year goes into the request and also stands as the second argument, so that a changed year
  // leads to a new read. That is why the form's `onSaved` below calls either `reload` or
  // `setYear`, not both: with 2025 on show, a holiday saved for 2025 reloads, and one for 2026
  // only sets the year.
  const holidays = useRecordList(() => getPublicHolidays(getUserCompanyId(), year), year);
  const [isAdding, setAdding] = useState(false);
  const remove = useDeleteRecord<PublicHoliday>({
    remove: deletePublicHoliday,
    deletedText: t('publicHolidays.deleteSuccessToast'),
    failedText: t('publicHolidays.deleteErrorToast'),
    // A deleted holiday was among the rows on show, so the year stays and only the rows are read
    // again.
    onDeleted: () => void holidays.reload(),
  });
  return (
    <RecordPage<PublicHoliday>
      title={`${t('publicHolidays.publicHolidays')} - ${year}`}
      feature={features.LeaveSettings}
      read={holidays}
      columns={holidayColumns}
      emptyText={t('records.noHolidays')}
      addLabel={t('publicHolidays.addPublicHoliday')}
      onAdd={() => setAdding(true)}
      actionsWidth={140}
      rowActions={(holiday) => <DeleteLink of={holiday.reason} onClick={() => remove(holiday)} />}
    >
      {isAdding && (
        <PublicHolidayForm
          onClose={() => setAdding(false)}
          onSaved={(added) => (added === year ? void holidays.reload() : setYear(added))}
        />
      )}
    </RecordPage>
  );
}
