import { same } from '@/core/records/changesOf';
import type { SheetEdit } from '@/tasks/sheet/list/rowStates';

/** What is typed in a row, and what it was typed over. */
export interface TypedRow {
  now: SheetEdit;
  from: SheetEdit;
}

/** One row with the cells that were typed in the other. */
export function mergeTyped(one: TypedRow, { now, from }: TypedRow): TypedRow {
  const typed = (Object.keys(now) as (keyof SheetEdit)[]).filter((key) => !same(now[key], from[key]));
  const pick = (row: SheetEdit) => Object.fromEntries(typed.map((key) => [key, row[key]]));
  return { now: { ...one.now, ...pick(now) }, from: { ...one.from, ...pick(from) } };
}

/** The row after its task was read anew: what was typed stays, the other cells follow. */
export const followTask = (typed: TypedRow, read: SheetEdit): TypedRow =>
  mergeTyped({ now: read, from: read }, typed);
