/*
 * Draws the calendar's title, export button and five dropdowns. The chosen values are owned by the
 * parent: a dropdown reports its field and new value, and the selection follows when the props
 * change. The option lists come from the lookups, whereas the export writes the filtered tasks
 * passed in, for the month shown. One table describes the dropdowns, so they are all drawn and
 * wired in the same way.
 */
import { Download } from 'lucide-react';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessButton } from '@/core/access/accessButtons';
import { monthLabel } from '@/core/calendar/monthLabel';
import { saveCsv } from '@/core/files/csv';
import { asOptions, asUserOptions } from '@/core/controls/selects/asOptions';
import { ClearFiletrIconButton } from '@/core/controls/buttons/ClearFiletrIconButton';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { TaskButtonTypes } from '@/core/tables/taskBoardTables';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { useWhenChosen } from '@/core/controls/selects/earlyChoices';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { calendarCsvLines, calendarFileName } from './calendarCsv';
import type { TaskCalendarFilter } from './calendarFilters';
import './TaskCalendarFilters.css';

interface Props {
  /**
   * The five selected ids have to match option values; for projects and statuses 0 stands for all.
   */
  selectedClientId: number;
  selectedProjectId: number;
  selectedStatusId: number;
  selectedAssigneeId: number;
  selectedTeamId: number;
  /**
   * The field is a key of the parent's filter, which lets one callback serve all five dropdowns.
   */
  onFilterChange: (field: keyof TaskCalendarFilter, value: number) => void;
  onResetFilters: () => void;
  /** What the export writes. */
  filteredTasks?: readonly TaskListEntry[];
  /**
   * Gives the month named in the file, its contents and the button's title; without it the present
   * month is used.
   */
  currentDate?: Date;
  /** Until the tasks are read, a file would lack them. */
  isReading?: boolean;
}

/**
 * The defaults let the component be drawn before a parent has tasks to give; an export would then
 * work on an empty list.
 */
export function TaskCalendarFilters({
  selectedClientId,
  selectedProjectId,
  selectedStatusId,
  selectedAssigneeId,
  selectedTeamId,
  onFilterChange,
  onResetFilters,
  filteredTasks = [],
  currentDate = new Date(),
  isReading = false,
}: Props) {
  const { t } = useTranslation();
  // The same lookups serve every task screen under the provider, so the lists are copied below
  // rather than altered.
  const { clients, projects, statusList, users, teams } = useTaskLookups();
  // Rebuilds the lists only when a lookup changes, not each time a filter is chosen. Projects and
  // statuses get an entry with id 0 in front, so that the choice can be taken back; clients, users
  // and teams are handed on as the lookups hold them.
  const choices = useMemo(
    () => ({
      clients: asOptions(clients),
      projects: asOptions([{ id: 0, name: 'All Projects' }, ...projects]),
      statuses: asOptions([{ id: 0, name: 'All Status' }, ...statusList]),
      users: asUserOptions(users),
      teams: asOptions(teams),
    }),
    [clients, projects, statusList, users, teams],
  );
  // Names the file and builds its lines inside the callback, so the work is done for an export and
  // not at each render. Both calls take the same date, which keeps the file name and the contents
  // on one month.
  const save = useWhenChosen(() =>
    saveCsv(calendarFileName(currentDate), calendarCsvLines(filteredTasks, currentDate)),
  );
  // One entry per dropdown, in the order shown. The id doubles as React key and element id, and
  // the label is a translation key that becomes the accessible name. With `as const` each field
  // keeps its literal type; as a plain string it would not be accepted by onFilterChange.
  const selects = [
    {
      id: 'client-filter',
      field: 'clientId',
      label: 'columnDefs.client',
      data: choices.clients,
      value: selectedClientId,
    },
    {
      id: 'project-filter',
      field: 'projectId',
      label: 'columnDefs.projectName',
      data: choices.projects,
      value: selectedProjectId,
    },
    {
      id: 'status-filter',
      field: 'statusId',
      label: 'columnDefs.status',
      data: choices.statuses,
      value: selectedStatusId,
    },
    {
      id: 'assignee-filter',
      field: 'assigneeId',
      label: 'columnDefs.assignee',
      data: choices.users,
      value: selectedAssigneeId,
    },
    {
      id: 'team-filter',
      field: 'teamId',
      label: 'columnDefs.team',
      data: choices.teams,
      value: selectedTeamId,
    },
  ] as const;

  // The button is disabled during a read or after a failed one, when the parent passes an empty
  // list. The dropdowns stay usable meanwhile, because filters apply to whatever is read next.
  return (
    <>
      <div className="task-calendar-top">
        <h2>{t('tasks.taskCalendar')}</h2>
        <AccessButton
          featureCode={features.TaskCalendar}
          permission={[permissions.view]}
          type={TaskButtonTypes.Warning}
          label={t('tasks.exportCSV', 'Export as CSV')}
          disabled={isReading}
          title={t('buttons.exportTasksFor', { month: monthLabel(currentDate) })}
          onClick={save}
        >
          <Download size={15} aria-hidden />
        </AccessButton>
      </div>
      <div className="task-calendar-filters">
        {selects.map(({ id, field, label, data, value }) => (
          <DropdownV2
            key={id}
            id={id}
            ariaLabel={t(label)}
            data={data}
            currentValue={value}
            onValueChange={(option) => onFilterChange(field, option.value)}
          />
        ))}
        <ClearFiletrIconButton title={t('buttons.resetFilters')} onClick={onResetFilters} />
      </div>
    </>
  );
}
