/*
 * Shows a panel for each person with task counts, hours, a task table and a graph, below cards
 * with the overall figures. The reply holds the tasks as a record keyed by name; its keys become
 * the panels, and the chosen user narrows them in the browser. A reset or a change of client
 * starts a read at once, whereas applyFilter reads with the filters as they are stored. The table
 * and the CSV share the columns from efficiencyColumns, and the file has the user's name in front.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { getTeamEfficiencyReport } from '@/core/api/reportService';
import { ClockIcon, CostIcon } from '@/core/controls/icons/icons';
import { formatMinutesToTime } from '@/core/format/durations';
import { getUserCompanyId } from '@/core/session/loginStore';
import { headerFilters } from '@/core/tables/taskBoardTables';
import { useTaskLookups } from '@/tasks/door';
import { exportToCSV } from '../dues/exportToCSV';
import { ReportFilter } from '../filters/ReportFilter';
import {
  firstFilters,
  useReportFilters,
  type ReportFilterChange,
  type ReportFilterValues,
} from '../filters/reportFilters';
import { ReportAccordion } from '../panels/ReportAccordion';
import { SummaryCard } from '../panels/SummaryCard';
import { useTaskDialog } from '../panels/useTaskDialog';
import { ReportReadState } from '../ReportReadState';
import { useSaveWhenRead } from '@/core/files/useSaveWhenRead';
import { useReportRead } from '../useReportRead';
import { efficiencyColumns } from './efficiencyColumns';
import { minutesOf } from './efficiencyFigures';
import { TaskEfficiencySummary } from './TaskEfficiencySummary';
import { UserEfficiencyGraph } from './UserEfficiencyGraph';
import './TeamEfficiencyReport.css';

const readEfficiency = ({ clientId, User, StartDate, EndDate }: ReportFilterValues) =>
  getTeamEfficiencyReport(getUserCompanyId(), clientId, User, StartDate, EndDate);

/**
 * A function, so that firstFilters is asked anew at each reset. A User of 0 stands for nobody in
 * particular and leaves all panels visible.
 */
const unfiltered = (): ReportFilterValues => ({ ...firstFilters(), User: 0, Team: 0 });

/**
 * Keys of a record are strings, so a missing name arrives as the text 'null' or 'undefined'. Other
 * names are shown as they are.
 */
const titles: Partial<Record<string, string>> = { null: 'Other', undefined: 'All' };

/** What each person was given, has completed, and how long it took. */
export function TeamEfficiencyReport() {
  const { t } = useTranslation();
  const { users } = useTaskLookups();
  const { filters, changeFilter } = useReportFilters(unfiltered);
  const read = useReportRead(readEfficiency, [filters]);
  const { openTask, taskDialog } = useTaskDialog('Task Details');
  const columns = useMemo(() => efficiencyColumns(t, openTask), [t, openTask]);

  // After changeFilter, `filters` still holds the values of this render. The read is therefore
  // given the new client directly, or a fresh unfiltered set on a reset; other changes start no
  // read here.
  const change: ReportFilterChange = (name, value) => {
    changeFilter(name, value);
    if (name === headerFilters.Reset) void read.load(unfiltered());
    else if (name === headerFilters.ClientId) void read.load({ ...filters, clientId: Number(value) });
  };

  // Before the first reply there are no groups, so no panels are drawn.
  const groups = read.data?.tasks ?? {};
  const names = Object.keys(groups);
  // A user who is not in the lookup list gives undefined, just as if none were chosen, and nothing
  // is narrowed.
  const user = filters.User ? users.find(({ id }) => id === filters.User) : undefined;
  // The groups have names and not ids as keys, so the user is matched by full name or, where that
  // is empty, by user name. The match must be exact.
  const shown = user ? names.filter((name) => name === (user.fullName || user.userName)) : names;
  // Goes through `names` and not `shown`, so the file has everybody in the reply even while one
  // person's panel is on the screen. Entries are written one by one, whereas TaskEfficiencySummary
  // merges them by task first.
  const save = useSaveWhenRead(read, () =>
    exportToCSV(
      names.flatMap((userName) => (groups[userName] ?? []).map((entry) => ({ ...entry, userName }))),
      'TeamEfficiencyReport',
      [{ file: { 'User Name': ({ userName }) => userName } }, ...columns],
    ),
  );

  return (
    <div className="report">
      <ReportFilter
        title={t('report.efficiencyReport')}
        filterCurrentValues={filters}
        onFilterChange={change}
        selectedClientId={filters.clientId}
        applyFilter={() => void read.load(filters)}
        hideTeam
        hideGroupBy
        showExportButton
        onExport={save}
      />
      <ReportReadState read={read}>
        <div className="report-cards">
          <SummaryCard
            label={t('teamEfficiencyReport.totalHHMM')}
            value={formatMinutesToTime(read.data?.totalMinutes ?? 0)}
            icon={<ClockIcon />}
          />
          <SummaryCard label={t('teamEfficiencyReport.totalTask')} value={read.data?.totalTask} />
          <SummaryCard label={t('teamEfficiencyReport.pendingTask')} value={read.data?.pendingTask} />
        </div>
        <div className="report-panels">
          {shown.map((name) => {
            const entries = groups[name] ?? [];
            // An entry with a completion date counts as completed and the rest as pending: of 5
            // entries with 2 dates, the panel shows 5, 2 and 3.
            const completed = entries.filter((entry) => entry.completedDate).length;
            // Removes a colon at the end of a translated label together with the spaces around it:
            // "Completed : " becomes "Completed". Figures get the cost icon unless another is
            // given.
            const figure = (key: string, label: string, value: string | number, icon = <CostIcon />) => ({
              key,
              label: label.replace(/\s*:\s*$/, ''),
              value,
              icon,
            });
            // The key is the raw name and not the title shown, so the group 'null' stays distinct
            // from a group that is really named 'Other'.
            return (
              <ReportAccordion
                key={name}
                title={titles[name] ?? name}
                summary={[
                  figure('all', t('teamEfficiencyReport.totalTaskAssigned'), entries.length),
                  figure('completed', t('teamEfficiencyReport.completedTask'), completed),
                  figure('pending', t('teamEfficiencyReport.pendingTask'), entries.length - completed),
                  figure(
                    'hours',
                    t('teamEfficiencyReport.totalHoursWorked'),
                    formatMinutesToTime(minutesOf(entries)),
                    <ClockIcon />,
                  ),
                ]}
              >
                {() => (
                  <div className="efficiency-group">
                    <TaskEfficiencySummary columns={columns} entries={entries} />
                    <UserEfficiencyGraph entries={entries} />
                  </div>
                )}
              </ReportAccordion>
            );
          })}
          {!names.length && !read.loading && !read.failed && (
            <p className="card empty-state">{t('records.noReportRows')}</p>
          )}
        </div>
      </ReportReadState>
      {taskDialog}
    </div>
  );
}
