import { toInstant } from '@/core/format/dates';
import { sendOnce } from '@/core/http/createOnce';
import { findSent, type Sent } from '@/core/http/findSent';
import { getUserShownName } from '@/core/session/loginStore';
import { noteRecords } from '@/core/http/seenRecords';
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

const historyOf = (leadId: number) => `LeadCalls/${leadId}/activity`;

/** What was recorded of the lead since the row was read. */
async function findSince(row: LeadCallRow, entered: Partial<LeadActivity>, sent: Sent) {
  const since = (await getLeadCallActivities(row.leadId)).filter(
    (one) => timeOf(one.activityDate) > timeOf(row.lastNoteDate),
  );
  return findSent(since, { ...entered, createdBy: getUserShownName() }, sent);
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
  const { callStatus, activityDate: _day, ...activity } = update;
  const { note } = activity;
  const isStrike = callStatus === LeadCallStatus.NotPicked;
  // One call is one strike, though more was written meanwhile.
  const entered = { action: outcomeActions[callStatus], ...(!isStrike && activity) };
  return sendOnce({
    entered,
    list: historyOf(row.leadId),
    send: () => updateLeadCallStatus(row.leadId, update),
    find: async (sent) => {
      const arrived = await findSince(row, entered, sent);
      if (!arrived) return null;
      const added =
        isStrike && note && arrived.note !== note ? await recordNote(row.leadId, note) : undefined;
      const notPickedCount = row.notPickedCount + Number(isStrike);
      return rowWith(row, added ?? arrived, { callStatus, notPickedCount });
    },
  });
}

export function recordActivity(
  row: LeadCallRow,
  input: LeadCallActivityInput,
): Promise<LeadCallRow | undefined> {
  const { activityDate: _day, ...activity } = input;
  const entered = { action: 'Call: Activity', ...activity };
  return sendOnce({
    entered,
    list: historyOf(row.leadId),
    send: () => addLeadCallActivity(row.leadId, input),
    find: async (sent) => {
      const arrived = await findSince(row, entered, sent);
      if (!arrived) return null;
      return rowWith(row, arrived, { nextActionDate: input.nextActionDate });
    },
  });
}

export const recordNote = (leadId: number, note: string): Promise<LeadActivity | undefined> =>
  sendOnce({
    entered: note,
    list: historyOf(leadId),
    send: async () => {
      const added = await addLeadCallNote(leadId, note);
      noteRecords(historyOf(leadId), added && [added]);
      return added;
    },
    find: async (sent) =>
      findSent(await getLeadCallActivities(leadId), { note, createdBy: getUserShownName() }, sent),
  });
