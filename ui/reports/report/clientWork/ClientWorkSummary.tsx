/*
 * Shows the minutes worked for each client in a chosen project and period as a table with a column
 * for each user, and writes the same table to a workbook. A change of project or dates stores the
 * new filters and at once starts a read with them, so there is no separate apply step. The reply
 * passes through clientWorkLines and then clientWorkColumns, and both the table and the workbook
 * take their cells from these two results.
 */
import i18next from 'i18next';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { getClientReports } from '@/core/api/reportService';
import { DatePeriodSelector } from '@/core/controls/fields/DatePeriodSelector';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { showErrorToast } from '@/core/feedback/toasts';
import { fileRows } from '@/core/files/fileRows';
import { saveWorkbook } from '@/core/files/saveWorkbook';
import { logFailure } from '@/core/log/logFailure';
import { getUserCompanyId } from '@/core/session/loginStore';
import { useTaskLookups } from '@/tasks/door';
import { ExportIconButton } from '../dues/ExportIconButton';
import {
  firstFilters,
  untilEndOf,
  useReportFilters,
  type ReportFilterValues,
} from '../filters/reportFilters';
import { ReportName } from '../panels/ReportName';
import { ReportTable } from '../panels/ReportTable';
import { ReportReadState } from '../ReportReadState';
import { useSaveWhenRead } from '@/core/files/useSaveWhenRead';
import { useReportRead } from '../useReportRead';
import { clientWorkColumns, clientWorkLines } from './clientWorkTable';
import './ClientWorkSummary.css';

/**
 * Runs outside any component, where useTranslation cannot be called, so the text comes from
 * i18next directly. An empty reply raises the toast but is still returned, and the screen then has
 * no rows.
 */
async function readClientWork({ projectId, StartDate, EndDate }: ReportFilterValues) {
  const reply = await getClientReports(getUserCompanyId(), projectId, StartDate, untilEndOf(EndDate));
  if (!reply) showErrorToast(i18next.t('records.clientWorkNotLoaded'));
  return reply;
}

/** The time that each person has worked for each client. */
export function ClientWorkSummary() {
  const { t } = useTranslation();
  const { projects } = useTaskLookups();
  const { filters, changeFilter } = useReportFilters(firstFilters);
  const read = useReportRead(readClientWork, [filters]);
  // Once the read has failed its data is not used, even if some is still held. ReportReadState
  // gets these rows as its data, so a failure shows ReadFailed in place of the table.
  const rows = read.failed ? undefined : read.data;
  // The fallback to an empty list stays inside the memo: made outside, it would be a new array on
  // each render and the lines would be worked out again each time.
  const lines = useMemo(() => clientWorkLines(rows ?? []), [rows]);
  const columns = useMemo(() => clientWorkColumns(t, lines), [t, lines]);
  const choices = useMemo(
    () => [
      { value: 0, label: 'All Projects' },
      ...projects.map(({ id, name }) => ({ value: id, label: name })),
    ],
    [projects],
  );

  // The `filters` seen here are still those of the current render, so the read gets them merged
  // with `next`. With project 3 chosen and a new period, changeFilter runs twice, for StartDate
  // and EndDate, and the load gets project 3 with both new dates.
  const change = (next: Partial<ReportFilterValues>) => {
    Object.entries(next).forEach(([name, value]) => changeFilter(name as keyof ReportFilterValues, value));
    void read.load({ ...filters, ...next });
  };
  const save = useSaveWhenRead(read, async () => {
    if (!lines.length) {
      showErrorToast(t('clientWorkSummary.exportErrorToast'));
      return;
    }
    try {
      const cells = fileRows(
        columns.map(({ file }) => file),
        lines,
      );
      // The last column, the total, is given a width of 15 and the others none: two users make
      // four columns and the widths [undefined, undefined, undefined, 15].
      const widths = columns.map((_, place) => (place === columns.length - 1 ? 15 : undefined));
      await saveWorkbook(cells, 'Client Work Summary', 'ClientWorkSummary.xlsx', widths);
    } catch (error) {
      logFailure('The workbook could not be written:', error);
      showErrorToast(t('records.fileNotMade'));
    }
  });

  // The empty text is passed only once there are rows to speak of, so a table still waiting for
  // its first reply does not claim that nothing was found. A null range from the period selector
  // is ignored, which keeps the last dates.
  return (
    <div className="report">
      <div className="card report-export client-work-filter">
        <ReportName text={t('report.clientWorkSummary')} />
        <ExportIconButton
          title={t('buttons.exportToExcel')}
          ariaLabel={t('buttons.exportToExcel')}
          onClick={save}
        />
        <div className="client-work-project">
          <label className="visually-hidden" htmlFor="client-work-project">
            {t('columnDefs.projectName')}
          </label>
          <DropdownV2
            id="client-work-project"
            data={choices}
            currentValue={filters.projectId}
            onValueChange={({ value }) => change({ projectId: value })}
          />
        </div>
        <div className="client-work-period">
          <DatePeriodSelector
            cleanable={false}
            dateRange={filters.StartDate && filters.EndDate ? [filters.StartDate, filters.EndDate] : null}
            onDateChange={(range) => range && change({ StartDate: range[0], EndDate: range[1] })}
          />
        </div>
      </div>
      <ReportReadState read={{ ...read, data: rows }}>
        <ReportTable
          className="client-work-table"
          around={220}
          emptyText={rows && t('records.noReportRows')}
          columns={columns}
          rows={lines}
          keyOf={({ place }) => place}
        />
      </ReportReadState>
    </div>
  );
}
