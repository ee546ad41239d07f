import { memo, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { localDateFormat } from '@/core/format/dates';
import { formatMinutesToTime } from '@/core/format/durations';
import { TaskStatusPill } from '@/core/controls/display/StatusPills';
import type { EfficiencyTaskRow } from '@/core/types/report';
import { ReportDate } from '../panels/ReportDate';
import { ReportTable } from '../panels/ReportTable';
import { TaskLinks } from '../panels/TaskLinks';
import { mergeByTask } from './efficiencyFigures';

interface Props {
  entries: readonly EfficiencyTaskRow[];
  onOpenTask: (taskId: number) => void;
}

const Row = memo(function Row({ row, onOpenTask }: { row: EfficiencyTaskRow } & Pick<Props, 'onOpenTask'>) {
  return (
    <tr className="sheet-row">
      <td>
        <ReportDate text={localDateFormat(row.startDate)} />
      </td>
      <td>
        <TaskLinks id={row.id} title={row.title} onOpen={onOpenTask} />
      </td>
      <td title={row.clientName}>{row.clientName}</td>
      <td>
        <ReportDate text={localDateFormat(row.targetDate)} />
      </td>
      <td>
        <span className={row.isCompletedOnTime ? 'efficiency-done is-in-time' : 'efficiency-done'}>
          {localDateFormat(row.completedDate) || '--'}
        </span>
      </td>
      <td className="is-figure">{formatMinutesToTime(row.completedMinutes)}</td>
      <td>
        <TaskStatusPill status={row.status} statusColor={row.colorCode} />
      </td>
    </tr>
  );
});

/** The tasks of one person with their dates and the time they took. */
export function TaskEfficiencySummary({ entries, onOpenTask }: Props) {
  const { t } = useTranslation();
  const merged = useMemo(() => mergeByTask(entries), [entries]);
  return (
    <ReportTable
      className="efficiency-table"
      headers={[
        t('teamEfficiencyReport.assignedDate'),
        t('teamEfficiencyReport.title'),
        t('teamEfficiencyReport.client'),
        t('columnDefs.targetDate'),
        t('teamEfficiencyReport.completedDate'),
        t('columnDefs.time'),
        t('taskForm.status'),
      ]}
      isFigure={(place) => place === 5}
      rows={merged}
      keyOf={(row) => row.id}
      renderRow={(row) => <Row row={row} onOpenTask={onOpenTask} />}
    />
  );
}
