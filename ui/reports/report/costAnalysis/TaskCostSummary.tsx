/*
 * Shows a group's rows as a table of user, task, time and cost. The rows are first merged, so
 * somebody with several entries for a task gets a single line.
 */
import { memo, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { formatMinutesToTime } from '@/core/format/durations';
import { ReportTable } from '../panels/ReportTable';
import { TaskLinks } from '../panels/TaskLinks';
import { costText, mergeByPersonAndTask, type CostRow } from './costGroups';

interface Props {
  rows: readonly CostRow[];
  onOpenTask: (taskId: number) => void;
}

/**
 * Renders again only when `row` or `onOpenTask` is a different reference, so the caller should
 * pass a stable callback.
 */
const Row = memo(function Row({ row, onOpenTask }: { row: CostRow } & Pick<Props, 'onOpenTask'>) {
  return (
    <tr className="sheet-row">
      <td title={row.userName}>{row.userName}</td>
      <td>
        <TaskLinks id={row.id} title={row.title} onOpen={onOpenTask} />
      </td>
      <td className="is-figure">{formatMinutesToTime(row.completedMinutes)}</td>
      <td className="is-figure">{costText(row.totalCost)}</td>
    </tr>
  );
});

/** What each person's work on each task of a group has cost. */
export function TaskCostSummary({ rows, onOpenTask }: Props) {
  const { t } = useTranslation();
  // Merging creates new row objects, and the memo keeps them the same between renders, on which
  // the memoised Row depends. Entries of 30 and 45 minutes by one user on one task become a line
  // of 75.
  const merged = useMemo(() => mergeByPersonAndTask(rows), [rows]);
  return (
    <ReportTable
      className="task-cost-table"
      headers={[
        t('leaveCalender.user'),
        t('costAnalysisReport.task'),
        t('columnDefs.time'),
        t('costAnalysisReport.cost'),
      ]}
      isFigure={(place) => place >= 2}
      rows={merged}
      keyOf={(row) => `${row.id} ${row.userName}`}
      renderRow={(row) => <Row row={row} onOpenTask={onOpenTask} />}
    />
  );
}
