import type { TaskListEntry } from '@/core/types/taskListEntry';
import { TaskSheetList } from './TaskSheetList';

interface Props {
  tasksList: readonly TaskListEntry[];
  onStatusUpdated?: () => void;
}

/** The tasks behind a figure of a dashboard. */
export function TaskListPopup({ tasksList, onStatusUpdated }: Props) {
  return <TaskSheetList tasks={tasksList} onChanged={onStatusUpdated} />;
}
