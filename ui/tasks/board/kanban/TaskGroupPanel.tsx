import { memo, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { NoMatch } from '@/core/controls/display/NoMatch';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { findById } from '@/core/sheet/names/findById';
import { getDisplayName } from '@/core/sheet/names/taskNames';
import {
  chosenId,
  filterByDue,
  filterDataByFilterValues,
  type BoardFilters,
} from '@/tasks/board/groups/boardFilters';
import type { CardActions } from './cardActions';
import { groupTaskBySpecifiedProp, sortGroupedDataByStatus } from '@/tasks/board/groups/groupTasks';
import { TaskGroup } from './TaskGroup';
import { useGroupMembers } from './useGroupMembers';
import './TaskGroupPanel.css';

interface Props extends CardActions {
  /** Nothing until they are read. */
  tasks: readonly TaskListEntry[] | undefined;
  /** A new object exactly when a filter changes. */
  filters: BoardFilters;
  collapseAll?: boolean;
  isListView?: boolean;
  /** Takes all filters off. */
  onShowAll: () => void;
}

const byKey = new Intl.Collator();
/** So many tasks fill the first screen; the groups below them are drawn when the page comes near. */
const FIRST_SCREEN = 12;

/** The board's tasks in groups, each narrowed by the filters; groups left empty are not shown. */
export const TaskGroupPanel = memo(function TaskGroupPanel({
  tasks,
  filters,
  collapseAll = false,
  isListView = false,
  taskUpdate,
  openTask,
  onShowAll,
}: Props) {
  const { t } = useTranslation();
  const { statusOptions, users, clients, teams, projects, projectCategories } = useTaskLookups();
  const values = filters.filterCurrentValues;
  const members = useGroupMembers(chosenId(values.clientGroupId));
  const groupBy = values.GroupBy as string | undefined;

  const groups = useMemo(
    () =>
      sortGroupedDataByStatus(
        groupTaskBySpecifiedProp(tasks, groupBy, clients, teams, users, projects, projectCategories),
        statusOptions,
      ),
    [tasks, groupBy, clients, teams, users, projects, projectCategories, statusOptions],
  );

  const shown = useMemo(() => {
    const kept = new Set(filterByDue(filterDataByFilterValues(tasks ?? [], filters, members), filters));
    const user = groupBy === 'assigneeName' ? findById(users, chosenId(values.User)) : undefined;
    const onlyKey = user && user.id !== 0 ? getDisplayName(user.id, users) : undefined;
    return [...groups]
      .filter(([key]) => onlyKey === undefined || key === onlyKey)
      .map(([key, group]) => ({ key, tasks: group.filter((task) => kept.has(task)) }))
      .filter((group) => group.tasks.length > 0)
      .sort((a, b) => byKey.compare(a.key, b.key));
  }, [tasks, filters, members, groups, groupBy, users, values.User]);

  if (!tasks) return null;
  if (shown.length === 0)
    return (
      <section className="board-group board-group-none">
        <h3>{t('records.noTask')}</h3>
        {tasks.length > 0 && <NoMatch onShowAll={onShowAll} />}
      </section>
    );
  let above = 0;
  return shown.map(({ key, tasks: groupedTask }) => {
    const isDrawnAtFirst = above < FIRST_SCREEN;
    above += groupedTask.length;
    return (
      <TaskGroup
        // All start anew when all open or close: closed, they all stood in the window.
        key={`${key} ${collapseAll}`}
        title={key}
        groupedTask={groupedTask}
        collapseAll={collapseAll}
        isListView={isListView}
        isDrawnAtFirst={isDrawnAtFirst}
        taskUpdate={taskUpdate}
        openTask={openTask}
      />
    );
  });
});
