import { TaskBoardContextProvider } from '../lookups/TaskBoardContextProvider';
import { TaskBoardTabs } from './TaskBoardTabs';

/** Every view of the tasks, one at a time, over the same lookups. */
export const TaskBoardPage = () => (
  <TaskBoardContextProvider>
    <TaskBoardTabs />
  </TaskBoardContextProvider>
);
