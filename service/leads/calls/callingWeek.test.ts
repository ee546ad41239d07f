/*
 * Runs the service through ten working days on a faked clock and compares it with a small model of
 * its own. The model, `owed`, notes who must call which lead from which day, and each outcome sent
 * to the service is applied to it as well. Every morning the lists have to match the model. Every
 * evening the team's figures have to match what was counted, for that day and for all the days
 * before.
 */
import { afterEach, expect, it, vi } from 'vitest';
import writeWorkbook from 'write-excel-file/node';
import { addDays } from '@/core/format/calendarUnits';
import { dateToUtcIso } from '@/core/rules/callDays';
import { LeadCallStatus, type LeadCallRow, type TeamCallSummary } from '@/core/rules/leadCall';
import { startForTest } from '../../startForTest';

// Runs after a failure too, so the faked date doesn't leak into other tests.
afterEach(() => void vi.useRealTimers());

const { New, Interested, NotInterested, NotPicked, Busy, CallBack } = LeadCallStatus;
const password = 'Welcome2025';
const MONDAY = '2027-01-04';

/** What comes of a caller's first calls of a day, and in how many days a next one is agreed. */
const OUTCOMES: [status: LeadCallStatus, inDays?: number][] = [
  [NotPicked],
  [Interested, 1],
  [Busy],
  [NotInterested],
  [CallBack, 0],
  [Interested, 3],
  [NotPicked],
  [CallBack, 2],
  [NotPicked],
];

