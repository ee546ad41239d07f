/*
 * Fills a sample company with leads, tags and a first activity for some of them, then adds the
 * calls sample. Days are counted from the present moment, so there are overdue and coming steps
 * whenever it runs. A lead and its activity share the same next step and the same day of last
 * contact, so the two never contradict each other. The sales stages and the users must be there
 * first, because leads refer to them.
 */
import { DAY_MS } from '@/core/format/calendarUnits';
import { dayOf } from '../http/days';
import { FAMILY } from '../shared/sample/people';
import type { SampleWorld } from '../shared/sample/SampleWorld';
import { fullNameOf } from '../shared/fullNameOf';
import { addCallsSample } from './calls/sample';

/**
 * Pairs of name and colour.
 */
const TAGS: [string, string][] = [
  ['GST', '#0d6efd'],
  ['Audit', '#6610f2'],
  ['Referral', '#198754'],
  ['Price sensitive', '#dc3545'],
  ['Startup', '#fd7e14'],
];
const TRADES = ['Traders', 'Textiles', 'Foods', 'Engineering', 'Medicals', 'Exports', 'Builders', 'Software'];
const PURPOSES = [
  'GST registration',
  'Monthly accounts',
  'Tax audit',
  'Company incorporation',
  'TDS returns',
];
const NEXT = [
  'Call back',
  'Send the proposal',
  'Meet at their office',
  'Collect the papers',
  'Agree on the fee',
];
/**
 * The empty entry gives some activities no note.
 */
const NOTES = [
  'Asked for our fee, will think about it.',
  'Wants to change the accountant from April.',
  'Spoke to the manager; the owner decides next week.',
  '',
];
const LANGUAGES = ['Tamil', 'English', 'Hindi', 'Malayalam', ''];

/** Odd cases that every screen has to bear. */
const SPECIAL = [
  { name: 'ஸ்ரீ காமாட்சி ஜுவல்லர்ஸ் அண்ட் சன்ஸ், காஞ்சிபுரம்', mobile: '+91 90000-55501' },
  { name: '=SUM(A1) & <b>Sons</b>', mobile: '   ' },
  { name: 'Lead without owner, stage or number', mobile: '', ownerUserId: null, statusId: 0 },
  { name: 'Left to a colleague who is gone', ownerUserId: 999_999 },
];

/** As many leads as the firm has tasks. Called after the sales stages are there. */
export function addLeadsSample(world: SampleWorld) {
  const { tables, companyId, users, random } = world;
  const statuses = tables.crmStatuses.of(companyId);
  const tags = TAGS.map(([name, colorCode]) => tables.leadTags.add({ companyId, name, colorCode }));
  const now = Date.now();
  // Moves a number of days from now, with negative ones in the past, and sets the time to
  // midnight.
  const dayAt = (days: number) => `${dayOf(new Date(now + days * DAY_MS))}T00:00:00`;

  // At least 40, so a firm with few tasks still gets a filled list and all the special cases.
  const count = Math.max(40, tables.tasks.countOf(companyId));
  for (let i = 0; i < count; i += 1) {
    const owner = random.pick(users);
    const family = random.pick(FAMILY);
    const status = random.pick(statuses);
    // Days since the last contact. It dates both the lead's last update and the activity.
    const touched = random.int(0, 60);
    const hasNext = random.chance(0.8);
    const next = {
      nextAction: hasNext ? random.pick(NEXT) : '',
      nextActionDate: hasNext ? dayAt(random.int(-6, 14)) : null,
    };
    // The mobile number is built from company and index, so it differs between leads: company 1
    // and index 5 give +919011000005. SPECIAL comes last in order to override the drawn values of
    // the first leads; from index 4 on it has no entry and changes nothing.
    const lead = tables.leads.add({
      companyId,
      name: `${family} ${random.pick(TRADES)}`,
      contactPerson: `${random.pick(['Uma', 'Ravi', 'Joseph', 'Meena', 'Salim'])} ${family}`,
      mobile: `+9190${String(10_000_000 + companyId * 1_000_000 + i)}`,
      email: `office${i + 1}@lead.example`,
      website: '',
      purpose: random.pick(PURPOSES),
      address: '',
      language: random.pick(LANGUAGES),
      countryId: 1,
      stateId: random.int(1, 5),
      ownerUserId: owner.id,
      statusId: status?.id ?? 0,
      clientId: null,
      ...next,
      lastUpdatedDate: new Date(now - touched * DAY_MS).toISOString(),
      tagIds: random.chance(0.45) ? [random.pick(tags).id] : [],
      ...SPECIAL[i],
    });
    // About four in ten leads stay without an activity.
    if (!random.chance(0.6)) continue;
    // The stage is taken from the stored lead, so the special lead with stage 0 gets an activity
    // with 0 as well. The recorder is the drawn owner, even where SPECIAL gave the lead none.
    tables.leadActivities.add({
      companyId,
      leadId: lead.id,
      userId: owner.id,
      activityDate: dayAt(-touched),
      action: random.pick(['Call', 'Visit', 'WhatsApp']),
      note: random.pick(NOTES),
      ...next,
      leadStatusId: lead.statusId,
      createdBy: fullNameOf(owner),
      createdDate: new Date(now - touched * DAY_MS).toISOString(),
    });
  }
  // Comes last, when the company's leads are in the tables.
  addCallsSample(world);
}
