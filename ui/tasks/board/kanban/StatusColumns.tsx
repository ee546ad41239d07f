import { useMemo } from 'react';
import { masterStatusIds } from '@/core/tables/taskBoardTables';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import type { CardActions } from './cardActions';
import type { GroupedTasks } from '@/tasks/board/groups/groupTasks';
import { TaskGroupColumn } from './TaskGroupColumn';

/** So many columns stand side by side at most. */
const firstRow = () => (window.innerWidth < 1400 ? 3 : 4);

interface Props extends CardActions {
  /** The group's tasks by status name. */
  groupedData: GroupedTasks;
}

/** A column for each new and in-progress status of the firm, then one for each other status with tasks. */
export function StatusColumns({ groupedData, taskUpdate, openTask }: Props) {
  const { statusList } = useTaskLookups();
  const names = useMemo(() => {
    const required = statusList.filter(({ masterId, name }) => name && masterStatusIds.includes(masterId));
    return [...new Set([...required.map(({ name }) => name), ...groupedData.keys()])];
  }, [statusList, groupedData]);
  return (
    <div className="board-group-columns">
      {names.map((name, place) => (
        <TaskGroupColumn
          key={name}
          status={name}
          statusId={statusList.find((status) => status.name === name)?.id}
          tasks={groupedData.get(name)}
          isDrawnAtFirst={place < firstRow()}
          taskUpdate={taskUpdate}
          openTask={openTask}
        />
      ))}
    </div>
  );
}
