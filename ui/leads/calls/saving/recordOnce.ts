import { toInstant } from '@/core/format/dates';
import { sendOnce } from '@/core/http/createOnce';
import { findSent } from '@/core/http/findSent';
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
import { announceRow } from '../savedRows';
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

const NOTE: CallAction = 'Call: Note';
const historyOf = (leadId: number) => `LeadCalls/${leadId}/activity`;

const listedRow = async (leadId: number) =>
  (await getCallDashboard(utcToday())).find((row) => row.leadId === leadId);

/** The row with what has arrived; a lead that isn't on the user's own list is known only so far. */
const rowWith = async (
  row: LeadCallRow,
  { action, note, activityDate }: LeadActivity,
  change: Partial<LeadCallRow>,
): Promise<LeadCallRow> =>
  (await listedRow(row.leadId)) ?? {
    ...row,
    ...change,
    lastAction: action,
    lastNote: note,
    lastNoteDate: activityDate,
  };

interface Recording<R> {
  entered: Partial<LeadActivity> & { action: CallAction };
  send: () => Promise<R>;
  answer: (arrived: LeadActivity) => Promise<R>;
}

/** Looks for what was recorded of the lead since its row was read. */
const recordOnce = <R>(
  { leadId, lastNoteDate }: Pick<LeadCallRow, 'leadId' | 'lastNoteDate'>,
  recording: Recording<R>,
): Promise<R> =>
  sendOnce({
    ...recording,
    list: historyOf(leadId),
    find: async (sent, entered) => {
      // A strike may bring a note with it.
      if ((entered.action === NOTE) !== (recording.entered.action === NOTE)) return null;
      const since = (await getLeadCallActivities(leadId)).filter(
        ({ activityDate }) => timeOf(activityDate) > timeOf(lastNoteDate),
      );
      const arrived = findSent(since, { ...entered, createdBy: getUserShownName() }, sent);
      const listed = arrived && (await listedRow(leadId));
      if (listed) announceRow(listed);
      return arrived;
    },
  });

export function recordOutcome(row: LeadCallRow, update: CallStatusUpdate): Promise<LeadCallRow | undefined> {
  const { callStatus, activityDate: _day, ...activity } = update;
  const { note } = activity;
  const isStrike = callStatus === LeadCallStatus.NotPicked;
  return recordOnce(row, {
    // One call is one strike, though more was written meanwhile.
    entered: { action: outcomeActions[callStatus], ...(!isStrike && activity) },
    send: () => updateLeadCallStatus(row.leadId, update),
    answer: async (arrived) => {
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
  return recordOnce(row, {
    entered: { action: 'Call: Activity', ...activity },
    send: () => addLeadCallActivity(row.leadId, input),
    answer: (arrived) => rowWith(row, arrived, { nextActionDate: input.nextActionDate }),
  });
}

export const recordNote = (leadId: number, note: string): Promise<LeadActivity | undefined> =>
  recordOnce(
    { leadId },
    {
      entered: { action: NOTE, note },
      send: async () => {
        const added = await addLeadCallNote(leadId, note);
        noteRecords(historyOf(leadId), added && [added]);
        return added;
      },
      answer: async (arrived) => arrived,
    },
  );
