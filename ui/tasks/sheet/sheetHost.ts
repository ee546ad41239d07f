import type { Period } from '@/core/sheet/frame/SheetPeriod';
import type { TaskListEntry } from '@/core/types/taskListEntry';

/** Reads the list again; resolves to the new list, or to nothing when there is none. */
export type RefetchTasks = () => Promise<readonly TaskListEntry[] | undefined>;

/** Told after each saved change of a row. */
export type OnTaskUpdated = (taskId: number, changes: Partial<TaskListEntry>) => void;

/** How the sheet that reads its own tasks lets their period be chosen. */
export interface PeriodChoice {
  dateRange: Period;
  /** Receives null when the period was cleared. */
  onDateRangeChange: (range: Period | null) => void;
  showDone: boolean;
  onShowDoneChange: (showDone: boolean) => void;
  onReset: () => void;
}
