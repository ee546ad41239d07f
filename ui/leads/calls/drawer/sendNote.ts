import { isAxiosError } from 'axios';
import { mapOfUser } from '@/core/session/mapOfUser';
import type { LeadActivity } from '@/core/types/lead';
import { addLeadCallNote, getLeadCallActivities } from '../leadCallService';

/** Notes whose sending had no answer: they may have arrived all the same. */
const unanswered = mapOfUser<number, { note: string; since: string }>();

/** Sends a note once, however often the connection fails on the way back. */
export async function sendNote(leadId: number, note: string): Promise<LeadActivity | undefined> {
  const earlier = unanswered.get(leadId);
  if (earlier?.note === note) {
    const activities = await getLeadCallActivities(leadId);
    const arrived = activities.find((one) => one.note === note && one.activityDate >= earlier.since);
    unanswered.delete(leadId);
    if (arrived) return arrived;
  }
  const since = new Date(Date.now() - 60_000).toISOString();
  try {
    return await addLeadCallNote(leadId, note);
  } catch (failure) {
    if (!isAxiosError(failure) || !failure.response) unanswered.set(leadId, { note, since });
    throw failure;
  }
}
