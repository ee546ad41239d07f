import type { TFunction } from 'i18next';
import { dateToUtcIso, toUtcInputDate, utcToday } from '@/core/rules/callDays';
import {
  callStatusKeys,
  LeadCallStatus,
  type LeadCallActivityInput,
  type LeadCallRow,
} from '@/core/rules/leadCall';
import { withNewestPlan } from '@/leads/withNewestPlan';
import { getNewestLead } from '../leadCallService';

/** An activity as it was filled in; both days are "YYYY-MM-DD". */
export interface ActivityEntry {
  activityDate: string;
  nextActionDate: string;
  nextAction: string;
  note: string;
  leadStatusId?: number;
}

type Outcome = Exclude<LeadCallStatus, typeof LeadCallStatus.New>;

const isOutcome = (status: LeadCallStatus | undefined): status is Outcome => Boolean(status);

/** What is noted for an outcome when the user writes nothing. */
export const noteTemplateOf = (status: LeadCallStatus | undefined, t: TFunction): string =>
  isOutcome(status) ? t(`leadCalls.quickUpdate.note.${callStatusKeys[status]}`) : '';

/** How the form starts for a call's outcome, or for an activity of any kind. */
export const firstEntry = (
  row: LeadCallRow,
  status: LeadCallStatus | undefined,
  initialNote: string | undefined,
  t: TFunction,
): ActivityEntry => ({
  // The server refuses past days by UTC.
  activityDate: utcToday(),
  note: initialNote?.trim() || noteTemplateOf(status, t),
  nextAction: isOutcome(status)
    ? t(`leadCalls.quickUpdate.nextAction.${callStatusKeys[status]}`)
    : (row.nextAction ?? ''),
  nextActionDate: toUtcInputDate(row.nextActionDate),
  leadStatusId: row.statusId || undefined,
});

/** The entry as it is sent, over what colleagues have changed of the lead since the row was read. */
export async function toActivityInput(
  row: LeadCallRow,
  status: LeadCallStatus | undefined,
  entry: ActivityEntry,
  t: TFunction,
): Promise<LeadCallActivityInput> {
  const newest = (await getNewestLead(row.leadId))?.data;
  const sent = newest ? withNewestPlan(entry, firstEntry(row, status, '', t), row, newest) : entry;
  return {
    activityDate: dateToUtcIso(sent.activityDate),
    nextActionDate: dateToUtcIso(sent.nextActionDate),
    nextAction: sent.nextAction.trim() || undefined,
    note: sent.note.trim() || undefined,
    leadStatusId: sent.leadStatusId,
  };
}
