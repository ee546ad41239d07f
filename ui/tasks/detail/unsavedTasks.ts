import { begunWork } from '@/core/http/begunWork';
import { mapOfUser } from '@/core/session/mapOfUser';
import type { Task } from '@/core/types/task';
import { baseAfterReread, hasUnsaved, mergeReread, withSentTexts } from './copy/taskCopy';

interface Copy {
  task: Task;
  loaded: Task;
  /** What was sent last: its answer may come later, or never. */
  sent?: Task;
}

/** Copies that were left with changes, by task: the way back, the menu or a lost session cost no words. */
const left = mapOfUser<string, Copy>('changes', (one, other) => ({
  task: mergeReread(other.task, other.loaded, one.task),
  loaded: one.loaded,
  sent: other.sent ?? one.sent,
}));
/** Tasks that were begun and not stored: new ones and copies of others, the last one last. */
export const begunTasks = begunWork<Task>('tasks');
export const copyKey = (id: number | string) => `copy of ${id}`;

export function keepUnsaved(id: string, copy: Copy, isWorthIt: boolean): void {
  if (isWorthIt) left().set(id, copy);
  else left().delete(id);
}

/** The task may have been left since its save began. */
export function noteSent(id: string, sent: Task): void {
  const copy = left().get(id);
  if (copy) left().set(id, { ...copy, sent });
}

export const forgetUnsaved = (id: string): void => void left().delete(id);

/** The task as read, with what was left unsaved on it; nothing when there is none. */
export function withUnsaved(id: string, read: Task): Copy | undefined {
  const found = left().get(id);
  const task = found && { ...mergeReread(found.task, found.loaded, read), tags: read.tags };
  if (!task || !hasUnsaved(task, read)) return undefined;
  const { sent } = found;
  return { task, loaded: baseAfterReread(found.task, withSentTexts(found.loaded, sent, read), read), sent };
}
