/*
 * Defines columns for a grid of schedules, with titles translated by the function passed in. Days
 * are written by a shared formatter and the last run by a cell component that can mark a failure.
 */
import type { ColDef, ICellRendererParams } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { localDateFormat, localDateTimeFormat } from '@/core/format/dates';
import type { TaskSchedule } from '@/core/types/taskSchedule';

/**
 * A missing day, or one that formats to an empty text, is shown as two dashes.
 */
const day = ({ value }: { value?: string | null }) => localDateFormat(value) || '--';

/**
 * Shows the time as well as the day, and takes the mark of a failure from the row rather than from
 * the value.
 */
const LastRunCell = ({ data, value }: ICellRendererParams<TaskSchedule, string>) => (
  <span className={data?.isLastRunFailed ? 'schedule-run-failed' : undefined}>
    {localDateTimeFormat(value) || '--'}
  </span>
);

export const scheduleColumns = (t: TFunction): ColDef<TaskSchedule>[] => [
  { field: 'taskTitle', headerName: t('columnDefs.taskTitle'), minWidth: 160 },
  { field: 'startDate', headerName: t('columnDefs.startDate'), width: 115, valueFormatter: day },
  { field: 'endDate', headerName: t('columnDefs.endDate'), width: 115, valueFormatter: day },
  { field: 'lastRunAt', headerName: t('columnDefs.lastRunAt'), width: 165, cellRenderer: LastRunCell },
  { field: 'lastRunTaskCount', headerName: t('columnDefs.lastRunTaskCount'), width: 130 },
  { field: 'nextRunDate', headerName: t('columnDefs.nextRunDate'), width: 125, valueFormatter: day },
  {
    field: 'isBillable',
    headerName: t('columnDefs.billable'),
    width: 95,
    // Any falsy value, a missing one included, is shown as ✗.
    valueFormatter: ({ value }) => (value ? '✓' : '✗'),
  },
  { field: 'defaultAssigneeName', headerName: t('columnDefs.defaultAssigneeName'), width: 150 },
];
