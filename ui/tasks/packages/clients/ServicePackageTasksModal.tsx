/*
 * Shows the tasks of one onboarding in a side modal and opens a chosen one in a second modal. The
 * list is read for the onboarding id and feeds the grid; a retry takes the grid's place when the
 * read failed and no data is at hand. Link cells reach the setter for the opened task through a
 * context, because the columns are defined outside the component.
 */
import type { ColDef, ICellRendererParams } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { createContext, useContext, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { DialogTypes, SideModal } from '@/core/controls/dialogs/SideModal';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { StatusColourPill } from '@/core/controls/display/StatusPills';
import { DataGrid } from '@/core/grid/DataGrid';
import { shownAsDay } from '@/core/grid/shownAsDay';
import { useRecordList } from '@/core/records/useRecordList';
import type { OnboardedTask } from '@/core/types/servicePackage';
import { TaskSideModal } from '@/tasks/detail/TaskSideModal';
import { getServicePackageTasks } from '../servicePackageService';
import './ServicePackageTasksModal.css';

interface Props {
  onboardingId: number;
  onClose: () => void;
}

const OpenTask = createContext<(id: number) => void>(() => undefined);

function LinkCell({ data, value }: ICellRendererParams<OnboardedTask>) {
  const open = useContext(OpenTask);
  // A task without a title gets a dash instead of a button with no text; it can still be opened
  // from its id column.
  if (!data || !value) return '-';
  return (
    <button type="button" className="link-button" title={String(value)} onClick={() => open(data.id)}>
      {value}
    </button>
  );
}

/**
 * The pill needs the colour as well as the name, so it is drawn from the row and not from the
 * cell's value, which is the name alone.
 */
const StatusCell = ({ data }: ICellRendererParams<OnboardedTask>) =>
  data?.taskStatus ? (
    <StatusColourPill color={data.taskStatus.colorCode} label={data.taskStatus.name} />
  ) : (
    '-'
  );

const taskColumns = (t: TFunction): ColDef<OnboardedTask>[] => [
  { field: 'id', headerName: t('columnDefs.taskID'), width: 120, cellRenderer: LinkCell },
  { field: 'title', headerName: t('columnDefs.title'), minWidth: 200, cellRenderer: LinkCell },
  {
    colId: 'assignees',
    headerName: t('columnDefs.assignee'),
    width: 200,
    // Joining an empty list gives an empty string, which ends as a dash just like a missing list.
    // Two assignees give "A, B".
    valueGetter: ({ data }) => data?.taskAssignees?.map(({ assigneeName }) => assigneeName).join(', ') || '-',
  },
  {
    colId: 'status',
    headerName: t('columnDefs.status'),
    width: 150,
    // The status is an object, so the grid is given its name as a plain value to work with.
    valueGetter: ({ data }) => data?.taskStatus?.name,
    cellRenderer: StatusCell,
  },
  {
    field: 'targetDate',
    headerName: t('columnDefs.targetDate'),
    width: 150,
    ...shownAsDay('-'),
  },
];

/** The tasks that one onboarding made. */
export function ServicePackageTasksModal({ onboardingId, onClose }: Props) {
  const { t } = useTranslation();
  // The reading function is a new one on each render, while the id beside it stays the same as
  // long as the same onboarding is shown.
  const { data, failed, reload } = useRecordList(() => getServicePackageTasks(onboardingId), onboardingId);
  // The task's modal is drawn beside the list, not in its place, so clearing this id leads back to
  // the list as it was.
  const [taskId, setTaskId] = useState<number>();
  // Without the memo the grid would be handed new column definitions on each render, for instance
  // whenever a task is opened or closed.
  const columns = useMemo(() => taskColumns(t), [t]);
  return (
    <OpenTask value={setTaskId}>
      <SideModal
        title={t('servicePackage.servicePackageTasks')}
        dialogType={DialogTypes.XL}
        onClose={onClose}
      >
        <div className="package-client-tasks">
          {failed && !data ? (
            <ReadFailed retry={() => void reload()} />
          ) : (
            <DataGrid<OnboardedTask>
              rowData={data}
              columnDefs={columns}
              paginationPageSize={20}
              paginationPageSizeSelector={false}
            />
          )}
        </div>
      </SideModal>
      {taskId && <TaskSideModal isOpen taskId={taskId} onClose={() => setTaskId(undefined)} />}
    </OpenTask>
  );
}
