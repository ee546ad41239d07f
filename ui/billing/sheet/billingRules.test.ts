/*
 * Checks the rules behind the billing sheet on plain data, without drawing anything: the state and
 * balance of a task's fees, the figures on the cards, the column filters, the starting period and
 * the objections to typed amounts. Most cases build a task with taskOf and pass it through
 * rowFeeOf.
 */
import { expect, it } from 'vitest';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { filterTest, hasAnyFilter } from '@/core/sheet/columns/columnFilter';
import { columns, getDefaultBillingRange } from './rows/billingColumns';
import { objectionTo } from './changes/checkAmounts';
import { countBilling } from './list/countBilling';
import { lastReceiptDateOf, rowFeeOf } from './list/paymentStates';

/** A task whose fees are given as their amount and their receipts. */
const taskOf = (...fees: number[][]) =>
  ({
    id: 1,
    clientId: 3,
    isBillable: true,
    taskFee: fees.map(([feesAmount, ...amounts]) => ({
      feesAmount,
      payments: amounts.map((amount, i) => ({ amount, paymentDate: i ? `2026-04-0${i}` : 'no date' })),
    })),
  }) as unknown as TaskListEntry;

// In each list the first number is the fee and the others are its receipts. A fee of 0 is unpaid
// until something is received, and then paid with a negative balance. Two fees are "multi" even
// when nothing is owed.
it.each([
  [taskOf(), 'nofee', 0],
  [taskOf([1000]), 'unpaid', 1000],
  [taskOf([0]), 'unpaid', 0],
  [taskOf([300.3, 100.1]), 'partial', 200.2],
  [taskOf([300.3, 100.1, 200.2]), 'paid', 0],
  [taskOf([0, 500]), 'paid', -500],
  [taskOf([1000, 1000], [500, 500]), 'multi', 0],
])('%# is %s', (task, state, balance) => expect(rowFeeOf(task)).toMatchObject({ state, balance }));

// The first receipt of each fee has no valid date and the next ones fall on 1 and 2 April, month 3
// in JavaScript. The newest is looked for across both fees.
it('knows the day of the newest dated receipt', () => {
  expect(lastReceiptDateOf(rowFeeOf(taskOf([9, 1, 2, 3], [9, 1, 2])).fees)).toEqual(new Date(2026, 3, 2));
  expect(lastReceiptDateOf(rowFeeOf(taskOf([9, 1])).fees)).toBeUndefined();
});

// The two unpaid fees make 100.1 + 200.2 = 300.3, compared exactly. The last task has two fees and
// is missing from every count.
it('counts what is owed and received to the paisa, and several fees in no card', () => {
  const tasks = [taskOf(), taskOf([100.1]), taskOf([200.2]), taskOf([9, 9]), taskOf([1], [2])];
  expect(countBilling(tasks, rowFeeOf)).toEqual({
    nofee: { count: 1, figure: 1 },
    unpaid: { count: 2, figure: 300.3 },
    partial: { count: 0, figure: 0 },
    paid: { count: 1, figure: 9 },
  });
});

// Text matches without regard to case or outer blanks, and filters on several columns must all
// pass. The task has no assignee or invoice status, so those two filters reject it.
it.each([
  [{ title: [' gst '] }, true],
  [{ client: [3], state: ['paid'] }, true],
  [{ state: ['unpaid'] }, false],
  [{ assignee: [7] }, false],
  [{ invoiceStatus: [2] }, false],
])('filters by %j', (filters, passes) => {
  expect(filterTest(columns, filters)({ ...taskOf([9, 9]), title: 'File GST' })).toBe(passes);
});

it('takes blanks and an emptied list for no filter', () => {
  expect(
    [
      { title: ['  '], client: [3] },
      { title: ['  '], client: [] },
    ].map(hasAnyFilter),
  ).toEqual([true, false]);
});

it('starts with the whole month, also in a leap year', () =>
  expect(getDefaultBillingRange(new Date(2028, 1, 29))).toEqual({
    startDate: new Date(2028, 1, 1),
    endDate: new Date(2028, 1, 29),
  }));

// The stored amounts fill in for what is not typed. A fee of 0 passes while the received amount
// stays at the stored 400, as that removes the fee, but not with 500. One paisa above the fee is
// enough for an objection.
it.each([
  [taskOf([1000, 400]), { fee: -1 }, 'negativeAmount'],
  [taskOf([1000, 400]), { received: 300 }, 'cannotReduceReceived'],
  [taskOf([1000, 400]), { fee: 0, received: 500 }, 'feeRequiredForPayment'],
  [taskOf([1000, 400]), { fee: 0, received: 400 }, undefined],
  [taskOf(), { received: 5 }, 'feeRequiredForPayment'],
  [{ ...taskOf(), clientId: null }, { fee: 5 }, 'clientRequired'],
  [taskOf([300.3]), { fee: 300.3, received: 300.31 }, 'receivedExceedsFee'],
  [taskOf([300.3, 100.1]), { fee: 300.3, received: 300.3 }, undefined],
  [taskOf([1000]), { fee: 0 }, undefined],
])('%# typed %j: %s', (task, typed, text) =>
  expect(objectionTo(typed, rowFeeOf(task), task)?.text).toBe(text && `taskBilling.${text}`),
);
