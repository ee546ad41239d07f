/*
 * Reads the fees for the chosen filters, sums them up, lists them and saves them as a file.
 * Client, project and period go into the request that readFees makes, while user and status narrow
 * the list on the page afterwards. The totals and the file are therefore made from all fees read,
 * including those the list leaves out. The columns are built once for both the list and the file.
 */
import { CircleCheck, IndianRupee, Wallet } from 'lucide-react';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { getPaymentModes } from '@/core/api/taskFeeService';
import { csvLines, saveCsv } from '@/core/files/csv';
import { sumMoney } from '@/core/money/paise';
import { convertToCurrencyString } from '@/core/money/rupeeText';
import { useTaskLookups } from '@/tasks/door';
import { ReportFilter } from '../filters/ReportFilter';
import { firstFilters, useReportFilters } from '../filters/reportFilters';
import { ReportAccordion } from '../panels/ReportAccordion';
import { useTaskDialog } from '../panels/useTaskDialog';
import { ReportReadState } from '../ReportReadState';
import { useSaveWhenRead } from '@/core/files/useSaveWhenRead';
import { useReportRead } from '../useReportRead';
import { feeColumns } from './feeColumns';
import { receiptLines } from './feeState';
import { FeeTable } from './FeeTable';
import { readFees } from './readFees';

/** The fees of a period and what was received against them. */
export function TaskFeeReport() {
  const { t } = useTranslation();
  const { users, statusList } = useTaskLookups();
  // With one argument, firstFilters serves as the start and as the result of Reset, so both give
  // the current month.
  const { filters, changeFilter } = useReportFilters(firstFilters);
  const read = useReportRead(readFees, [filters]);
  // Read apart from the fees. Until the modes are there the map below is empty, and modeOf falls
  // back to the name in the payment or to a dash.
  const modeRead = useReportRead(getPaymentModes, []);
  const { openTask, taskDialog } = useTaskDialog();

  // After a failure the list is empty, whatever read.data holds. The memo also keeps one array
  // while nothing changes, on which the memos below depend.
  const fees = useMemo(() => (read.failed ? [] : (read.data ?? [])), [read.failed, read.data]);
  const modes = useMemo(() => new Map(modeRead.data?.map(({ id, mode }) => [id, mode])), [modeRead.data]);
  const columns = useMemo(() => {
    // Keyed by name, because a fee carries the name of its status and no id.
    const colours = new Map(statusList.map(({ name, colorCode }) => [name, colorCode]));
    return feeColumns(t, openTask, colours, modes);
  }, [t, openTask, statusList, modes]);
  // Both '' and 0 mean that no user is chosen. An id that isn't among the users gives undefined
  // too, and then nobody is filtered out.
  const user = filters.User ? users.find(({ id }) => id === filters.User) : undefined;
  const shown = useMemo(() => {
    // A fee names its assignees without ids, so either of the user's names may match. Missing
    // names are dropped first, so that they can't match an empty assignee.
    const names = [user?.fullName, user?.userName].filter(Boolean);
    return fees.filter(
      ({ assigneeNames, taskStatus }) =>
        (!user || assigneeNames?.some((name) => names.includes(name))) &&
        (!filters.Status || taskStatus === filters.Status),
    );
  }, [fees, user, filters.Status]);
  // Receipts of all fees go into one sum; a fee whose payments are null or missing adds nothing to
  // it.
  const totals = useMemo(
    () => ({
      charged: sumMoney(fees.map(({ feesAmount }) => feesAmount)),
      received: sumMoney(fees.flatMap(({ payments }) => payments?.map(({ amount }) => amount) ?? [])),
      fullyPaid: fees.filter(({ isFullyPaid }) => isFullyPaid).length,
    }),
    [fees],
  );
  // A fee with three receipts gives three lines in the file, one without receipts gives a single
  // line.
  const save = useSaveWhenRead(read, () => {
    const parts = columns.map(({ file }) => file);
    saveCsv('TaskFeeReport.csv', csvLines(parts, fees.flatMap(receiptLines)));
  });

  // When the read has failed, ReportReadState is handed no data, even if read still holds some.
  return (
    <div className="report">
      <ReportFilter
        title={t('dataTabs.payments')}
        filterCurrentValues={filters}
        onFilterChange={changeFilter}
        selectedClientId={filters.clientId}
        selectedProjectId={filters.projectId}
        applyFilter={() => void read.load(filters)}
        hideGroupBy
        hideTeam
        hideProject={false}
        showStatusFilter
        showExportButton
        onExport={save}
      />
      <ReportReadState read={{ ...read, data: read.failed ? undefined : read.data }}>
        <ReportAccordion
          title={t('common.taskFeeReport')}
          defaultExpanded
          summary={[
            {
              key: 'total',
              label: t('common.totalAmount'),
              value: convertToCurrencyString(totals.charged),
              icon: <IndianRupee aria-hidden />,
            },
            {
              key: 'received',
              label: t('common.amountReceived'),
              value: convertToCurrencyString(totals.received),
              icon: <Wallet aria-hidden />,
            },
            {
              key: 'paid',
              label: t('common.fullyPaidCount'),
              value: totals.fullyPaid,
              icon: <CircleCheck aria-hidden />,
            },
          ]}
        >
          <FeeTable columns={columns} fees={shown} isRead={!read.loading && !read.failed} modes={modes} />
        </ReportAccordion>
      </ReportReadState>
      {taskDialog}
    </div>
  );
}
