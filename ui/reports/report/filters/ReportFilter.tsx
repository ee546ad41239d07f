/*
 * Draws the bar with a report's name, its filters and its buttons. It stores no filter values: the
 * current ones come in as props, and each choice goes out through onFilterChange under the
 * filter's name, after which the parent must pass the new value back. Reset takes the same way
 * under a name of its own, while applying and exporting have their own callbacks. The options come
 * from the task lookups, and flags decide which filters a report shows.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { Button } from '@/core/controls/buttons/Button';
import { DatePeriodSelector } from '@/core/controls/fields/DatePeriodSelector';
import { RadioToggleWidget } from '@/core/controls/fields/RadioToggleWidget';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { useWhenChosen } from '@/core/controls/selects/earlyChoices';
import { groupByFilterValues, headerFilters, TaskButtonTypes } from '@/core/tables/taskBoardTables';
import { useTaskLookups } from '@/tasks/door';
import { ExportIconButton } from '../dues/ExportIconButton';
import { ReportName } from '../panels/ReportName';
import type { ReportFilterChange, ReportFilterValues } from './reportFilters';
import './ReportFilter.css';

interface Props {
  /** The report's name. */
  title: string;
  /**
   * May be incomplete: a missing team or user is shown as 0, a missing status as ''.
   */
  filterCurrentValues: Partial<ReportFilterValues>;
  onFilterChange: ReportFilterChange;
  /**
   * Client and project are shown from these two props and not from filterCurrentValues, so a
   * report has to pass them separately.
   */
  selectedClientId?: number | null;
  selectedProjectId?: number | null;
  applyFilter: () => void;
  hideGroupBy?: boolean;
  hideTeam?: boolean;
  hideUser?: boolean;
  /**
   * Counts as true when left out, unlike the other hide flags: a report has to pass false to get
   * the project filter.
   */
  hideProject?: boolean;
  hideDateRange?: boolean;
  showStatusFilter?: boolean;
  showTimesheetToggle?: boolean;
  isTimesheet?: boolean;
  onTimesheetToggle?: (isTimesheet: boolean) => void;
  /**
   * Not enough alone: the button also needs onExport.
   */
  showExportButton?: boolean;
  onExport?: () => void;
}

/**
 * Ids become the values that onFilterChange reports; an entry without a name gets an empty label.
 */
const asOption = ({ id, name }: { id: number; name?: string }) => ({ value: id, label: name ?? '' });

/** The line over a report by which it is narrowed, read again and saved. */
export function ReportFilter({
  title,
  filterCurrentValues: current,
  onFilterChange,
  selectedClientId,
  selectedProjectId,
  applyFilter,
  hideGroupBy = false,
  hideTeam = false,
  hideUser = false,
  hideProject = true,
  hideDateRange = false,
  showStatusFilter = false,
  showTimesheetToggle = false,
  isTimesheet = false,
  onTimesheetToggle,
  showExportButton = false,
  onExport,
}: Props) {
  const { t } = useTranslation();
  const { clients, projects, teams, users, statusList } = useTaskLookups();
  // Depends on the lookups alone, so choosing a filter doesn't build the lists again. Projects and
  // statuses get an added first entry for all, with the values 0 and '' that the selects below
  // fall back to. The status with id 0 is left out of the list. A status has its name as value,
  // because reports compare it with the name in their rows, as TaskFeeReport does with taskStatus.
  const choices = useMemo(
    () => ({
      clients: clients.map(asOption),
      projects: [{ value: 0, label: 'All Projects' }, ...projects.map(asOption)],
      teams: teams.map(asOption),
      users: users.map(({ id, fullName, userName }) => ({ value: id, label: fullName || userName || '' })),
      statuses: [
        { value: '', label: 'All Status' },
        ...statusList.filter(({ id }) => id !== 0).map(({ name }) => ({ value: name, label: name })),
      ],
    }),
    [clients, projects, teams, users, statusList],
  );
  // A date of 0 means none. The selector gets a period only when both ends are set, otherwise
  // null.
  const { StartDate, EndDate } = current;
  const apply = useWhenChosen(applyFilter);

  // The name does three jobs: it ties the label to the dropdown through the id, names the field
  // and tells onFilterChange what was changed. Each name may therefore stand only once on a page.
  const select = (
    name: Parameters<ReportFilterChange>[0],
    data: readonly { value: string | number; label: string }[],
    currentValue: string | number | undefined,
    label: string,
  ) => (
    <div className="report-filter-select">
      <label className="visually-hidden" htmlFor={`report-${name}`}>
        {label}
      </label>
      <DropdownV2
        id={`report-${name}`}
        name={name}
        data={data}
        currentValue={currentValue}
        onValueChange={({ value }) => onFilterChange(name, value)}
      />
    </div>
  );

  // The timesheet switch works with 0 and 1, while the parent gives and receives a boolean:
  // choosing 1 calls onTimesheetToggle with true.
  return (
    <div className="card report-filter">
      {showTimesheetToggle && (
        <div className="report-filter-origin">
          <span>{t('costAnalysisReport.dataOrigin')}</span>
          <RadioToggleWidget
            items={[
              { value: 0, label: t('costAnalysisReport.task') },
              { value: 1, label: t('costAnalysisReport.timesheet') },
            ]}
            selectedValue={isTimesheet ? 1 : 0}
            onSelect={({ value }) => onTimesheetToggle?.(value === 1)}
          />
        </div>
      )}
      <div className="report-filter-bar">
        <ReportName text={title} />
        {!hideGroupBy &&
          select(headerFilters.GroupBy, groupByFilterValues, current.GroupBy, t('taskSheet.groupBy'))}
        {select(headerFilters.ClientId, choices.clients, selectedClientId || 0, t('columnDefs.clientName'))}
        {!hideProject &&
          select(
            headerFilters.ProjectId,
            choices.projects,
            selectedProjectId || 0,
            t('columnDefs.projectName'),
          )}
        {!hideTeam && select(headerFilters.Team, choices.teams, current.Team || 0, t('columnDefs.team'))}
        {!hideUser && select(headerFilters.User, choices.users, current.User || 0, t('leaveCalender.user'))}
        {showStatusFilter &&
          select(headerFilters.Status, choices.statuses, current.Status || '', t('columnDefs.status'))}
        {!hideDateRange && (
          <div className="report-filter-period">
            <DatePeriodSelector
              cleanable={false}
              dateRange={StartDate && EndDate ? [StartDate, EndDate] : null}
              onDateChange={(range) => {
                // Without a period the dates chosen before stay as they are.
                if (!range) return;
                // One choice makes two calls, with no drawing needed between them. A handler that
                // spread the values of its last drawing would lose the new start when the end
                // arrives, so it has to work from the newest state.
                onFilterChange(headerFilters.StartDate, range[0]);
                onFilterChange(headerFilters.EndDate, range[1]);
              }}
            />
          </div>
        )}
        <div className="report-filter-buttons">
          <Button
            type={TaskButtonTypes.Primary}
            label={t('costAnalysisReport.applyFilters')}
            onClick={apply}
          />
          <Button
            type={TaskButtonTypes.Warning}
            label={t('costAnalysisReport.reset')}
            onClick={() => onFilterChange(headerFilters.Reset, '')}
          />
          {showExportButton && onExport && <ExportIconButton onClick={onExport} />}
        </div>
      </div>
    </div>
  );
}
