import { same } from '@/core/records/changesOf';
import type { SheetEdit } from '@/tasks/sheet/list/rowStates';

/** What is typed in a row, and what it was typed over. */
export interface TypedRow {
  now: SheetEdit;
  from: SheetEdit;
}

/** The row after its task was read anew: what was typed stays, the other cells follow. */
export function followTask({ now, from }: TypedRow, read: SheetEdit): TypedRow {
  const typed = (Object.keys(now) as (keyof SheetEdit)[]).filter((key) => !same(now[key], from[key]));
  const keep = (row: SheetEdit) => ({ ...read, ...Object.fromEntries(typed.map((key) => [key, row[key]])) });
  return { now: keep(now), from: keep(from) };
}
