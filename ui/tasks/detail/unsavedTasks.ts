import { begunWork } from '@/core/http/begunWork';
import { withStored } from '@/core/records/withChanges';
import { mapOfUser } from '@/core/session/mapOfUser';
import type { Task } from '@/core/types/task';
import { baseAfterReread, hasUnsaved, mergeReread, withSentChoices } from './copy/taskCopy';

interface Copy {
  task: Task;
  loaded: Task;
  /** What was sent last: its answer may come later, or never. */
  sent?: Task;
}

/** Copies that were left with changes, by task: the way back, the menu or a lost session cost no words. */
export const leftTasks = mapOfUser<string, Copy>('changes', (one, other) => ({
  task: mergeReread(other.task, other.loaded, one.task),
  loaded: one.loaded,
  sent: other.sent ?? one.sent,
}));
/** Tasks that were begun and not stored: new ones and copies of others, the last one last. */
export const begunTasks = begunWork<Task>('tasks');
export const copyKey = (id: number | string) => `copy of ${id}`;

export function keepUnsaved(id: string, copy: Copy, isWorthIt: boolean, mine = leftTasks()): void {
  if (isWorthIt) mine.set(id, copy);
  else mine.delete(id);
}

/** The task may have been left since its save began. */
export function noteSent(id: string, sent: Task): void {
  const copy = leftTasks().get(id);
  if (copy) leftTasks().set(id, { ...copy, sent });
}

/**
 * The task was stored as `sent` was laid over it, perhaps after it was left, and with somebody else at the window: of
 * `mine` only what was typed since is unsaved.
 */
export function noteStored(
  mine: Map<string, Copy>,
  typed: Task | undefined,
  sent: Task,
  stored: Task & { id: number },
): void {
  const id = String(stored.id);
  const newest = typed ?? mine.get(id)?.task;
  if (!newest) return;
  const task = mergeReread(newest, sent, stored);
  keepUnsaved(id, { task, loaded: stored }, hasUnsaved(task, stored), mine);
}

export const forgetUnsaved = (id: string): void => void leftTasks().delete(id);

/** The task as read, with what was left unsaved on it; nothing when there is none. */
export function withUnsaved(id: string, read: Task): Copy | undefined {
  const found = leftTasks().get(id);
  if (!found) return undefined;
  const { task: typed, sent } = found;
  const loaded = withStored(withSentChoices(found.loaded, sent, read), read, typed, sent);
  const task = { ...mergeReread(typed, loaded, read), tags: read.tags };
  if (!hasUnsaved(task, read)) return undefined;
  return { task, loaded: baseAfterReread(typed, loaded, read), sent };
}
