import { mapOfUser } from '@/core/session/mapOfUser';
import { emptyDraft, type SheetDraft } from '@/tasks/sheet/list/rowStates';

const begun = mapOfUser<'row', SheetDraft>('rows');

/** The new task that was begun last, so that a look at another tab or page costs no words. */
export const begunDraft = (): SheetDraft | undefined => begun.get('row');

export function keepDraft(draft: SheetDraft): void {
  if (JSON.stringify({ ...emptyDraft(), ...draft }) === JSON.stringify(emptyDraft())) begun.delete('row');
  else begun.set('row', draft);
}
