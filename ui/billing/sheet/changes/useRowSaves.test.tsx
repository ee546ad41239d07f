/*
 * Drives the saving of typed amounts through the rendered hook, with the fee service, the toasts
 * and the dialogs mocked. The `save` helper sets what the server holds, types into the row of task
 * 1 and presses Enter twice; the tests then look at the requests, the messages and whether the
 * typed amounts are kept. Those amounts live in the module-level `amounts`, outside the hook, so
 * they pass from one `save` to the next within a test. Two tests use `amounts` directly to set up
 * a state between requests.
 */
import { act, renderHook } from '@testing-library/react';
import { beforeEach, expect, it, vi } from 'vitest';
import * as service from '@/core/api/taskFeeService';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast, showWarningToast } from '@/core/feedback/toasts';
import { over } from '@/core/records/draft';
import type { TaskFee } from '@/core/types/taskFee';
import type { RowAmounts } from './checkAmounts';
import { amounts, useRowSaves } from './useRowSaves';

vi.mock('@/core/api/taskFeeService');
vi.mock('@/core/feedback/toasts');
vi.mock('@/core/feedback/dialogs');

const done = { data: { success: true } } as never;
/**
 * `fee(4, 1000, 100.1)` is fee 4 of 1000 with one payment of 100.1. Payment ids count from 1
 * within each fee.
 */
const fee = (id: number, feesAmount: number, ...amounts: number[]) =>
  ({
    id,
    feesAmount,
    type: 'Advance',
    payments: amounts.map((amount, i) => ({ id: i + 1, amount })),
  }) as TaskFee;

// Clearing the mocks forgets their calls but not their answers, so the successful answers are set
// anew after a test that made one fail. The typed row has to go too, as `amounts` outlives each
// test.
beforeEach(() => {
  vi.clearAllMocks();
  amounts.discard(1);
  vi.mocked(service.saveTaskFee).mockResolvedValue(done);
  vi.mocked(service.updateTaskFee).mockResolvedValue(done);
  vi.mocked(service.deleteTaskFee).mockResolvedValue(done);
  vi.mocked(service.saveReceiptOnce).mockResolvedValue(done);
});

/** Types into the row of a task whose fees were `known` when the sheet was read and are `stored` by now. */
async function save(known: TaskFee[], stored: TaskFee[] | undefined, typed: RowAmounts) {
  // Without `stored` the read resolves to undefined, which stands for a read that failed.
  vi.mocked(service.getTaskPayments).mockResolvedValue(stored && ({ data: stored } as never));
  const settings = {
    tasks: [{ id: 1, clientId: 3, title: 'Audit', taskFee: known }],
    reread: vi.fn(async () => undefined),
    highlight: vi.fn(),
  };
  // Each call renders the hook anew with the `known` fees, while amounts kept from an earlier call
  // are still in `amounts`.
  const { result } = renderHook(() => useRowSaves(settings));
  act(() => result.current.type(1, typed));
  // A second press of Enter while the first one saves.
  await act(() => Promise.all([result.current.save(1), result.current.save(1)]));
  return { ...settings, isKept: result.current.typed.has(1) };
}

it('raises one fee with what came in along with it', async () => {
  const { isKept, highlight, reread } = await save([], [], { fee: 1500, received: 500 });
  expect(service.saveTaskFee).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ taskId: 1, clientId: 3, feesAmount: 1500, paidAmount: 500, type: 'Payment' }),
    expect.any(String),
  );
  // Nothing is kept, and the row is highlighted and the sheet reread once each, though `save`
  // presses Enter twice.
  expect([isKept, highlight.mock.calls, reread.mock.calls]).toEqual([false, [[1]], [[]]]);
});

it('changes the fee, then records the difference as one receipt', async () => {
  const one = fee(4, 1000, 100.1);
  await save([one], [one], { fee: 1200, received: 300.3 });
  // The type of the stored fee, 'Advance', stays; the fee raised in the test before gets
  // 'Payment'.
  expect(service.updateTaskFee).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ id: 4, feesAmount: 1200, type: 'Advance' }),
  );
  // 300.3 less the 100.1 already received. Plain subtraction gives 200.20000000000002, so the
  // exact 200.2 also checks the rounding.
  expect(service.saveReceiptOnce).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ taskFeeId: 4, amount: 200.2 }),
    expect.any(String),
  );
});

