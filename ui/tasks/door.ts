import { lazy } from 'react';

// What the other areas may use of the tasks; large parts are fetched when they are drawn first.
export { useTaskLookups } from './lookups/TaskBoardContext';
export { TaskBoardContextProvider } from './lookups/TaskBoardContextProvider';
export { TaskSideModal } from './detail/TaskSideModal';

export const TaskListPopup = lazy(async () => ({
  default: (await import('./sheet/TaskListPopup')).TaskListPopup,
}));
