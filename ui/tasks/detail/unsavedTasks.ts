import { mapOfUser } from '@/core/session/mapOfUser';
import type { Task } from '@/core/types/task';
import { baseAfterReread, hasUnsaved, mergeReread } from './copy/taskCopy';

interface Copy {
  task: Task;
  loaded: Task;
}

/** Copies that were left with changes, by task: the way back, the menu or a lost session cost no words. */
const left = mapOfUser<string, Copy>('changes');
/** Tasks that were begun and not stored: new ones and copies of others, the last one last. */
const begun = mapOfUser<string, Task>('tasks');
export const copyKey = (id: number | string) => `copy of ${id}`;

export function keepUnsaved(id: string, copy: Copy, isWorthIt: boolean): void {
  if (isWorthIt) left.set(id, copy);
  else left.delete(id);
}

export function keepBegun(key: string, task: Task, isWorthIt: boolean): void {
  if (isWorthIt) begun.set(key, task);
  else begun.delete(key);
}

/** Comes back where a new task is begun; when it is stored, the one before it is next. */
export const lastBegun = (): [string, Task] | undefined => [...begun].at(-1);

export const forgetBegun = (key: string): void => void begun.delete(key);

/** After a refusal; what was begun under the same key meanwhile is newer. */
export function restoreBegun(key: string, task: Task): void {
  if (!begun.has(key)) begun.set(key, task);
}

export const forgetUnsaved = (id: string): void => void left.delete(id);

/** The task as read, with what was left unsaved on it; nothing when there is none. */
export function withUnsaved(id: string, read: Task): Copy | undefined {
  const found = left.get(id);
  const task = found && { ...mergeReread(found.task, found.loaded, read), tags: read.tags };
  return task && hasUnsaved(task, read)
    ? { task, loaded: baseAfterReread(found.task, found.loaded, read) }
    : undefined;
}
