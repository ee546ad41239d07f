import { begunWork } from '@/core/http/begunWork';
import { emptyDraft, type SheetDraft } from '@/tasks/sheet/list/rowStates';

/** The tasks that were typed in the new-task row and are not stored: those refused wait until the row is free. */
export const begunRows = begunWork<SheetDraft>('rows');

export interface BegunRow {
  key: string;
  draft: SheetDraft;
}

export const isFresh = (draft: SheetDraft): boolean =>
  JSON.stringify({ ...emptyDraft(), ...draft }) === JSON.stringify(emptyDraft());

export const emptyRow = (): BegunRow => ({ key: crypto.randomUUID(), draft: emptyDraft() });

/** The one begun last, so that a look at another tab or page costs no words; without any an empty one. */
export function nextRow(): BegunRow {
  const last = begunRows.list().at(-1);
  return last ? { key: last[0], draft: last[1] } : emptyRow();
}

export const keepRow = ({ key, draft }: BegunRow): void =>
  begunRows.keep(key, isFresh(draft) ? undefined : draft);
