import type { TaskCardActions } from '@/core/tables/taskBoardTables';
import type { TaskListEntry } from '@/core/types/taskListEntry';

type TaskCardAction = (typeof TaskCardActions)[keyof typeof TaskCardActions];

/** What cards and rows ask of the board; they never change a task themselves. */
export interface CardActions {
  /** `columnId` tells on which column the card was dropped. */
  taskUpdate: (
    action: TaskCardAction,
    value: number | string,
    task: TaskListEntry,
    columnId?: string,
  ) => void;
  openTask: (taskId?: number) => void;
}
