/*
 * Lists the packages given to clients as a grid page, with a progress bar in each row that opens
 * the tasks behind it. The page keeps the opened id in state and offers the setter through a
 * context that the cell reads, so the column definitions need no callback passed in. A set id
 * mounts the tasks modal, and closing the modal clears it.
 */
import type { ColDef, ICellRendererParams } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { createContext, useContext, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { shownAsDay } from '@/core/grid/shownAsDay';
import { RecordPage } from '@/core/records/RecordPage';
import { useRecordList } from '@/core/records/useRecordList';
import { features } from '@/core/tables/features';
import type { OnboardedClient } from '@/core/types/servicePackage';
import { getCientPackageList } from '../servicePackageService';
import { ProgressBar } from './ProgressBar';
import { ServicePackageTasksModal } from './ServicePackageTasksModal';

const gridOptions = { floatingFilter: true };
/**
 * The default does nothing, so a cell drawn outside the provider simply ignores the click.
 */
const OpenTasks = createContext<(id: number) => void>(() => undefined);

function ProgressCell({ data }: ICellRendererParams<OnboardedClient>) {
  const open = useContext(OpenTasks);
  if (!data) return null;
  // Missing counts are taken as 0, which gives a bar of 0/0 that does not react to clicks.
  const { id, taskCompletedCount = 0, taskCount = 0 } = data;
  return <ProgressBar completed={taskCompletedCount} total={taskCount} onClick={() => open(id)} />;
}

const day = shownAsDay('-');

const clientColumns = (t: TFunction): ColDef<OnboardedClient>[] => [
  { field: 'id', headerName: t('columnDefs.id'), width: 94 },
  { field: 'title', headerName: t('columnDefs.title') },
  { field: 'clientName', headerName: t('columnDefs.clientName') },
  {
    colId: 'progress',
    headerName: t('columnDefs.taskProgress'),
    width: 250,
    // Joins two fields into one value, such as 2 and 6 into "2/6", so the value changes when
    // either count does. The renderer ignores it and reads the counts from the row.
    valueGetter: ({ data }) => `${data?.taskCompletedCount ?? 0}/${data?.taskCount ?? 0}`,
    cellRenderer: ProgressCell,
    // In a file: spreadsheets take "2/6" for a day in June.
    valueFormatter: ({ data }) =>
      t('scheduler.countOf', { created: data?.taskCompletedCount ?? 0, total: data?.taskCount ?? 0 }),
    useValueFormatterForExport: true,
  },
  { field: 'startDate', headerName: t('columnDefs.startDate'), ...day },
  { field: 'targetDate', headerName: t('columnDefs.targetDate'), ...day },
];

/** Who was given which package, and how far the work is. */
export function ClientServicePackageList() {
  const { t } = useTranslation();
  const onboarded = useRecordList(getCientPackageList);
  // Only the id is held here; the modal reads the tasks by it.
  const [openedId, setOpenedId] = useState<number>();
  return (
    <OpenTasks value={setOpenedId}>
      <RecordPage<OnboardedClient>
        title={t('servicePackagesClients.servicePackageClients')}
        feature={features.ServicePackage}
        read={onboarded}
        columns={clientColumns}
        gridOptions={gridOptions}
        emptyText={t('automation.noOnboarded')}
      >
        {openedId && (
          <ServicePackageTasksModal onboardingId={openedId} onClose={() => setOpenedId(undefined)} />
        )}
      </RecordPage>
    </OpenTasks>
  );
}
