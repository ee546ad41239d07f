/*
 * Reads the tasks of a period and lists them in a report table. The cells of the columns do the
 * formatting, so the rows go in as they came. The range bar stays outside QueryState, so another
 * period can be chosen even if this one is empty or fails.
 */
import type { TFunction } from 'i18next';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import type { ActivityTaskRow } from '@/core/types/activityReport';
import type { TableColumn } from '../../report/panels/ReportColumn';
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

/**
 * Takes t as an argument because the headings are translated; the cells depend on their row alone.
 */
const columnsFor = (t: TFunction): TableColumn<ActivityTaskRow>[] => [
  { heading: t('activity.task'), cell: ({ taskId, title }) => `#${taskId} ${title}` },
  { heading: t('activity.client'), cell: ({ clientName }) => clientName || '–' },
  {
    heading: t('activity.estimated'),
    isFigure: true,
    // An estimate of zero shows as a dash, whereas zero tracked or timesheet minutes are written
    // as "0m".
    cell: ({ estimatedMinutes }) => (estimatedMinutes > 0 ? fmtMinutes(estimatedMinutes) : '–'),
  },
  {
    heading: t('activity.tracked'),
    isFigure: true,
    cell: ({ trackedMinutes }) => fmtMinutes(trackedMinutes),
  },
  {
    heading: t('activity.timesheet'),
    isFigure: true,
    cell: ({ timesheetMinutes }) => fmtMinutes(timesheetMinutes),
  },
  {
    heading: t('activity.vsEstimate'),
    isFigure: true,
    // A ratio of 1.3 reads "130%" and is marked; 1.25 itself is not. Without a ratio, 0 takes its
    // place in the comparison, so the dash stays unmarked.
    cell: ({ estimateRatio }) => (
      <span className={(estimateRatio ?? 0) > FAR_OVER ? 'is-far-over' : undefined}>
        {fmtPercent(estimateRatio)}
      </span>
    ),
  },
  { heading: t('activity.people'), isFigure: true, cell: ({ workerCount }) => workerCount },
];

/** Where the recorded time went, beside what was planned and what was entered. */
export function TasksTab({ range, onRangeChange }: PeriodTabProps) {
  const { t } = useTranslation();
  // Keeps the same array from render to render and builds it anew only when t changes, as it does
  // with another language.
  const columns = useMemo(() => columnsFor(t), [t]);
  const { from, to } = range;
  const read = useActivityRead(`tasks ${from} ${to}`, () => getActivityTasks(from, to));
  // Undefined until the read has answered, so only a list that came with length 0 counts as empty.
  const { data } = read;
  return (
    <div className="activity-stack">
      <RangeBar range={range} onChange={onRangeChange} />
      <QueryState read={read} empty={data?.length === 0}>
        <ReportTable
          className="activity-tasks"
          around={200}
          columns={columns}
          rows={data ?? []}
          keyOf={({ taskId }) => taskId}
        />
      </QueryState>
    </div>
  );
}
