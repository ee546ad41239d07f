import { mapOfUser } from '@/core/session/mapOfUser';
import { emptyDraft, type SheetDraft } from '@/tasks/sheet/list/rowStates';

const begun = mapOfUser<'row', SheetDraft>('rows');
/** Sent and refused while the next task was being typed: they wait until the row is free. */
const refused = mapOfUser<'rows', SheetDraft[]>('refusedRows');

/** The new task that was begun last, so that a look at another tab or page costs no words. */
export const begunDraft = (): SheetDraft | undefined => begun.get('row');

export const isFresh = (draft: SheetDraft): boolean =>
  JSON.stringify({ ...emptyDraft(), ...draft }) === JSON.stringify(emptyDraft());

export function keepDraft(draft: SheetDraft): void {
  if (isFresh(draft)) begun.delete('row');
  else begun.set('row', draft);
}

export function keepRefused(draft: SheetDraft): void {
  refused.set('rows', [...(refused.get('rows') ?? []), draft]);
}

/** The first refused task, begun again from now on. */
export function takeRefused(): SheetDraft | undefined {
  const [first, ...others] = refused.get('rows') ?? [];
  if (others.length > 0) refused.set('rows', others);
  else refused.delete('rows');
  if (first) keepDraft(first);
  return first;
}
