import type { LeadActivityRow, LeadRow } from '../records';

const dayOf = (date: string | null | undefined) => date?.slice(0, 10) ?? '';
const isCall = ({ action }: LeadActivityRow) => action.startsWith('Call: ');

/** Forms begin with the date from before: left standing it plans nothing. */
const plansNext = (activity: LeadActivityRow) =>
  !!activity.nextActionDate &&
  (isCall(activity) || dayOf(activity.nextActionDate) >= dayOf(activity.createdDate));

/** Who isn't reached is still owed the call, and a greeting goes to everybody at once. */
const settles = (activity: LeadActivityRow, agreed: string) =>
  isCall(activity)
    ? activity.action === 'Call: Marked Not Interested'
    : activity.action !== 'WhatsApp' && dayOf(activity.activityDate) >= agreed;

/** The day agreed with the lead: that of its next action, wherever it was typed, until it is settled. */
export function agreedDay(
  { nextActionDate, statusId }: LeadRow,
  activities: readonly LeadActivityRow[],
  isClosed: boolean,
): string | undefined {
  const agreed = dayOf(nextActionDate);
  const last = activities.findLast((activity) => plansNext(activity) || settles(activity, agreed));
  if (last && !plansNext(last)) return undefined;
  // Whoever was won or lost is called only if that was agreed then or later.
  const stageThen = last?.leadStatusId || last?.stageId;
  return isClosed && stageThen !== statusId ? undefined : agreed || undefined;
}
