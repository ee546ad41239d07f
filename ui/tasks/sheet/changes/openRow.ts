import { same } from '@/core/records/changesOf';
import { mapOfUser } from '@/core/session/mapOfUser';
import { mergeTyped, type TypedRow } from './typedRow';

/** The rows that are being edited, by task; two windows may have left one each. */
const open = mapOfUser<number, TypedRow>('openRow', mergeTyped);

/** What was typed in the row of that task, or in the one that was left last. */
export function openRow(wanted?: number): { taskId: number; typed: { current: TypedRow } } | undefined {
  const found = [...open()].findLast(([taskId]) => !wanted || taskId === wanted);
  return found && { taskId: found[0], typed: { current: found[1] } };
}

export function keepOpenRow(taskId: number, typed?: TypedRow): void {
  if (typed && !same(typed.now, typed.from)) open().set(taskId, typed);
  else open().delete(taskId);
}
