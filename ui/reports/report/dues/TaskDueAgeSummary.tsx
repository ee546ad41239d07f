/*
 * Reads how many tasks each assignee has due today or overdue, shows the counts in a table and
 * saves them as CSV through the same column list. `showExportButton` decides more than the button:
 * it is also passed to the read as `isWholeFirm`, and it sets whether the failure notice is drawn
 * as a card.
 */
import { useTranslation } from 'react-i18next';
import { getTaskDueAgeSummary } from '@/core/api/reportService';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOnNewDay } from '@/core/hooks/useOnNewDay';
import { getUserCompanyId } from '@/core/session/loginStore';
import type { TaskDueAgeRow } from '@/core/types/report';
import { CountTable, type CountColumn } from '../panels/CountTable';
import { ReportName } from '../panels/ReportName';
import { useSaveWhenRead } from '@/core/files/useSaveWhenRead';
import { ExportIconButton } from './ExportIconButton';
import { exportToCSV } from './exportToCSV';
import './TaskDueAgeSummary.css';

/**
 * Builds a column for one count. The type leaves out `assigneeName`, so `row[field]` can be
 * compared with 0, and the heading doubles as the heading in the file.
 */
const ageColumn = (
  heading: string,
  field: Exclude<keyof TaskDueAgeRow, 'assigneeName'>,
  colour = 'var(--tone-red)',
): CountColumn<TaskDueAgeRow> => ({
  heading,
  colour,
  // A count of 3 shows as 3 and a count of 0 as '--', while the file keeps the 0.
  cell: (row) => (row[field] > 0 ? row[field] : '--'),
  file: { [heading]: (row) => row[field] },
});

/**
 * Kept outside the component, so the table gets the same array on each render.
 */
const columns: readonly CountColumn<TaskDueAgeRow>[] = [
  {
    heading: 'Assignee Name',
    cell: ({ assigneeName }) => assigneeName,
    file: { 'Assignee Name': ({ assigneeName }) => assigneeName },
  },
  ageColumn('Due Today', 'tasksDueToday', 'var(--tone-amber)'),
  ageColumn('Overdue 1-5 Days', 'tasks1To5DaysOverdue'),
  ageColumn('Overdue 5-10 Days', 'tasks5To10DaysOverdue'),
  ageColumn('Overdue 10+ Days', 'tasksMoreThan10DaysOverdue'),
];

/** For each assignee, how long the tasks have been overdue. */
export function TaskDueAgeSummary({ showExportButton = true }: { showExportButton?: boolean }) {
  const { t } = useTranslation();
  // The dashboards show the user's own teams, the report everybody.
  const isWholeFirm = showExportButton;
  // The six undefined arguments leave the optional ones unset, so that `isWholeFirm` lands in the
  // last place. A missing reply gives undefined data and not an error.
  const read = useLatestRead('dues', async () => {
    const none = undefined;
    return (await getTaskDueAgeSummary(getUserCompanyId(), none, none, none, none, none, none, isWholeFirm))
      ?.data;
  });
  // Due and overdue are relative to the current day, so counts read yesterday no longer hold
  // today.
  useOnNewDay(read.reload);
  const rows = read.data ?? [];
  const save = useSaveWhenRead(read, () => exportToCSV(rows, 'TaskDueAgeSummary', columns));
  // The table is left out only when a read failed and there is no data. If data is still held
  // after a failure, the table stays and the notice appears below it.
  return (
    <div>
      {read.loading && <LoadingSpinner variant="screen" />}
      {showExportButton && (
        <div className="task-dues-bar">
          <ReportName text={t('report.taskDues')} />
          <ExportIconButton onClick={save} />
        </div>
      )}
      {(read.data || !read.failed) && (
        <CountTable emptyText={read.data && t('records.noTaskDue')} columns={columns} rows={rows} />
      )}
      {read.failed && (
        <ReadFailed isCard={isWholeFirm} text={t('records.overdueNotLoaded')} retry={read.reload} />
      )}
    </div>
  );
}
