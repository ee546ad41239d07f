import { emptyDraft, type SheetDraft } from '@/tasks/sheet/list/rowStates';

/** The row after its task was created: fresh, but for what was typed since the task was sent. */
export function nextDraft(now: SheetDraft, sent: SheetDraft): SheetDraft {
  const typedSince = Object.entries(now).filter(
    ([field, value]) => value !== sent[field as keyof SheetDraft],
  );
  const next: SheetDraft = { ...emptyDraft(), ...Object.fromEntries(typedSince) };
  return { ...next, titleTouched: now.titleTouched && now.title !== sent.title };
}
