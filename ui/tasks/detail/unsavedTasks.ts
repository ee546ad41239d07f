import { mapOfUser } from '@/core/session/mapOfUser';
import type { Task } from '@/core/types/task';
import { hasUnsaved, mergeReread } from './copy/taskCopy';

/** Copies that were left with changes, by task: the way back, the menu or a lost session cost no words. */
const left = mapOfUser<string, { task: Task; loaded: Task }>();
/** The new task that was begun last. */
const begun = mapOfUser<'new', Task>();

export function keepUnsaved(id: string, task: Task, loaded: Task | undefined): void {
  if (loaded && hasUnsaved(task, loaded)) left.set(id, { task, loaded });
  else left.delete(id);
}

export function keepBegun(task: Task): void {
  if (task.title?.trim() || task.description) begun.set('new', task);
  else begun.delete('new');
}

export const begunTask = (): Task | undefined => begun.get('new');

/** Without an id, the new task. */
export const forgetUnsaved = (id?: number): void =>
  void (id === undefined ? begun.delete('new') : left.delete(String(id)));

/** The task as read, with what was left unsaved on it; nothing when there is none. */
export function withUnsaved(id: string, read: Task): Task | undefined {
  const found = left.get(id);
  const task = found && { ...mergeReread(found.task, found.loaded, read), tags: read.tags };
  return task && hasUnsaved(task, read) ? task : undefined;
}
