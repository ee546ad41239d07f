/*
 * Draws the search box, the Group By pill, the icon switches, the saved views and the export and
 * new-task buttons. It holds no state: a press calls a callback with the wanted value, and the row
 * changes once the new value comes back as a prop. The open pill comes from the panel, which
 * shares it with the filter row. The grouping worked out here serves both the pill and the export,
 * so the two agree.
 */
import { ChevronsUpDown, Eye, EyeOff, List, Pencil, Search } from 'lucide-react';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessButton } from '@/core/access/accessButtons';
import type { FilterValues } from '@/core/state/GlobalContext';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { headerFilters } from '@/core/tables/taskBoardTables';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { FilterPill } from '@/core/sheet/filters/FilterPill';
import { groupByChoices, groupingOf } from './filterChoices';
import { IconBtn } from '@/core/board/IconBtn';
import { togglePill, type OpenPill } from './openPill';
import { TaskExportCSV } from './TaskExportCSV';
import type { UserViewConfig } from './userView';
import { UserViewContainer } from './UserViewContainer';
import './ToolRow.css';

/**
 * The OpenPill part is supplied by the panel; the rest comes from the board.
 */
export interface ToolRowProps extends OpenPill {
  filterCurrentValues: FilterValues;
  /**
   * This row calls it with the GroupBy name only; the value is that of the chosen entry.
   */
  onFilterChange: (name: string, value: string | number) => void;
  collapseAll?: boolean;
  /**
   * Takes no value, unlike the setters below, so the owner of collapseAll has to work out the next
   * state itself.
   */
  expandCollapse: () => void;
  showDone?: boolean;
  setShowDone: (on: boolean) => void;
  isListView: boolean;
  setListView: (on: boolean) => void;
  isAdminCreatedOnly: boolean;
  setAdminCreatedOnly: (on: boolean) => void;
  /** Without an id it opens a new task. */
  openTask: (taskId?: number) => void;
  /** Receives the stored settings of a view. */
  onUserViewLoad: (config: string) => void;
  /**
   * The input is controlled: what is typed stays visible only if onSearch leads to a new
   * searchText.
   */
  searchText: string;
  onSearch: (text: string) => void;
  /** All that the board has read, for the export. */
  tasks: readonly TaskListEntry[];
  /** Until those of the chosen period are read, a file would hold others. */
  isOtherPeriod?: boolean;
}

/**
 * UserViewContainer draws its icon in the same group with a 17 of its own, so a change here needs
 * one there to keep the sizes equal.
 */
const ICON = 17;

/**
 * The three optional flags default to false, so a board that has not set them yet shows expanded
 * groups and hidden completed tasks in the titles and icons.
 */
export function ToolRow({
  filterCurrentValues,
  onFilterChange,
  collapseAll = false,
  expandCollapse,
  showDone = false,
  setShowDone,
  isListView,
  setListView,
  isAdminCreatedOnly,
  setAdminCreatedOnly,
  openTask,
  onUserViewLoad,
  searchText,
  onSearch,
  tasks,
  isOtherPeriod,
  openPill,
  setOpenPill,
}: ToolRowProps) {
  const { t } = useTranslation();
  // Falls back to 'status', so the export gets a usable key even when no grouping is set.
  const grouping = groupingOf(filterCurrentValues);
  // The choices are built at each render, which lets the feature flag behind the category entry
  // take effect without a remount. Each is copied with its own selected mark.
  const groupings = groupByChoices().map((choice) => ({ ...choice, selected: choice.value === grouping }));
  // The raw value decides whether the pill is lit: undefined, an empty text and 'status' leave it
  // plain, while 'clientId' lights it.
  const { GroupBy } = filterCurrentValues;
  // The settings that a saved view keeps. The search text and the switch for manually created
  // tasks are not among them, so saving a view leaves those out. The object stays the same until
  // one of its four parts changes.
  const view = useMemo<UserViewConfig>(
    () => ({ filterCurrentValues, isListView, showDone, collapseAll }),
    [filterCurrentValues, isListView, showDone, collapseAll],
  );
  // The icon shows what a press will do: the crossed eye while completed tasks are visible. The
  // capital letter matters, as JSX would take a lower-case name for an HTML tag.
  const Completed = showDone ? EyeOff : Eye;

  return (
    <div className="board-tools">
      <label className="board-search">
        <Search size={15} aria-hidden />
        <input
          className="form-control"
          type="search"
          value={searchText}
          placeholder="Search tasks…"
          aria-label="Search tasks"
          onChange={({ target }) => onSearch(target.value)}
        />
      </label>
      <FilterPill
        label="Group By"
        displayValue={groupings.find(({ selected }) => selected)?.label ?? 'Group by'}
        active={GroupBy != null && GroupBy !== '' && GroupBy !== 'status'}
        options={groupings}
        isOpen={openPill === headerFilters.GroupBy}
        onToggle={() => setOpenPill(togglePill(headerFilters.GroupBy))}
        onSelect={({ value }) => {
          // Reports the choice, then closes the list. Passing undefined closes it whatever is
          // open, where togglePill would depend on the present state.
          onFilterChange(headerFilters.GroupBy, value);
          setOpenPill(undefined);
        }}
      />
      <div className="board-tools-icons">
        <IconBtn
          title={collapseAll ? 'Expand All' : 'Collapse All'}
          active={!collapseAll}
          onClick={expandCollapse}
        >
          <ChevronsUpDown size={ICON} aria-hidden />
        </IconBtn>
        <IconBtn
          title={showDone ? 'Hide Completed Tasks' : 'Show Completed Tasks'}
          active={showDone}
          onClick={() => setShowDone(!showDone)}
        >
          <Completed size={ICON} aria-hidden />
        </IconBtn>
        <IconBtn
          title={isListView ? 'Switch to Board View' : 'Switch to List View'}
          active={isListView}
          onClick={() => setListView(!isListView)}
        >
          <List size={ICON} aria-hidden />
        </IconBtn>
        <IconBtn
          title={isAdminCreatedOnly ? 'View all tasks' : 'View manually created tasks'}
          active={isAdminCreatedOnly}
          onClick={() => setAdminCreatedOnly(!isAdminCreatedOnly)}
        >
          <Pencil size={ICON} aria-hidden />
        </IconBtn>
        <UserViewContainer filters={view} onUserViewLoad={onUserViewLoad} />
      </div>
      <div className="board-tools-end">
        <TaskExportCSV
          tasks={tasks}
          disabled={isOtherPeriod}
          groupBy={grouping}
          buttonLabel={t('common.exportAsCSV')}
        />
        <AccessButton
          featureCode={features.Task}
          permission={[permissions.create]}
          type="primary"
          label={t('tasks.createNewTask')}
          onClick={() => openTask()}
        />
      </div>
    </div>
  );
}
