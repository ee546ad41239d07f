/*
 * Sorts the tasks of one group by status and draws them in a group that can be closed. The summary
 * and the status columns share the sorted result, while the table view takes the plain list. Both
 * views get the same actions passed through.
 */
import { memo, useMemo } from 'react';
import { CardGroup } from '@/core/board/CardGroup';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { CardActions } from './cardActions';
import { CollapsedSummary } from './CollapsedSummary';
import { groupByStatus, NO_VALUE } from '@/tasks/board/groups/groupTasks';
import { StatusColumns } from './StatusColumns';
import { TaskGroupColumnListView } from './TaskGroupColumnListView';

interface Props extends CardActions {
  /** The group's key. */
  title: string;
  /**
   * Already narrowed by the filters; a group without tasks does not get this far.
   */
  groupedTask: readonly TaskListEntry[];
  /** How it starts. */
  collapseAll?: boolean;
  isListView?: boolean;
  isDrawnAtFirst?: boolean;
}

/** One group of the board, as columns or as a table. */
export const TaskGroup = memo(function TaskGroup({
  title,
  groupedTask,
  collapseAll = false,
  isListView = false,
  isDrawnAtFirst,
  ...actions
}: Props) {
  // Recomputed when the array itself is another one, so the caller should pass the same array
  // while nothing has changed.
  const groupedData = useMemo(() => groupByStatus(groupedTask), [groupedTask]);
  return (
    <CardGroup
      name={title === NO_VALUE ? 'All' : title}
      isClosedAtFirst={collapseAll}
      isDrawnAtFirst={isDrawnAtFirst}
      summary={<CollapsedSummary groupedData={groupedData} />}
    >
      {isListView ? (
        <TaskGroupColumnListView tasks={groupedTask} {...actions} />
      ) : (
        <StatusColumns groupedData={groupedData} {...actions} />
      )}
    </CardGroup>
  );
});
