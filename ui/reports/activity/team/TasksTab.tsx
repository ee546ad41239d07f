import { useTranslation } from 'react-i18next';
import { fmtMinutes, fmtPercent } from '../parts/activityFormats';
import { getActivityTasks } from '../reads/activityService';
import type { PeriodTabProps } from '../day/MyDayTab';
import { RangeBar } from '../day/RangeBar';
import { ActivityTable } from '../parts/ActivityTable';
import { QueryState } from '../parts/QueryState';
import { useActivityQuery } from '../reads/useActivityQuery';
import './TasksTab.css';

/** So much over the estimate is no rounding any more. */
const FAR_OVER = 1.25;

/** Where the recorded time went, beside what was planned and what was entered. */
export function TasksTab({ range, onRangeChange }: PeriodTabProps) {
  const { t } = useTranslation();
  const { from, to } = range;
  const { data, isPending, isError, disabled, refetch } = useActivityQuery(['activity-tasks', from, to], () =>
    getActivityTasks(from, to),
  );
  const figure = (label: string) => ({ label, isFigure: true });
  return (
    <div className="activity-stack">
      <RangeBar range={range} onChange={onRangeChange} />
      <QueryState
        loading={isPending}
        disabled={disabled}
        error={isError}
        retry={refetch}
        empty={data?.length === 0}
      >
        <ActivityTable
          columns={[
            { label: t('activity.task') },
            { label: t('activity.client') },
            figure(t('activity.estimated')),
            figure(t('activity.tracked')),
            figure(t('activity.timesheet')),
            figure(t('activity.vsEstimate')),
            figure(t('activity.people')),
          ]}
        >
          {data?.map((task) => (
            <tr key={task.taskId}>
              <td className="is-long">
                #{task.taskId} {task.title}
              </td>
              <td className="is-long">{task.clientName || '–'}</td>
              <td className="is-figure">
                {task.estimatedMinutes > 0 ? fmtMinutes(task.estimatedMinutes) : '–'}
              </td>
              <td className="is-figure">{fmtMinutes(task.trackedMinutes)}</td>
              <td className="is-figure">{fmtMinutes(task.timesheetMinutes)}</td>
              <td className={(task.estimateRatio ?? 0) > FAR_OVER ? 'is-figure is-far-over' : 'is-figure'}>
                {fmtPercent(task.estimateRatio)}
              </td>
              <td className="is-figure">{task.workerCount}</td>
            </tr>
          ))}
        </ActivityTable>
      </QueryState>
    </div>
  );
}
