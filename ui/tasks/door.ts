import { lateComponent } from '@/core/controls/display/lateComponent';
import { PageSpinner } from '@/core/controls/display/PageSpinner';

// What the other areas may use of the tasks; large parts are fetched when they are drawn first.
export { useTaskLookups } from './lookups/TaskBoardContext';
export { TaskBoardContextProvider } from './lookups/TaskBoardContextProvider';
export { TaskSideModal } from './detail/TaskSideModal';
// For the tabs that other areas put beside a task.
export { TabHeading } from './tabParts/TabHeading';
export { TabReadState } from './tabParts/TabReadState';

export const TaskListPopup = lateComponent(
  async () => (await import('./sheet/TaskListPopup')).TaskListPopup,
  PageSpinner,
);
