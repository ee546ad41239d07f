import { toInstant } from '@/core/format/dates';
import { sendOnce } from '@/core/http/createOnce';
import type { LeadActivity } from '@/core/types/lead';
import { utcToday } from '@/core/rules/callDays';
import {
  LeadCallStatus,
  type CallStatusUpdate,
  type LeadCallActivityInput,
  type LeadCallRow,
} from '@/core/rules/leadCall';
import {
  addLeadCallActivity,
  addLeadCallNote,
  getCallDashboard,
  getLeadCallActivities,
  updateLeadCallStatus,
} from '../leadCallService';
import type { CallAction } from '@/core/rules/callAction';

// A strike, an outcome or a note counts each time it arrives: one whose answer got lost is looked for first.

/** How the server names an outcome in the history. */
const outcomeActions: Record<LeadCallStatus, CallAction> = {
  0: 'Call: Reset To New',
  1: 'Call: Marked Interested',
  2: 'Call: Marked Not Interested',
  3: 'Call: Not Picked',
  4: 'Call: Marked Busy',
  5: 'Call: Marked Call Back',
};

const timeOf = (text: string | null | undefined) => toInstant(text)?.getTime() ?? 0;

/** What was recorded of the lead since the row was read. */
async function findSince(
  row: LeadCallRow,
  action: CallAction,
  note?: string,
): Promise<LeadActivity | undefined> {
  const isSent = (one: LeadActivity) =>
    one.action === action &&
    (note === undefined || one.note === note) &&
    timeOf(one.activityDate) > timeOf(row.lastNoteDate);
  return (await getLeadCallActivities(row.leadId)).find(isSent);
}

/** The row with what has arrived; a lead that isn't on the user's own list is known only so far. */
async function rowWith(
  row: LeadCallRow,
  { action, note, activityDate }: LeadActivity,
  change: Partial<LeadCallRow>,
): Promise<LeadCallRow> {
  const listed = (await getCallDashboard(utcToday())).find(({ leadId }) => leadId === row.leadId);
  return listed ?? { ...row, ...change, lastAction: action, lastNote: note, lastNoteDate: activityDate };
}

export function recordOutcome(row: LeadCallRow, update: CallStatusUpdate): Promise<LeadCallRow | undefined> {
  const { callStatus, note } = update;
  const isStrike = callStatus === LeadCallStatus.NotPicked;
  return sendOnce(
    `outcome ${row.leadId} ${isStrike ? 'strike' : JSON.stringify(update)}`,
    () => updateLeadCallStatus(row.leadId, update),
    async () => {
      const arrived = await findSince(row, outcomeActions[callStatus], isStrike ? undefined : note);
      if (!arrived) return null;
      // One call is one strike, though more was written meanwhile.
      const added =
        isStrike && note && arrived.note !== note ? await recordNote(row.leadId, note) : undefined;
      const notPickedCount = row.notPickedCount + Number(isStrike);
      return rowWith(row, added ?? arrived, { callStatus, notPickedCount });
    },
  );
}

export const recordActivity = (
  row: LeadCallRow,
  input: LeadCallActivityInput,
): Promise<LeadCallRow | undefined> =>
  sendOnce(
    `activity ${row.leadId} ${JSON.stringify(input)}`,
    () => addLeadCallActivity(row.leadId, input),
    async () => {
      const arrived = await findSince(row, 'Call: Activity', input.note ?? '');
      return arrived ? rowWith(row, arrived, { nextActionDate: input.nextActionDate }) : null;
    },
  );

export const recordNote = (leadId: number, note: string): Promise<LeadActivity | undefined> =>
  sendOnce(
    `note ${leadId} ${note}`,
    () => addLeadCallNote(leadId, note),
    async (since) => {
      const isSent = (one: LeadActivity) => one.note === note && timeOf(one.activityDate) >= since;
      return (await getLeadCallActivities(leadId)).find(isSent) ?? null;
    },
  );
