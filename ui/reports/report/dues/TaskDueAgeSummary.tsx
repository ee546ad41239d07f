import { useTranslation } from 'react-i18next';
import { getTaskDueAgeSummary } from '@/core/api/reportService';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOnNewDay } from '@/core/hooks/useOnNewDay';
import { getUserCompanyId } from '@/core/session/loginStore';
import type { TaskDueAgeRow } from '@/core/types/report';
import { CountTable } from '../panels/CountTable';
import { ReportName } from '../panels/ReportName';
import { useSaveWhenRead } from '@/core/files/useSaveWhenRead';
import { ExportIconButton } from './ExportIconButton';
import { exportToCSV } from './exportToCSV';
import './TaskDueAgeSummary.css';

const NAME = 'Assignee Name';
const counts: readonly { header: string; field: Exclude<keyof TaskDueAgeRow, 'assigneeName'> }[] = [
  { header: 'Due Today', field: 'tasksDueToday' },
  { header: 'Overdue 1-5 Days', field: 'tasks1To5DaysOverdue' },
  { header: 'Overdue 5-10 Days', field: 'tasks5To10DaysOverdue' },
  { header: 'Overdue 10+ Days', field: 'tasksMoreThan10DaysOverdue' },
];

/** For each assignee, how long the tasks have been overdue. */
export function TaskDueAgeSummary({ showExportButton = true }: { showExportButton?: boolean }) {
  const { t } = useTranslation();
  // The dashboards show the user's own teams, the report everybody.
  const isWholeFirm = showExportButton;
  const read = useLatestRead('dues', async () => {
    const none = undefined;
    return (await getTaskDueAgeSummary(getUserCompanyId(), none, none, none, none, none, none, isWholeFirm))
      ?.data;
  });
  useOnNewDay(read.reload);
  const rows = read.data ?? [];
  const save = useSaveWhenRead(read, () =>
    exportToCSV(
      rows.map((row) => ({
        [NAME]: row.assigneeName,
        ...Object.fromEntries(counts.map(({ header, field }) => [header, row[field] ?? 0])),
      })),
      'TaskDueAgeSummary',
      [NAME, ...counts.map(({ header }) => header)],
    ),
  );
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
        <CountTable
          emptyText={read.data && t('records.noTaskDue')}
          nameHeader={NAME}
          columns={counts.map(({ header }, place) => ({
            key: header,
            label: header,
            colour: place ? 'var(--tone-red)' : 'var(--tone-amber)',
          }))}
          rows={rows.map((row) => ({
            name: row.assigneeName,
            counts: counts.map(({ field }) => (row[field] > 0 ? row[field] : '--')),
          }))}
        />
      )}
      {read.failed && (
        <ReadFailed isCard={isWholeFirm} text={t('records.overdueNotLoaded')} retry={read.reload} />
      )}
    </div>
  );
}
