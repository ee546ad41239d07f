import { edited, isChanged, over, sent, settled, type Draft } from '@/core/records/draft';
import { onLoginChange } from '@/core/session/loginStore';
import { mapOfUser } from '@/core/session/mapOfUser';
import { watchedValue } from '@/core/state/watchedValue';
import type { RowAmounts } from './checkAmounts';

export interface TypedRow {
  draft: Draft<RowAmounts>;
  /** What these amounts create bears it, so that it is stored once. */
  requestId: string;
}

/** How a save has ended. */
export interface SaveOutcome {
  isStored: boolean;
  /** What the user knows to be stored by now; nothing after a lost answer. */
  known?: RowAmounts;
}

/** By task, what is typed in the rows and not stored: it outlasts the row in sight, the sheet and the window. */
const rows = mapOfUser<number, TypedRow>('rowAmounts', (one, other) => ({
  ...other,
  draft: { ...one.draft, ...other.draft },
}));
/** Rows on their way to the server, though their sheet was left meanwhile. */
const sending = mapOfUser<number, true>();
const shown = watchedValue(() => ({
  typed: new Map(rows()) as ReadonlyMap<number, TypedRow>,
  saving: new Set(sending().keys()) as ReadonlySet<number>,
}));
const show = shown.refresh;
onLoginChange(show);

export const useTypedAmounts = shown.useValue;
export const isSending = (taskId: number): boolean => sending().has(taskId);

/** Over those that are `stored`. */
export function typeAmounts(taskId: number, stored: RowAmounts, typed: RowAmounts): void {
  const { draft = {}, requestId = crypto.randomUUID() } = rows().get(taskId) ?? {};
  const next = edited(draft, stored, { ...over(stored, draft), ...typed });
  if (isChanged(next, stored)) rows().set(taskId, { draft: next, requestId });
  else rows().delete(taskId);
  show();
}

export function discardAmounts(taskId: number): void {
  rows().delete(taskId);
  show();
}

/** Sends what is typed for a task; what is typed until the answer comes stays typed. */
export async function sendAmounts(
  taskId: number,
  save: (row: TypedRow) => Promise<SaveOutcome | undefined>,
): Promise<boolean> {
  // Somebody else may have signed in by the time the answer comes.
  const [mine, underWay] = [rows(), sending()];
  const row = mine.get(taskId);
  if (!row) return false;
  mine.set(taskId, { ...row, draft: sent(row.draft) });
  underWay.set(taskId, true);
  show();
  try {
    const { isStored = false, known } = (await save(row)) ?? {};
    const left = mine.get(taskId);
    if (left && known) {
      const draft = settled(left.draft, known);
      const requestId = isStored ? crypto.randomUUID() : left.requestId;
      if (Object.keys(draft).length > 0) mine.set(taskId, { draft, requestId });
      else mine.delete(taskId);
    }
    return isStored;
  } finally {
    underWay.delete(taskId);
    show();
  }
}