it('leaves a stored fee as it is that was erased here before its row showed it', async () => {
  amounts.type(1, { fee: 0, received: 0 }, { fee: 100 });
  // No `known` amounts come back, as after a lost answer, so it stays open whether the fee of 100
  // is stored.
  await amounts.send(1, async () => ({ isStored: false }));
  amounts.type(1, { fee: 0, received: 0 }, { fee: 0 });
  const stored = [fee(4, 100)];
  await save(stored, stored, {});
  // With nothing typed anew the save ends before the stored fees are even read.
  expect(service.getTaskPayments).not.toHaveBeenCalled();
  await save(stored, stored, { received: 50 });
  expect(service.saveReceiptOnce).toHaveBeenCalledOnce();
  // The 0 typed earlier must not travel along with the receipt: it would change or delete the fee
  // of 100.
  for (const change of [service.updateTaskFee, service.deleteTaskFee]) expect(change).not.toHaveBeenCalled();
});

it('leaves alone the amount that only a colleague has changed', async () => {
  const known = [fee(4, 1000, 700)];
  // The colleague lowered the receipts from 700 to 400 and only the fee is typed here. A receipt
  // of 300 would undo that change.
  await save(known, [fee(4, 1000, 400)], { fee: 1200 });
  expect(service.saveReceiptOnce).not.toHaveBeenCalled();
  expect(service.updateTaskFee).toHaveBeenCalledOnce();
  // Now the fee is the colleague's change, 1000 to 1500, and the receipts are typed: 900 less 700
  // leaves a receipt of 200.
  await save(known, [fee(4, 1500, 700)], { received: 900 });
  // Still the one call from the save before, as calls add up within a test.
  expect(service.updateTaskFee).toHaveBeenCalledOnce();
  expect(service.saveReceiptOnce).toHaveBeenCalledWith(
    expect.objectContaining({ amount: 200 }),
    expect.any(String),
  );
});

// Each row holds what the colleague changed, the fees the sheet has read, the fees stored by now
// and what is typed. In the second row the sheet knows no fee while one of 900 is stored.
it.each([
  ['fee', [fee(4, 1000)], [fee(4, 1500)], { fee: 1200 }],
  ['fee that raised the first one', [], [fee(4, 900)], { fee: 1200 }],
  ['receipt', [fee(4, 1000, 100)], [fee(4, 1000, 200)], { received: 300 }],
])("tells of a colleague's %s before an amount goes over it", async (_what, known, stored, typed) => {
  expect(await save(known, stored, typed)).toMatchObject({ isKept: true });
  expect(showWarningToast).toHaveBeenCalledWith(expect.stringContaining('Someone else has changed'));
  const stores = () =>
    [service.saveTaskFee, service.updateTaskFee, service.saveReceiptOnce].flatMap(
      (send) => vi.mocked(send).mock.calls as [object][],
    );
  // The first attempt ends with the warning and sends nothing.
  expect(stores()).toEqual([]);
  // The sheet may have been left in between.
  await save(stored, stored, {});
  // The sheet now shows the colleague's amounts, so the kept ones go out without being typed
  // again. The outer array has one entry, hence exactly one request: the fee of 1200, or a receipt
  // of 300 - 200 = 100.
  expect(stores()).toEqual([
    expect.arrayContaining([
      expect.objectContaining('fee' in typed ? { feesAmount: 1200 } : { amount: 100 }),
    ]),
  ]);
});

it('charges once when the answer got lost, with what was typed since', async () => {
  const unanswered = { data: { success: false, isInDoubt: true } } as never;
  // Holds for one call; a second fee would get the successful answer and show up in the call
  // count.
  vi.mocked(service.saveTaskFee).mockResolvedValueOnce(unanswered);
  expect(await save([], [], { fee: 1000 })).toMatchObject({ isKept: true });
  // The sheet still knows no fee, but the server holds the 1000 sent before. It must count as the
  // user's own and not as a colleague's change, so that 1200 goes out as an update of fee 4.
  expect(await save([], [fee(4, 1000)], { fee: 1200 })).toMatchObject({ isKept: false });
  expect(service.saveTaskFee).toHaveBeenCalledOnce();
  expect(service.updateTaskFee).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ id: 4, feesAmount: 1200 }),
  );
});

it('forgets what is typed back to what is stored, before a colleague changes that', async () => {
  const tasks = [{ id: 1, clientId: 3, taskFee: [fee(4, 1000)] }];
  const { result } = renderHook(() => useRowSaves({ tasks, reread: vi.fn(), highlight: vi.fn() }));
  act(() => result.current.type(1, { fee: 100 }));
  expect(result.current.typed.size).toBe(1);
  // The same as the stored 1000, so the row is dropped without a save. Were it kept, it would turn
  // into a change once a colleague altered the fee.
  act(() => result.current.type(1, { fee: 1000 }));
  expect(result.current.typed.size).toBe(0);
});

