/*
 * Checks the order of the calls and the place in it, without a page. A queue is a list of lead ids
 * with at, the index of the lead that stands there. The functions return the queue to go on with,
 * so a test has to keep the result and pass it to the next step.
 */
import { expect, it } from 'vitest';
import { LeadCallStatus, type LeadCallRow } from '@/core/rules/leadCall';
import { afterOutcome, makeQueue, step, withoutLead } from './callQueue';

const { Busy, CallBack, Interested, NotInterested, NotPicked } = LeadCallStatus;

const row = (leadId: number, fields: Partial<LeadCallRow> = {}): LeadCallRow => ({
  leadId,
  companyName: '',
  tags: [],
  callStatus: 0,
  notPickedCount: 0,
  isActionDue: false,
  ...fields,
});

/**
 * Leads 3 and 4 are both due, 4 earlier, so they have to change places. Left out without a filter
 * are 5 with nothing due, 6 resting until 2999, 7 who declined although marked as due, and 8 whose
 * status is closed.
 */
const rows = [
  row(1, { callStatus: NotPicked, notPickedCount: 2 }),
  row(2),
  row(3, { callStatus: Interested, isActionDue: true, nextActionDate: '2026-12-20' }),
  row(4, { callStatus: Interested, isActionDue: true, nextActionDate: '2026-12-18' }),
  row(5, { callStatus: Interested }),
  row(6, { callStatus: NotPicked, cooldownUntil: '2999-01-01T00:00:00Z' }),
  row(7, { callStatus: NotInterested, isActionDue: true }),
  row(8, { statusName: 'Closed won' }),
];

it('offers what was agreed first, then new leads, then those called in vain, and none that rests', () => {
  expect(makeQueue(rows).ids).toEqual([4, 3, 2, 1]);
  // Asked for by its tile, lead 5 comes in too, behind those that are due.
  expect(makeQueue(rows, 'interested').ids).toEqual([4, 3, 5]);
  // The third argument is the id of the lead to stand at. Lead 2 is third in 4, 3, 2, 1, which is
  // index 2.
  expect(makeQueue(rows, undefined, 2).at).toBe(2);
});

it('has the next lead stand there after each outcome until nobody is left to call today', () => {
  let queue = makeQueue(rows);
  const shown = () => queue.ids[queue.at];
  // Records an outcome for the lead that stands there and keeps the new queue. The 0 only
  // satisfies the types for when nobody does.
  const record = (callStatus: LeadCallStatus, fields?: Partial<LeadCallRow>) =>
    (queue = afterOutcome(queue, shown() ?? 0, row(shown() ?? 0, { callStatus, ...fields })));
  record(NotPicked);
  expect(shown()).toBe(3);
  // Back to correct the last one: afterwards the work goes on where it was.
  queue = step(queue, -1);
  expect(shown()).toBe(4);
  record(Interested);
  expect(shown()).toBe(3);
  // Who was busy or asked for a call later today is called once more at the end.
  record(Busy);
  expect(shown()).toBe(2);
  record(CallBack, { isActionDue: true });
  expect(shown()).toBe(1);
  // Leads 3 and 2 were put behind 1, so they come up again now, in that order.
  record(NotPicked);
  expect(shown()).toBe(3);
  // Not picked up, lead 3 isn't put at the end again: after this only 2 remains.
  record(NotPicked);
  expect(shown()).toBe(2);
  // The last one stays, too.
  record(Busy);
  expect(shown()).toBe(2);
  record(Interested);
  expect(shown()).toBeUndefined();
  // A step back from the first lead stays on it.
  expect(step(makeQueue(rows), -1).at).toBe(0);
});

it('goes on with the next lead when the one that stands there was deleted elsewhere', () => {
  // From 4, 3, 2, 1 the step leads to 3 at index 1. With 3 gone the index stays and now points at
  // 2.
  const queue = withoutLead(step(makeQueue(rows), 1), 3);
  expect([queue.ids, queue.ids[queue.at]]).toEqual([[4, 2, 1], 2]);
  // Taking out the only lead leaves an empty queue at 0, not a negative index.
  expect(withoutLead(makeQueue([row(2)]), 2)).toMatchObject({ ids: [], at: 0 });
});
