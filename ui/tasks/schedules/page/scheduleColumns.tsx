/*
 * Defines the columns of the schedule list, with titles translated by the function passed in. Days
 * share one set of column settings, while the last run has a renderer of its own that marks a
 * failure. The billable column gets a select as its floating filter: a choice is handed to the
 * grid as a text filter that equals "true" or "false", and the empty option hands over null, which
 * clears the filter.
 */
import type { ColDef, ICellRendererParams } from 'ag-grid-community';
import type { CustomFloatingFilterProps } from 'ag-grid-react';
import type { TFunction } from 'i18next';
import { localDateTimeFormat } from '@/core/format/dates';
import { shownAsDay } from '@/core/grid/shownAsDay';
import type { TaskSchedule } from '@/core/types/taskSchedule';

const day = shownAsDay('--');

/**
 * The class for a failed run comes from the row, not from the value. The row may be missing, hence
 * the ?. on data.
 */
const LastRunCell = ({ data, value }: ICellRendererParams<TaskSchedule, string>) => (
  <span className={data?.isLastRunFailed ? 'schedule-run-failed' : undefined}>
    {localDateTimeFormat(value) || '--'}
  </span>
);

/** The values themselves to choose from, in place of a text to type. */
const BillableFilter = ({ model, onModelChange, column }: CustomFloatingFilterProps) => (
  <select
    className="schedule-billable-filter"
    aria-label={column.getColDef().headerName}
    value={model?.filter ?? ''}
    onChange={({ target }) =>
      onModelChange(target.value ? { filterType: 'text', type: 'equals', filter: target.value } : null)
    }
  >
    <option value="" />
    <option value="true">✓</option>
    <option value="false">✗</option>
  </select>
);

/**
 * In lastRunAt the shared day settings are spread before cellRenderer, so the renderer given here
 * stands even if they bring one.
 */
export const scheduleColumns = (t: TFunction): ColDef<TaskSchedule>[] => [
  { field: 'taskTitle', headerName: t('columnDefs.taskTitle'), minWidth: 200 },
  { field: 'startDate', headerName: t('columnDefs.startDate'), width: 115, ...day },
  { field: 'endDate', headerName: t('columnDefs.endDate'), width: 115, ...day },
  {
    field: 'lastRunAt',
    headerName: t('columnDefs.lastRunAt'),
    width: 180,
    ...day,
    cellRenderer: LastRunCell,
  },
  {
    field: 'lastRunTaskCount',
    headerName: t('columnDefs.lastRunTaskCount'),
    type: 'rightAligned',
    width: 155,
  },
  { field: 'nextRunDate', headerName: t('columnDefs.nextRunDate'), width: 125, ...day },
  {
    field: 'isBillable',
    headerName: t('columnDefs.billable'),
    width: 95,
    // A schedule without the field shows ✗, just like one that is set to false.
    valueFormatter: ({ value }) => (value ? '✓' : '✗'),
    floatingFilterComponent: BillableFilter,
  },
  { field: 'defaultAssigneeName', headerName: t('columnDefs.defaultAssigneeName'), width: 160 },
];