it('keeps an amount that is typed back while another one is on its way', async () => {
  const before: RowAmounts = { fee: 5000 };
  const sent: RowAmounts = { fee: 6000 };
  amounts.type(1, before, sent);
  // Not awaited yet: 5000 is typed back while 6000 is on its way.
  const saving = amounts.send(1, async () => ({ isStored: true, known: sent }));
  amounts.type(1, before, before);
  await saving;
  // By now 6000 is stored, so 5000 is a change again and has to be left in the draft, though it
  // equals what was stored at the start.
  expect(over(sent, amounts.get().typed.get(1)?.draft ?? {})).toEqual(before);
});

it('stores what is typed and entered while the row is being saved', async () => {
  const settings = { reread: vi.fn(), highlight: vi.fn() };
  const { result, rerender } = renderHook((tasks) => useRowSaves({ ...settings, tasks }), {
    initialProps: [{ id: 1, clientId: 3, taskFee: [] as TaskFee[] }],
  });
  vi.mocked(service.getTaskPayments).mockResolvedValue({ data: [] } as never);
  act(() => result.current.type(1, { fee: 1000 }));
  await act(async () => {
    const first = result.current.save(1);
    result.current.type(1, { received: 300 });
    // The row is still being saved, so this press is just noted and leads to another round after
    // the first.
    void result.current.save(1);
    // From the reread on, both the server and the sheet hold fee 4. The second round therefore
    // adds a receipt to it and raises no second fee.
    settings.reread.mockImplementation(() => {
      const stored = [fee(4, 1000)];
      vi.mocked(service.getTaskPayments).mockResolvedValue({ data: stored } as never);
      rerender([{ id: 1, clientId: 3, taskFee: stored }]);
    });
    // Covers the second round too, which runs within the promise of the first press.
    await first;
  });
  expect(service.saveTaskFee).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ feesAmount: 1000 }),
    expect.any(String),
  );
  expect(service.saveReceiptOnce).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ amount: 300 }),
    expect.any(String),
  );
  expect(result.current.typed.size).toBe(0);
});

// The last column tells whether the sheet is read again. That happens when the stored fees turned
// out different, but not when they couldn't be read.
it.each([
  ['stops at a second fee', [fee(4, 900)], [fee(4, 900), fee(5, 1)], 'several fee entries', true],
  ['stops when the fee is gone', [fee(4, 900)], [], 'no longer exists', true],
  ['sees a receipt of a colleague', [fee(4, 900)], [fee(4, 900, 800)], '₹ 800 has already', true],
  ['changes nothing unread', [fee(4, 900)], undefined, 'Could not save', false],
])('%s', async (_name, known, stored, text, isReread) => {
  const { isKept, reread, highlight } = await save(known, stored, { fee: 1000, received: 500 });
  expect(showErrorToast).toHaveBeenCalledExactlyOnceWith(expect.stringContaining(text));
  expect([isKept, reread.mock.calls.length, highlight.mock.calls.length]).toEqual([
    true,
    Number(isReread),
    0,
  ]);
  // The typed fee of 1000 is held back as well: the checks come before the first request, so no
  // half of the row is stored.
  for (const change of [service.saveTaskFee, service.updateTaskFee, service.saveReceiptOnce])
    expect(change).not.toHaveBeenCalled();
});

it('asks before receipts go with a fee, and reads again when only they went', async () => {
  const typed = { fee: 0 };
  // Saying no keeps both the receipt and the typed 0.
  vi.mocked(confirmDialog).mockResolvedValue(false);
  expect(await save([fee(4, 900)], [fee(4, 900, 50)], typed)).toMatchObject({ isKept: true });
  expect(service.deleteTaskFeePayment).not.toHaveBeenCalled();

  vi.mocked(confirmDialog).mockResolvedValue(true);
  // The receipt is deleted first and the fee is then refused. The server has changed although the
  // row isn't stored, so the sheet must be read again while the typed 0 is kept.
  vi.mocked(service.deleteTaskFee).mockResolvedValue({
    data: { success: false, message: 'Locked' },
  } as never);
  const { isKept, reread } = await save([fee(4, 900)], [fee(4, 900, 50)], typed);
  expect(service.deleteTaskFeePayment).toHaveBeenCalledExactlyOnceWith(1);
  expect(showErrorToast).toHaveBeenCalledWith('Locked');
  expect([isKept, reread.mock.calls.length]).toEqual([true, 1]);
});
