/*
 * Shows the time entries of a period in a grid that can be filtered and saved, with a dialog for
 * the task of an entry. The filters are kept apart from the read: changing them only changes the
 * form, and applying them loads the entries anew. A failed read leaves the grid standing if
 * entries were read before; otherwise only the read state is shown.
 */
import { useMemo, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { getTimeSheetReport } from '@/core/api/reportService';
import { csvLine, saveCsv } from '@/core/files/csv';
import { DataGrid } from '@/core/grid/DataGrid';
import type { DataGridHandle } from '@/core/grid/dataGridProps';
import { showInfoToast } from '@/core/feedback/toasts';
import { getUserCompanyId } from '@/core/session/loginStore';
import { ReportFilter } from '../filters/ReportFilter';
import {
  firstFilters,
  useReportFilters,
  withoutFilters,
  type ReportFilterValues,
} from '../filters/reportFilters';
import { useTaskDialog } from '../panels/useTaskDialog';
import { ReportReadState } from '../ReportReadState';
import { useSaveWhenRead } from '@/core/files/useSaveWhenRead';
import { useReportRead } from '../useReportRead';
import { timesheetColumns } from './timesheetColumns';

/** In a narrow window the table scrolls sideways. */
const column = { minWidth: 118 };

const readTimesheet = ({ clientId, User, StartDate, EndDate }: ReportFilterValues) =>
  getTimeSheetReport(getUserCompanyId(), clientId, User, StartDate, EndDate);

/** The time entries of a period, one row each. */
export function TimeSheetReport() {
  const { t } = useTranslation();
  const { filters, changeFilter } = useReportFilters(withoutFilters, firstFilters);
  // The filters given here count for the first read only; later ones reach it through `load`.
  const read = useReportRead(readTimesheet, [filters]);
  const { openTask, taskDialog } = useTaskDialog(t('columnDefs.taskTitle'));
  const grid = useRef<DataGridHandle>(null);
  // `openTask` is a state setter and stays the same, so the grid gets new columns only when the
  // translation changes.
  const columns = useMemo(() => timesheetColumns(t, openTask), [t, openTask]);
  const save = useSaveWhenRead(read, () => {
    // A grid that is there saves its own content. If it is missing although entries were read, it
    // is still loading and the user is asked to wait; with no entries, a file with the headings
    // alone is saved.
    if (grid.current) grid.current.exportCsv();
    else if (read.data?.length) showInfoToast(t('common.loading'));
    // There is no table then, only the sentence in its place.
    else saveCsv('export.csv', [csvLine(columns.map(({ headerName }) => headerName))]);
  });
  return (
    <div className="report">
      <ReportFilter
        title={t('report.timesheet')}
        filterCurrentValues={filters}
        onFilterChange={changeFilter}
        selectedClientId={filters.clientId}
        applyFilter={() => void read.load(filters)}
        hideTeam
        hideGroupBy
        showExportButton
        onExport={save}
      />
      <ReportReadState read={read} />
      {(read.data || !read.failed) && (
        <DataGrid
          ref={grid}
          rowData={read.data}
          columnDefs={columns}
          defaultColDef={column}
          floatingFilter
          emptyText={t('records.noTimeEntries')}
          paginationPageSize={50}
          height={500}
        />
      )}
      {taskDialog}
    </div>
  );
}
