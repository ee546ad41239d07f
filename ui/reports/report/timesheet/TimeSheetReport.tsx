import { useDeferredValue, useMemo, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { getTimeSheetReport } from '@/core/api/reportService';
import { DataGrid } from '@/core/grid/DataGrid';
import type { DataGridHandle } from '@/core/grid/dataGridProps';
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
import { saveWhenRead } from '@/core/files/saveWhenRead';
import { useReportRead } from '../useReportRead';
import { timesheetColumns } from './timesheetColumns';

const readTimesheets = ({ clientId, User, StartDate, EndDate }: ReportFilterValues) =>
  getTimeSheetReport(getUserCompanyId(), clientId, User, StartDate, EndDate);

/** Of a year's entries the first pages stand at once, the others a moment later. */
const AT_ONCE = 500;
/** In a narrow window the table scrolls sideways. */
const column = { minWidth: 118 };

/** The time entries of a period, one row each. */
export function TimeSheetReport() {
  const { t } = useTranslation();
  const { filters, changeFilter } = useReportFilters(withoutFilters, firstFilters);
  const read = useReportRead(readTimesheets, [filters]);
  const { openTask, taskDialog } = useTaskDialog(t('columnDefs.taskTitle'));
  const grid = useRef<DataGridHandle>(null);
  const settled = useDeferredValue(read.data);
  const [saved, setSaved] = useState(settled);
  const isWhole = read.data === settled || read.data === saved;
  const rows = useMemo(() => (isWhole ? read.data : read.data?.slice(0, AT_ONCE)), [read.data, isWhole]);
  const columns = useMemo(() => timesheetColumns(t, openTask), [t, openTask]);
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
        onExport={() =>
          saveWhenRead(read, () => {
            // The file holds them all, also when it is asked for before they stand in the table.
            flushSync(() => setSaved(read.data));
            grid.current?.exportCsv();
          })
        }
      />
      <ReportReadState read={read} />
      {(read.data || !read.failed) && (
        <DataGrid
          ref={grid}
          rowData={rows}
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
