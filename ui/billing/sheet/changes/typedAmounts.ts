import { onLoginChange } from '@/core/session/loginStore';
import { mapOfUser } from '@/core/session/mapOfUser';
import { watchedValue } from '@/core/state/watchedValue';
import type { BillingDraft } from './checkAmounts';
import type { SaveOutcome } from './saveRow';

type Drafts = ReadonlyMap<number, BillingDraft>;

/** By task, what is typed in the rows and not stored: it outlasts the sheet and the window. */
const amounts = mapOfUser<number, BillingDraft>('amounts', (one, other) => ({ ...one, ...other }));
/** Rows on their way to the server, though their sheet was left meanwhile. */
const sending = new Set<number>();
const shown = watchedValue(() => ({
  drafts: new Map(amounts()) as Drafts,
  saving: new Set(sending) as ReadonlySet<number>,
}));
const show = shown.refresh;
onLoginChange(show);

export const typedAmounts = shown.get;
export const useTypedAmounts = shown.useValue;

/** `fee` is the one that the row showed. */
export function typeAmounts(taskId: number, typed: BillingDraft, fee: number | undefined): void {
  const old = amounts().get(taskId);
  const overFee = old?.fee === undefined ? fee : old.overFee;
  amounts().set(taskId, { ...old, ...typed, overFee });
  show();
}

export function discardAmounts(taskId: number): void {
  amounts().delete(taskId);
  show();
}

/** What was typed while `sent` was being stored. */
function typedSince(sent: BillingDraft, now: BillingDraft): BillingDraft | undefined {
  const { fee, received } = now;
  const since = { ...(fee !== sent.fee && { fee }), ...(received !== sent.received && { received }) };
  return Object.keys(since).length > 0 ? since : undefined;
}

/** Sends what is typed for a task; it stays until it is stored. */
export async function sendAmounts(
  taskId: number,
  save: (sent: BillingDraft) => Promise<SaveOutcome>,
): Promise<boolean> {
  // Somebody else may have signed in by the time the answer comes.
  const mine = amounts();
  const sent = mine.get(taskId);
  if (!sent) return false;
  sending.add(taskId);
  show();
  try {
    const outcome = await save(sent);
    const now = mine.get(taskId);
    const left = now && outcome === 'saved' ? typedSince(sent, now) : now;
    if (!left) mine.delete(taskId);
    // The user was told to look, and may save it over what is there now.
    else if (outcome !== 'kept') mine.set(taskId, { ...left, overFee: undefined });
    return outcome === 'saved';
  } finally {
    sending.delete(taskId);
    show();
  }
}
