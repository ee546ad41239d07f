import { createContext, useContext } from 'react';

/** A task on its way to another status, and the column it was dropped on, if it was. */
export interface MovingTask {
  id: number;
  title: string;
  columnId?: string;
}

/** The changes that the server has not answered yet. */
export const MovingTasksContext = createContext<readonly MovingTask[]>([]);

export const useMovingTasks = (): readonly MovingTask[] => useContext(MovingTasksContext);
