/*
 * Pins down rules of the register that plain functions carry: what is sent to the server, how many
 * tags fit, how fees add up and which names reviewers get. Nothing is rendered and no server is
 * called; each test feeds small literals to the functions.
 */
import { expect, it } from 'vitest';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { reviewerListOf } from '@/core/sheet/names/taskNames';
import { emptyColumnFilters } from './filters/columnFilters';
import { peopleOnTasks } from './filters/joinPeople';
import { emptyToolbarFilters, toTaskListFilters } from './filters/toolbarFilters';
import { countThatFit } from './rows/countThatFit';
import { getFeeDetails } from './rows/getFeeDetails';

it('asks the server only for what is filtered, and the same for settings that mean the same', () => {
  // Covers three rules at once: text is trimmed, text of spaces alone drops out, and ticked ids
  // keep their order.
  const typed = { ...emptyColumnFilters, titleSearch: '  gst ', clientSearch: '   ', statusIds: [3, 1] };
  expect(toTaskListFilters(typed, { ...emptyToolbarFilters, targetDateTo: '2026-03-31' })).toEqual({
    titleSearch: 'gst',
    statusIds: [3, 1],
    targetDateTo: '2026-03-31',
  });
  // Compared as text because useTaskListPage builds its query key from the JSON of the filters:
  // equal text means the same cached read.
  const before = JSON.stringify(toTaskListFilters(emptyColumnFilters, emptyToolbarFilters));
  const unset = { ...emptyColumnFilters, isBillable: undefined, invoiceStatusId: undefined };
  expect(JSON.stringify(toTaskListFilters(unset, emptyToolbarFilters))).toBe(before);
});

it('filters by a tick in the client column as well as by its typed text', () => {
  const asked = (fields: Partial<typeof emptyColumnFilters>) =>
    toTaskListFilters({ ...emptyColumnFilters, ...fields }, emptyToolbarFilters);
  expect([asked({}), asked({ clientSearch: ' ' })]).toEqual([{}, {}]);
  expect([asked({ clientSearch: 'a' }), asked({ clientIds: [4] })]).toEqual([
    { clientSearch: 'a' },
    { clientIds: [4] },
  ]);
});

// The widths 40, 50 and 60 sum to 150, yet 155 pixels hold two tags and 156 hold three, so the
// gaps count as well. The first tag counts even when it is too wide, and a width of 0 counts all
// of them.
it.each([
  [[40, 50, 60], 156, 3],
  [[40, 50, 60], 155, 2],
  [[40, 50, 60], 150, 2],
  [[120, 30], 100, 1],
  [[40, 50, 60], 0, 3],
])('shows of tags %j at %i pixels the first %i', (widths, available, count) => {
  expect(countThatFit(widths, available)).toBe(count);
});

const fee = (feesAmount: number, ...payments: number[]) => ({
  feesAmount,
  payments: payments.map((amount) => ({ amount })),
});

// In the first case 700 of one fee is open while the other is overpaid by 1000: payments are set
// against the sum, and pending stops at 0. In the second, plain floating-point subtraction would
// leave slightly more than 0.1, which toEqual would not accept.
it.each([
  ['paid beyond the total', [fee(1000, 300), fee(500, 1500)], 1500, 0],
  ['amounts with paise', [fee(1180.1), fee(2360.2, 3540.2)], 3540.3, 0.1],
  ['an advance without a fee', [fee(0, 700)], 0, 0],
  ['no fees', undefined, 0, 0],
])('sums up %s', (_, taskFee, totalFees, pendingFees) => {
  expect(getFeeDetails({ taskFee } as TaskListEntry)).toEqual({ totalFees, pendingFees });
});

it('names reviewers as their tasks do while the user list or a deleted user is missing', () => {
  const taskReviewers = [8, 9].map((reviewerId) => ({ reviewerId, reviewerName: `On task ${reviewerId}` }));
  const users = [{ id: 0, userName: 'All Users' }];
  const reviewers = [{ id: 8, userName: 'Meera' }];
  const names = (...[known, reviewing]: Parameters<typeof peopleOnTasks>) =>
    reviewerListOf({ id: 1, taskReviewers }, peopleOnTasks(known, reviewing));
  expect(names([], [])).toEqual(['On task 8', 'On task 9']);
  // Reviewer 8 is known here, but while the user list is empty peopleOnTasks passes on nobody, so
  // both names still come from the task.
  expect(names([], reviewers)).toEqual(['On task 8', 'On task 9']);
  // Once users are there, 8 is found among the reviewers, while 9 is in neither list and keeps the
  // name its task holds.
  expect(names(users, reviewers)).toEqual(['Meera', 'On task 9']);
});
