/*
 * Fills a sample company with call lists, outcomes and unowned leads, all dated relative to the
 * present day. For each listed lead, call writes the next step, the call state and the activity,
 * and enter then puts it on a list where needed. Leads without a known owner and those of the
 * beginner are passed over.
 */
import { addDays } from '@/core/format/calendarUnits';
import { dateToUtcIso, utcToday } from '@/core/rules/callDays';
import { LeadCallAssignmentType, LeadCallStatus, needsFollowUpDate } from '@/core/rules/leadCall';
import type { SampleWorld } from '../../shared/sample/SampleWorld';
import { FAMILY, GIVEN } from '../../shared/sample/people';
import { fullNameOf } from '../../shared/fullNameOf';
import type { LeadRow } from '../records';
import { dateNumber, NEVER_CALLED } from './CallPlan';

const { New, Interested, NotInterested, NotPicked, Busy, CallBack } = LeadCallStatus;
const { Allocated, ActionDue } = LeadCallAssignmentType;

/**
 * A status without an entry here, such as New, counts as not called yet. NotPicked has an empty
 * note, but it does have an entry and so leaves an activity.
 */
const NOTES: Partial<Record<LeadCallStatus, [action: string, notes: string[]]>> = {
  [Interested]: [
    'Call: Marked Interested',
    ['Wants our fee for monthly accounts.', 'Asked for a visit next week.'],
  ],
  [CallBack]: ['Call: Marked Call Back', ['In a meeting, asked to be called in the afternoon.']],
  [NotInterested]: ['Call: Marked Not Interested', ['Has an auditor in the family.']],
  [NotPicked]: ['Call: Not Picked', ['']],
  [Busy]: ['Call: Marked Busy', ['Driving, call again later.']],
};

const NOTHING_NEXT = { nextAction: '', nextActionDate: null };

const TRADES = ['Caterers', 'Opticals', 'Bakery', 'Tours', 'Interiors', 'Dental Clinic', 'Fitness', 'Studio'];

/** Call lists of today and yesterday, and leads that nobody has called yet. */
export function addCallsSample({ tables, companyId, users, random }: SampleWorld) {
  const today = utcToday();
  const tags = tables.leadTags.of(companyId);
  const leads = tables.leads.of(companyId);

  function call(lead: LeadRow, callStatus: LeadCallStatus, day: string, nextDay: string) {
    const next = needsFollowUpDate(callStatus)
      ? { nextAction: 'Follow up on the discussion', nextActionDate: `${nextDay}T00:00:00` }
      : NOTHING_NEXT;
    // Written for each status, so a lead without a follow-up loses any next step it had.
    tables.leads.update(lead.id, next);
    const [action, notes] = NOTES[callStatus] ?? [];
    if (!action || !notes) {
      tables.callStates.add({ id: lead.id, companyId, ...NEVER_CALLED });
      return;
    }
    const user = users.find(({ id }) => id === lead.ownerUserId) ?? users[0]!;
    const strikes = callStatus === NotPicked ? random.int(1, 3) : random.int(0, 1);
    const startOfDay = Date.parse(dateToUtcIso(day));
    // Minutes of the day that have passed, at most twelve hours, so that no call lies in the
    // future. At 09:30 UTC this is 570 for today and 720 for yesterday.
    const minutes = Math.min(Date.now() - startOfDay, 12 * 3_600_000) / 60_000;
    const calledDate = new Date(startOfDay + random.int(0, Math.floor(minutes)) * 60_000).toISOString();
    tables.callStates.add({
      id: lead.id,
      companyId,
      callStatus,
      notPickedCount: strikes,
      cooldownUntil: callStatus === NotPicked ? dateToUtcIso(addDays(day, 1)) : null,
      calledDate,
    });
    tables.leadActivities.add({
      companyId,
      leadId: lead.id,
      userId: user.id,
      activityDate: `${day}T00:00:00`,
      action,
      note: random.pick(notes),
      ...next,
      leadStatusId: lead.statusId,
      createdBy: fullNameOf(user),
      createdDate: calledDate,
    });
  }
  const enter = (lead: LeadRow, day: string, type: LeadCallAssignmentType) =>
    tables.callEntries.add({
      companyId,
      leadId: lead.id,
      userId: lead.ownerUserId ?? 0,
      date: dateNumber(day),
      type,
    });

  // Somebody begins the day with an empty list.
  const beginner = users.find(({ role }) => role === 'User');
  // Their planned dates are cleared too, because a lead that falls due would come onto the list by
  // itself.
  for (const { id, ownerUserId } of leads)
    if (ownerUserId === beginner?.id) tables.leads.update(id, NOTHING_NEXT);
  // A large firm's first caller has them all on one list.
  const isLarge = leads.length > 1000;
  const listed = isLarge ? leads : leads.slice(0, 150);
  for (const [i, lead] of listed.entries()) {
    if (isLarge) tables.leads.update(lead.id, { ownerUserId: users[0]!.id });
    const owner = users.find(({ id }) => id === lead.ownerUserId);
    if (!owner || owner === beginner) continue;
    const status = random.pick([New, New, New, NotPicked, Busy, Interested, CallBack, NotInterested]);
    // In a smaller firm every third lead (0, 3, 6 and so on) belongs to yesterday's list.
    const isOld = !isLarge && i % 3 === 0;
    const day = isOld ? addDays(today, -1) : today;
    const isFollowUp = needsFollowUpDate(status);
    // Follow-ups are dated yesterday even when they are not on yesterday's list, so that a next
    // day of today was agreed before today.
    call(lead, status, isOld || isFollowUp ? addDays(today, -1) : day, addDays(today, random.int(-1, 5)));
    // What was agreed for today comes onto the list by itself.
    if (isOld) enter(lead, day, isFollowUp ? ActionDue : Allocated);
    else if (!isFollowUp || isLarge) enter(lead, today, isFollowUp ? ActionDue : Allocated);
  }

  // The factor 7919 shares no divisor with 89,999, so the last five digits differ for all 160
  // leads. For i = 1 in company 1 the number is +91 93111 17919.
  for (let i = 0; i < 160; i += 1) {
    const family = random.pick(FAMILY);
    tables.leads.add({
      companyId,
      name: `${family} ${random.pick(TRADES)}`,
      contactPerson: random.chance(0.7) ? `${random.pick(GIVEN)} ${family}` : '',
      mobile: `+91 93${companyId % 10}${10 + (i % 90)} ${10_000 + ((i * 7919) % 89_999)}`,
      email: '',
      website: '',
      purpose: '',
      address: '',
      language: random.pick(['Tamil', 'Hindi', 'English', 'Telugu', '']),
      countryId: 1,
      stateId: random.pick([33, 29, 32, 36]),
      ownerUserId: null,
      statusId: 0,
      clientId: null,
      ...NOTHING_NEXT,
      lastUpdatedDate: new Date().toISOString(),
      tagIds: random.chance(0.4) ? [random.pick(tags).id] : [],
    });
  }
}