it('brings a calling team through two weeks: each lead stays with its caller until it is reached, and the figures agree', async () => {
  const { ask, signIn } = await startForTest();
  // Only the date stands still; real timers go on, so that requests which wait on them can finish.
  vi.useFakeTimers({ toFake: ['Date'] });
  const at = (day: string, time = '04:30') => vi.setSystemTime(`${day}T${time}:00Z`);
  at(MONDAY);
  const firm = { userName: 'owner', email: 'o@firm.example', companyName: 'New', password };
  await ask('POST', 'user/register', { ...firm, confirmPassword: password });
  const as = async (userName: string) => {
    const { token, userId } = await signIn(userName);
    const call = async <T>(method: string, path: string, body?: unknown) =>
      (await ask<T>(method, path, body, token)).body;
    return { call, userId };
  };
  let manager = await as('owner');
  for (const userName of ['asha', 'binu'])
    await manager.call('POST', 'user', { userName, password, role: 'User', hasAccount: true });

  // The numbers run from 9840010000 to 9840010089, so no two leads share one.
  const rows = Array.from({ length: 90 }, (_, i) => [`Lead ${i}`, `98400${10_000 + i}`]);
  const bytes = await writeWorkbook([['Name *', 'Mobile *'], ...rows]).toBuffer();
  const form = new FormData();
  form.append('file', new Blob([new Uint8Array(bytes)]), 'leads.xlsx');
  await manager.call('POST', 'fileupload/leads', form);
  const choice = { stateIds: [], leadStatusIds: [], tagIds: [], callStatuses: [] };
  // Nobody owns the imported leads yet, and empty filters leave out none of them.
  expect(await manager.call('POST', 'LeadCalls/assign/preview', choice)).toEqual({ available: 90 });
  const { userId: assigneeUserId } = await as('asha');
  await manager.call('POST', 'LeadCalls/assign', { ...choice, assigneeUserId, count: 20, date: MONDAY });

  /** From which day on each lead is owed a call, and by whom. */
  const owed = new Map<number, { caller: string; from: string; strikes: number }>();
  const tuesday = addDays(MONDAY, 1);
  const { userId: binuId } = await as('binu');
  const forTuesday = { ...choice, assigneeUserId: binuId, count: 5, date: tuesday };
  await manager.call('POST', 'LeadCalls/assign', forTuesday);
  // The manager reads the list of a coming day to learn which five leads were picked. They enter
  // the model with Tuesday as their first day, so their turning up on Monday would fail the test.
  const chosen = await manager.call<LeadCallRow[]>('GET', `LeadCalls?date=${tuesday}&userId=${binuId}`);
  for (const { leadId } of chosen) owed.set(leadId, { caller: 'binu', from: tuesday, strikes: 0 });
  const stage = await manager.call<{ model: { id: number } }>('POST', 'CrmStatus', { name: 'Lost' });
  const figures = new Map<string, unknown>();
  // Days 5 and 6 are the weekend. What falls due then is still owed on day 7, as the model asks
  // for any day up to the current one.
  for (const inDays of [0, 1, 2, 3, 4, 7, 8, 9, 10, 11]) {
    const day = addDays(MONDAY, inDays);
    at(day);
    manager = await as('owner');
    const done: unknown[] = [];
    for (const caller of ['asha', 'binu']) {
      const { call, userId } = await as(caller);
      const read = () => call<LeadCallRow[]>('GET', `LeadCalls?date=${day}`);
      let list = await read();
      const ids = () => list.map(({ leadId }) => leadId).sort((a, b) => a - b);
      const due = [...owed].filter(([, lead]) => lead.caller === caller && lead.from <= day);
      // Left out on the first day, when the twenty leads assigned to the first caller aren't in
      // the model yet. They join it below, from the list itself.
      if (inDays) expect(ids()).toEqual(due.map(([id]) => id).sort((a, b) => a - b));
      // Happens on days 0, 4 and 8. The answer is the full list, so it can replace the one read
      // before.
      if (caller === 'binu' && inDays % 4 === 0)
        list = await call<LeadCallRow[]>('POST', 'LeadCalls/allocate', { count: 15 });
      for (const { leadId } of list)
        if (!owed.has(leadId)) owed.set(leadId, { caller, from: day, strikes: 0 });
      // A lead that is resting or agreed for later must not be on the list, not even among those
      // just allocated.
      expect(list.filter(({ leadId }) => owed.get(leadId)!.from > day)).toEqual([]);

      // What was agreed stands first.
      const marks = list.map(({ isActionDue }) => isActionDue);
      expect(marks).toEqual([...marks].sort((a, b) => Number(b) - Number(a)));
      // The first nine leads get the outcomes in their order; a shorter list uses just the first
      // of them.
      const called = list.slice(0, OUTCOMES.length);
      for (const [i, { leadId }] of called.entries()) {
        const [callStatus, days] = OUTCOMES[i]!;
        const lead = owed.get(leadId)!;
        const nextActionDate = days === undefined ? undefined : dateToUtcIso(addDays(day, days));
        await call('PUT', `LeadCalls/${leadId}/status`, { callStatus, nextActionDate });
        if (callStatus === NotInterested) owed.delete(leadId);
        // The first and second call in vain put the lead off by one day, the third by seven. Busy
        // changes nothing in the model: the lead is owed again the next day with its strikes kept.
        if (callStatus === NotPicked) lead.from = addDays(day, ++lead.strikes > 2 ? 7 : 1);
        if (days !== undefined) Object.assign(lead, { from: addDays(day, days), strikes: 0 });
      }
      // The tenth and the eleventh lead, if the list is that long.
      const [slip, given] = list.slice(OUTCOMES.length);
      // A slip taken back: the lead is marked as not interested and at once reset. It stays owed
      // with no strikes, and the day's figures must not count it as not interested.
      for (const callStatus of slip ? [NotInterested, New] : [])
        await call('PUT', `LeadCalls/${slip!.leadId}/status`, { callStatus });
      if (slip) owed.get(slip.leadId)!.strikes = 0;
      if (given) {
        // A new stage without an agreed date takes the lead off the lists to come, so the model
        // drops it.
        await call('PUT', `LeadCalls/${given.leadId}/lead-status`, { statusId: stage.model.id });
        owed.delete(given.leadId);
      }
      const count = (status: LeadCallStatus) => called.filter((_, i) => OUTCOMES[i]![0] === status).length;
      // The slip and the change of stage count as touched, hence up to 9 + 2 = 11 leads, but they
      // add to none of the three outcomes.
      done.push({
        userId,
        assigned: list.length,
        touched: Math.min(list.length, OUTCOMES.length + 2),
        notPicked: count(NotPicked),
        interested: count(Interested),
        notInterested: count(NotInterested),
      });
      // The one that asked for a call later today is waiting for it.
      const later = (await read()).filter(
        ({ isActionDue, leadId }) => isActionDue && leadId === called[4]?.leadId,
      );
      // The fifth outcome agrees on a call for the same day, so that lead has to be on the list
      // again and marked as due. With four leads or fewer nobody got that outcome.
      expect(later).toHaveLength(called.length > 4 ? 1 : 0);
    }
    figures.set(day, done);
    // Seen in the evening, and again whenever somebody looks back.
    for (const [past, wasDone] of figures) {
      // Past days are asked for again after each new one, which shows that later calls and moves
      // don't alter their figures.
      const team = await manager.call<TeamCallSummary[]>('GET', `LeadCalls/team?date=${past}`);
      // The owner has no list and is filtered out. The match checks the named figures and passes
      // over other fields, but the callers have to come in the same order.
      expect(team.filter(({ assigned }) => assigned)).toMatchObject(wasDone as object[]);
    }
  }
}, 60_000);
