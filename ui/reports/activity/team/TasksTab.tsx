import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import type { ActivityTaskRow } from '@/core/types/activityReport';
import { ReportTable } from '../../report/panels/ReportTable';
import { fmtMinutes, fmtPercent } from '../parts/activityFormats';
import { getActivityTasks } from '../reads/activityService';
import type { PeriodTabProps } from '../day/MyDayTab';
import { RangeBar } from '../day/RangeBar';
import { QueryState } from '../parts/QueryState';
import { useActivityRead } from '../reads/useActivityRead';
import './TasksTab.css';

/** So much over the estimate is no rounding any more. */
const FAR_OVER = 1.25;

const Row = memo(function Row({ task }: { task: ActivityTaskRow }) {
  const title = `#${task.taskId} ${task.title}`;
  return (
    <tr className="sheet-row">
      <td title={title}>{title}</td>
      <td title={task.clientName ?? undefined}>{task.clientName || '–'}</td>
      <td className="is-figure">{task.estimatedMinutes > 0 ? fmtMinutes(task.estimatedMinutes) : '–'}</td>
      <td className="is-figure">{fmtMinutes(task.trackedMinutes)}</td>
      <td className="is-figure">{fmtMinutes(task.timesheetMinutes)}</td>
      <td className={(task.estimateRatio ?? 0) > FAR_OVER ? 'is-figure is-far-over' : 'is-figure'}>
        {fmtPercent(task.estimateRatio)}
      </td>
      <td className="is-figure">{task.workerCount}</td>
    </tr>
  );
});

/** Where the recorded time went, beside what was planned and what was entered. */
export function TasksTab({ range, onRangeChange }: PeriodTabProps) {
  const { t } = useTranslation();
  const { from, to } = range;
  const read = useActivityRead(`tasks ${from} ${to}`, () => getActivityTasks(from, to));
  const { data } = read;
  return (
    <div className="activity-stack">
      <RangeBar range={range} onChange={onRangeChange} />
      <QueryState read={read} empty={data?.length === 0}>
        <ReportTable
          className="activity-tasks"
          around={200}
          headers={[
            t('activity.task'),
            t('activity.client'),
            t('activity.estimated'),
            t('activity.tracked'),
            t('activity.timesheet'),
            t('activity.vsEstimate'),
            t('activity.people'),
          ]}
          isFigure={(place) => place >= 2}
          rows={data ?? []}
          keyOf={({ taskId }) => taskId}
          renderRow={(task) => <Row task={task} />}
        />
      </QueryState>
    </div>
  );
}
