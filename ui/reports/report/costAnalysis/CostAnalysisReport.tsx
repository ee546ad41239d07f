/*
 * Shows what tasks cost and earned in a period, as summary cards and as panels grouped by a chosen
 * field, and saves the groups as CSV. Costs and fees are two separate reads, joined here by task
 * id: revenueByTask sums the fees, and groupTaskBySpecifiedProp puts them on the cost rows. The
 * groups then feed both the panels and costLines. Applying the filter loads both reads, whereas
 * the timesheet toggle loads the costs and takes the fees along only if the filters have changed
 * since they were last asked for.
 */
import { useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { getCostAnalysisReport } from '@/core/api/reportService';
import { useMay } from '@/core/access/useMay';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { saveCsv } from '@/core/files/csv';
import { formatMinutesToTime } from '@/core/format/durations';
import { sumMoney } from '@/core/money/paise';
import { convertToCurrencyString } from '@/core/money/rupeeText';
import { getUserCompanyId, isAdmin, isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { features } from '@/core/tables/features';
import { readFees } from '../fees/readFees';
import { ReportFilter } from '../filters/ReportFilter';
import {
  firstFilters,
  useReportFilters,
  withoutFilters,
  type ReportFilterValues,
} from '../filters/reportFilters';
import { ReportAccordion } from '../panels/ReportAccordion';
import { ReportTable } from '../panels/ReportTable';
import { BanknoteIcon, ChecklistIcon, StopwatchIcon } from '../panels/reportIcons';
import { SummaryCard } from '../panels/SummaryCard';
import { useTaskDialog } from '../panels/useTaskDialog';
import { ReportReadState } from '../ReportReadState';
import { useSaveWhenRead } from '@/core/files/useSaveWhenRead';
import { useReportRead } from '../useReportRead';
import { costColumns } from './costColumns';
import { groupTaskBySpecifiedProp, mergeByPersonAndTask, revenueByTask, totalsOf } from './costGroups';
import { costLines } from './costLines';
import { getSessionStorageItem, setSessionStorageItem, storageKeys } from './sessionStorageItem';
import './CostAnalysisReport.css';

/**
 * The timesheet choice is an argument of its own because it is kept in session storage and not
 * among the filters.
 */
const readCosts = ({ clientId, User, StartDate, EndDate }: ReportFilterValues, isTimesheet: boolean) =>
  getCostAnalysisReport(getUserCompanyId(), clientId, User, StartDate, EndDate, undefined, isTimesheet);

/** What the work of a period has cost, and what was charged for it. */
export function CostAnalysisReport() {
  const { t } = useTranslation();
  const { filters, changeFilter } = useReportFilters(withoutFilters, firstFilters);
  // The stored choice is read once, when the component mounts. Anything other than the boolean
  // true, a missing value included, counts as off.
  const [isTimesheet, setTimesheet] = useState(
    () => getSessionStorageItem<unknown>(storageKeys.costAnalysisTimesheet, false) === true,
  );
  const costs = useReportRead(readCosts, [filters, isTimesheet]);
  const fees = useReportRead(readFees, [filters]);
  // The filters for which the fees were last asked, compared by identity in chooseOrigin. A ref is
  // enough, since nothing on the screen depends on it.
  const feesFor = useRef(filters);
  const loadFees = () => {
    feesFor.current = filters;
    void fees.load(filters);
  };
  const { openTask, taskDialog } = useTaskDialog();
  const columns = useMemo(() => costColumns(t, openTask), [t, openTask]);

  // Failed fees count as none: the revenue map is then empty and the rows get a revenue of 0,
  // while the costs can still be shown.
  const feeRows = fees.failed ? undefined : fees.data;
  const revenue = useMemo(() => revenueByTask(feeRows ?? []), [feeRows]);
  const tasks = costs.data?.tasks;
  // Whoever is shown only their own costs is shown the revenue of the same tasks.
  const seesFirm = useMay()({
    feature: features.CostAnalysis,
    hasLegacyPermission: isAdmin() || isFeatureFlagOn(featureFlags.ShowReportToAllUsers),
  });
  // For a user who does not see the whole firm, the revenue card is limited to tasks that have a
  // cost row. With fees for tasks 1, 2 and 3 and cost rows for 1 and 3, the fee of task 2 is left
  // out. Before the costs have arrived the set is empty, so no fee is counted.
  const shownFees = useMemo(() => {
    if (seesFirm) return feeRows;
    const own = new Set(tasks?.map(({ id }) => id));
    return feeRows?.filter(({ taskId }) => own.has(taskId));
  }, [seesFirm, feeRows, tasks]);
  // Choosing another GroupBy regroups the tasks already held, without waiting for the filter to be
  // applied.
  const groups = useMemo(
    () => groupTaskBySpecifiedProp(tasks ?? [], filters.GroupBy, isTimesheet, revenue),
    [tasks, filters.GroupBy, isTimesheet, revenue],
  );

  // Totals are taken from the unmerged rows, where totalsOf counts the fee of a task once for each
  // group. If two people worked on task 7 with a fee of 500, the panel shows 500 and not 1000. A
  // task that falls into two groups brings its fee to both, so the panels can add up to more than
  // the revenue card.
  const panels = useMemo(
    () =>
      [...groups].map(([title, rows]) => ({
        title,
        rows: mergeByPersonAndTask(rows),
        totals: totalsOf(rows),
      })),
    [groups],
  );

  // The load is given `next` directly, because `isTimesheet` keeps its old value until the next
  // render.
  const chooseOrigin = (next: boolean) => {
    setSessionStorageItem(storageKeys.costAnalysisTimesheet, next);
    setTimesheet(next);
    void costs.load(filters, next);
    // The costs are now those of another client or period: so must the revenue be.
    if (feesFor.current !== filters) loadFees();
  };
  // The file is made from the unmerged groups, and costLines merges them by person and task just
  // as the panels do.
  const save = useSaveWhenRead(costs, () => saveCsv('CostAnalysisReport.csv', costLines(columns, groups)));

  // The text for an empty report waits until the costs are neither loading nor failed, so it never
  // stands beside the spinner or a failure notice.
  return (
    <div className="report">
      <ReportFilter
        title={t('report.costAnalysisReport')}
        filterCurrentValues={filters}
        onFilterChange={changeFilter}
        selectedClientId={filters.clientId}
        applyFilter={() => {
          // Both reads get the same filters. loadFees also notes them, so a later timesheet toggle
          // with unchanged filters leaves the fees alone.
          void costs.load(filters, isTimesheet);
          loadFees();
        }}
        hideTeam
        showTimesheetToggle
        isTimesheet={isTimesheet}
        onTimesheetToggle={chooseOrigin}
        showExportButton
        onExport={save}
      />
      <ReportReadState
        read={{
          ...costs,
          // Replaces the retry that comes with the costs, so that one button repeats both reads if
          // both have failed. The separate notice for the fees appears only when the costs did not
          // fail, and it repeats the fees alone.
          retry: () => {
            void costs.retry();
            if (fees.failed) void fees.retry();
          },
        }}
      >
        {fees.failed && !costs.failed && (
          <ReadFailed isCard text={t('records.feesNotLoaded')} retry={fees.retry} />
        )}
        <div className="report-cards">
          <SummaryCard
            label={t('costAnalysisReport.totalHours')}
            value={costs.data ? formatMinutesToTime(costs.data.totalMinutes) : 0}
            icon={<StopwatchIcon />}
          />
          <SummaryCard
            label={t('costAnalysisReport.totalCost')}
            value={costs.data?.totalCost}
            icon={<BanknoteIcon />}
          />
          <SummaryCard label={t('costAnalysisReport.totalTask')} value={costs.data?.totalTask} />
          <SummaryCard
            label={t('costAnalysisReport.revenue')}
            value={convertToCurrencyString(sumMoney(shownFees?.map((fee) => fee.feesAmount) ?? []))}
            icon={<BanknoteIcon />}
          />
        </div>
        <div className="report-panels">
          {panels.map(({ title, rows, totals }) => (
            <ReportAccordion
              key={title}
              title={title}
              summary={[
                {
                  key: 'hours',
                  label: t('costAnalysisReport.totalHours'),
                  value: formatMinutesToTime(totals.minutes),
                  icon: <ChecklistIcon />,
                },
                {
                  key: 'cost',
                  label: t('costAnalysisReport.totalCost'),
                  value: totals.cost,
                  icon: <BanknoteIcon />,
                },
                {
                  key: 'revenue',
                  label: t('costAnalysisReport.revenue'),
                  value: convertToCurrencyString(totals.revenue),
                  icon: <BanknoteIcon />,
                },
              ]}
            >
              {() => (
                <ReportTable
                  className="task-cost-table"
                  columns={columns}
                  rows={rows}
                  keyOf={({ id, userName }) => `${id} ${userName}`}
                />
              )}
            </ReportAccordion>
          ))}
          {!groups.size && !costs.loading && !costs.failed && (
            <p className="card empty-state">{t('records.noReportRows')}</p>
          )}
        </div>
      </ReportReadState>
      {taskDialog}
    </div>
  );
}
