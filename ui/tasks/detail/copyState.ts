import type { Task } from '@/core/types/task';
import { newTask } from './copy/taskCopy';
import { begunTasks } from './unsavedTasks';

export interface CopyState {
  /** What the copy was opened for: a task's id, a parent to start from, or nothing. */
  source: string;
  task: Task;
  /** The copy as last read or saved. A new task and a clone have none. */
  loaded?: Task;
  /** Names a task that isn't stored yet among those that were begun, and what it started from. */
  begun?: { key: string; start?: Task };
  status: 'reading' | 'ready' | 'failed';
  /** Why it failed: someone has deleted the task. */
  isGone?: boolean;
  /** A new task that was begun before and left. */
  isBegun: boolean;
  /** The task is shown and read once more. */
  isRereading: boolean;
  /** How often it was read: the tabs beside it follow. */
  reads: number;
  /** Names the form that shows it; a task that is created keeps the one it was written in. */
  form: number;
}

export const NEW = 'new';
export const PARENT = 'parent:';
let forms = 0;

export function startOf(source: string): CopyState {
  // When it is stored, the one before it is next.
  const last = source === NEW ? begunTasks.list().at(-1) : undefined;
  const form = ++forms;
  return {
    source,
    task: last?.[1] ?? newTask(),
    begun: source === NEW ? { key: last?.[0] ?? `${NEW} ${form} ${Date.now()}` } : undefined,
    status: source === NEW ? 'ready' : 'reading',
    isBegun: last !== undefined,
    isRereading: false,
    reads: 0,
    form,
  };
}
