/*
 * Tests the fee dialogs, the figures worked out from receipts, and the saving and deleting of
 * fees, with the service, the toasts and the discard question mocked. Much of it concerns two
 * people working at once: a dialog is given what its user knows, the mocked read returns what is
 * stored by now, and the test checks what is sent or held back. The rest covers refused amounts,
 * typed text that must not get lost, and replies that leave open whether something was stored.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import * as service from '@/core/api/taskFeeService';
import { showWarningToast } from '@/core/feedback/toasts';
import { confirmDiscard } from '@/core/records/confirmDiscard';
import type { TaskFee } from '@/core/types/taskFee';
import { AddPaymentModal } from './AddPaymentModal';
import { saveMirrorFee } from './mirrorFee';
import { AddReceiptModal } from './AddReceiptModal';
import { parseAmount } from './amountTexts';
import { getBalance, getStatusLabel } from './feeFigures';
import { removeFee } from './removeFee';

// The functions of these modules return undefined until a test gives them a reply.
vi.mock('@/core/api/taskFeeService');
vi.mock('@/core/feedback/toasts');
vi.mock('@/core/records/confirmDiscard');
// Clearing forgets the recorded calls but keeps replies set with mockResolvedValue, so a reply
// from an earlier test stays in force until it is replaced.
beforeEach(() => {
  vi.clearAllMocks();
  vi.mocked(service.getPaymentModes).mockResolvedValue({ data: [{ id: 2, mode: 'UPI' }] } as never);
});

/**
 * Builds only the two properties that the figures read. An undefined amount makes a receipt
 * without one, which must count as nothing.
 */
const feeOf = (feesAmount: number, ...amounts: (number | undefined)[]) =>
  ({ feesAmount, payments: amounts.map((amount) => ({ amount })) }) as TaskFee;

// The amounts are fractions that binary numbers can't hold exactly, and the receipts lie on the
// fee or one paisa to either side: 300.3 less 100.1 and 200.21 must give exactly -0.01. A fee of 0
// counts as fully paid although nothing came in, and the last fee has no list of receipts at all.
it.each([
  [feeOf(300.3, 100.1, 200.2), 'Fully Paid', 0],
  [feeOf(300.3, 100.1, 200.21), 'Advance', -0.01],
  [feeOf(300.3, 100.1, 200.19), 'Partial', 0.01],
  [feeOf(300.3, undefined), 'Unpaid', 300.3],
  [feeOf(0), 'Fully Paid', 0],
  [{ feesAmount: 5 } as TaskFee, 'Unpaid', 5],
])('%j is %s', (fee, status, balance) => {
  expect([getStatusLabel(fee), getBalance(fee)]).toEqual([status, balance]);
});

// Commas go wherever they stand, so Indian grouping is read as well. Blank text must give
// undefined, although Number would turn it into 0, and a negative amount passes because refusing
// it is left to the caller.
it.each([
  [' 1,50,000 ', 150000],
  ['2500.5', 2500.5],
  ['-5', -5],
  ['  ', undefined],
  ['12 rupees', undefined],
])('reads "%s" as %s', (text, amount) => expect(parseAmount(text)).toBe(amount));

it('takes a receipt up to the last paisa owed and none above, nor one that a colleague may have recorded', async () => {
  const feeWith = (...payments: object[]) => ({ data: [{ id: 4, payments }] }) as never;
  // The first read finds receipt 9, which the dialog was not given and so must report; later reads
  // find no receipts.
  vi.mocked(service.getTaskPayments)
    .mockResolvedValue(feeWith())
    .mockResolvedValueOnce(feeWith({ id: 9 }));
  vi.mocked(service.saveReceiptOnce).mockResolvedValue({ data: { success: true } } as never);
  const onClose = vi.fn();
  const calls = { onClose, onPaymentAdded: vi.fn(), onPaymentDeleted: vi.fn() };
  render(
    <AddReceiptModal
      taskId={7}
      taskFeeId={4}
      feesAmount={300.3}
      totalPaid={100.1}
      payments={[]}
      {...calls}
    />,
  );
  const amount = screen.getByLabelText('Payment Amount');
  // With 300.3 charged and 100.1 paid, 200.20 is owed: 200.21 is one paisa too much, and 0 is no
  // payment.
  for (const [typed, refusal] of [
    ['0', 'Please enter a valid payment amount'],
    ['200.21', 'Payment amount cannot exceed balance of ₹200.20'],
  ] as const) {
    await userEvent.clear(amount);
    await userEvent.type(amount, `${typed}{Enter}`);
    expect(screen.getByRole('alert')).toHaveTextContent(refusal);
  }
  expect(service.saveReceiptOnce).not.toHaveBeenCalled();
  await userEvent.clear(amount);
  // Exactly the balance is allowed, so this attempt is stopped only by the unknown receipt.
  await userEvent.type(amount, '200.20{Enter}');
  expect(screen.getByRole('alert')).toHaveTextContent('Someone else has recorded a receipt');
  expect(service.saveReceiptOnce).not.toHaveBeenCalled();
  // The amount is still in the field, and pressing Enter once more after the warning stores it.
  await userEvent.type(amount, '{Enter}');
  // No mode was chosen, which is sent as null. The second argument is the request id, of which
  // only the type is checked.
  expect(service.saveReceiptOnce).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ taskFeeId: 4, amount: 200.2, paymentModeId: null }),
    expect.any(String),
  );
  expect(onClose).toHaveBeenCalledOnce();
});

// Two refusals in one dialog: the form itself turns down -5, and later the server turns down the
// fee. Neither may close the dialog or empty its fields.
it('refuses a negative initial payment and keeps what was typed when the fee is refused', async () => {
  vi.mocked(service.saveTaskFee).mockResolvedValue({ data: { success: false } } as never);
  const [onClose, onGivenUp] = [vi.fn(), vi.fn()];
  render(
    <AddPaymentModal
      taskId={7}
      clientId={3}
      taskTitle="Audit"
      {...{ onClose, onGivenUp }}
      onPaymentAdded={vi.fn()}
    />,
  );
  await userEvent.type(screen.getByLabelText('Total Fee Amount'), '500');
  const paid = screen.getByLabelText('Initial Payment Amount');
  await userEvent.type(paid, '-5{Enter}');
  expect(screen.getByRole('alert')).toHaveTextContent('Please enter a valid payment amount');
  await userEvent.clear(paid);
  // An initial payment left empty is valid and is sent as 0.
  await userEvent.type(paid, '{Enter}');
  expect(await screen.findByText('Failed to save fee. Please try again.')).toBeVisible();
  // A single call also proves that the attempt with -5 never reached the service.
  expect(service.saveTaskFee).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ feesAmount: 500, paidAmount: 0, paymentModeId: null, description: 'Audit' }),
    expect.any(String),
  );
  expect(screen.getByLabelText('Total Fee Amount')).toHaveValue(500);
  expect(onClose).not.toHaveBeenCalled();

  // Perhaps only the answer got lost: whoever gives up must see whether the task is charged.
  vi.mocked(confirmDiscard).mockResolvedValueOnce(true);
  // Two buttons are named "Close", and the second one is pressed. The discard question has been
  // set to answer yes.
  await userEvent.click(screen.getAllByRole('button', { name: 'Close' })[1]!);
  expect(onGivenUp).toHaveBeenCalledOnce();
});

// Each case types into one field and then tries to close. The last enters a day that doesn't
// exist, which must count as typed text although no date can be made of it.
it.each([
  ['fee', 'Total Fee Amount', '500', AddPaymentModal],
  ['receipt', 'Payment Amount', '500', AddReceiptModal],
  ['text that is no day', /Date/, '31/02/2027', AddPaymentModal],
])('asks before a typed %s is thrown away', async (_, label, text, Modal) => {
  const onClose = vi.fn();
  const calls = { onClose, onPaymentAdded: vi.fn(), onPaymentDeleted: vi.fn(), onGivenUp: vi.fn() };
  // Both dialogs get the same set of props, and each case relies on those that its own dialog
  // uses.
  render(<Modal taskId={7} taskFeeId={4} feesAmount={300} totalPaid={0} payments={[]} {...calls} />);
  await userEvent.clear(screen.getByLabelText(label));
  await userEvent.type(screen.getByLabelText(label), text);
  const [, close] = screen.getAllByRole('button', { name: 'Close' });
  // The first answer keeps the dialog open, and the second lets it close.
  vi.mocked(confirmDiscard).mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  await userEvent.click(close!);
  expect(onClose).not.toHaveBeenCalled();
  await userEvent.click(close!);
  expect(onClose).toHaveBeenCalledOnce();
});

// The user knows a fee of 900 while 1500 is stored by now. Changing only the description must keep
// the 1500; changing the amount as well must first warn, and overwrite only when saved again.
it('keeps what a colleague has changed of a fee meanwhile, and tells before another amount goes over it', async () => {
  const known: TaskFee = {
    id: 4,
    taskId: 7,
    feesAmount: 900,
    description: 'Audit',
    paymentDate: '2026-04-01',
  };
  vi.mocked(service.getTaskPayments).mockResolvedValue({ data: [{ ...known, feesAmount: 1500 }] } as never);
  vi.mocked(service.updateTaskFee).mockResolvedValue({ data: { success: true } } as never);
  const onPaymentAdded = vi.fn();
  // Opens the dialog with the old fee each time, as if the user had not seen the colleague's
  // change.
  const open = () =>
    render(
      <AddPaymentModal
        taskId={7}
        editFee={known}
        onClose={vi.fn()}
        onGivenUp={vi.fn()}
        onPaymentAdded={onPaymentAdded}
      />,
    );
  const { unmount } = open();
  await userEvent.type(screen.getByLabelText('Description'), ' 2026');
  await userEvent.click(screen.getByRole('button', { name: 'Save' }));
  await vi.waitFor(() => expect(onPaymentAdded).toHaveBeenCalledOnce());
  // The amount comes from the new read and the description from the form. The type is sent
  // although the known fee has none.
  expect(service.updateTaskFee).toHaveBeenCalledExactlyOnceWith({
    id: 4,
    feesAmount: 1500,
    description: 'Audit 2026',
    paymentDate: '2026-04-01',
    type: 'Payment',
  });

  // Removes the first dialog, so that the labels below match one field only and the second starts
  // from 900 again.
  unmount();
  open();
  // Typing adds to what is in the field, so 900 becomes 9000.
  await userEvent.type(screen.getByLabelText('Total Fee Amount'), '0');
  await userEvent.click(screen.getByRole('button', { name: 'Save' }));
  await vi.waitFor(() =>
    expect(showWarningToast).toHaveBeenCalledWith(expect.stringContaining('Someone else has changed')),
  );
  // Still the one call of the first dialog: this save has only warned.
  expect(service.updateTaskFee).toHaveBeenCalledOnce();
  // Saving again after the warning counts as consent, and 9000 replaces the 1500.
  await userEvent.click(screen.getByRole('button', { name: 'Save' }));
  await vi.waitFor(() => expect(service.updateTaskFee).toHaveBeenCalledTimes(2));
  expect(vi.mocked(service.updateTaskFee).mock.lastCall?.[0].feesAmount).toBe(9000);
});

// An empty list from the read means that the fee no longer exists. Both dialogs must say so
// instead of showing a general failure.
it.each([
  ['an edited one', 'Total Fee Amount', AddPaymentModal],
  ['one that has received something', 'Payment Amount', AddReceiptModal],
])('says of a fee that it was deleted meanwhile: %s', async (_, label, Modal) => {
  vi.mocked(service.getTaskPayments).mockResolvedValue({ data: [] } as never);
  vi.mocked(service.updateTaskFee).mockResolvedValue(undefined);
  const calls = { onClose: vi.fn(), onPaymentAdded: vi.fn(), onPaymentDeleted: vi.fn(), onGivenUp: vi.fn() };
  const editFee = { id: 4, taskId: 7, feesAmount: 300 } as TaskFee;
  const receipts = { taskFeeId: 4, feesAmount: 300, totalPaid: 0, payments: [] };
  render(<Modal taskId={7} editFee={editFee} {...receipts} {...calls} />);
  await userEvent.type(screen.getByLabelText(label), '5{Enter}');
  expect(await screen.findByText('This was deleted while you were editing it.')).toBeVisible();
});

// The user has seen receipt 1 while the server also has receipt 2. Receipts are deleted before
// their fee, so the check has to come before the first deletion, or receipt 1 would be lost and
// the fee kept.
it('leaves a fee with all its receipts when a colleague has recorded one that the user has not seen', async () => {
  const shown = { id: 4, taskId: 7, feesAmount: 300, payments: [{ id: 1 }] } as TaskFee;
  const newest = { ...shown, payments: [{ id: 1 }, { id: 2 }] } as TaskFee;
  vi.mocked(service.getTaskPayments).mockResolvedValue({ data: [newest] } as never);
  vi.mocked(service.deleteTaskFee).mockResolvedValue({ data: { success: true } } as never);
  expect(await removeFee(shown)).toMatchObject({ isRemoved: false, hasNewReceipt: true });
  expect(service.deleteTaskFeePayment).not.toHaveBeenCalled();
  // Given the newest fee, both receipts are known: two deletions run, and then the fee goes.
  expect((await removeFee(newest)).isRemoved).toBe(true);
  expect(service.deleteTaskFeePayment).toHaveBeenCalledTimes(2);
});

// When it is in doubt whether the fee was stored, the fees are read and searched for one of the
// same type and description. Finding it counts as success; an empty list makes it a failure.
it("says nothing of a failure when only the answer to an invoice's fee got lost", async () => {
  vi.mocked(service.saveTaskFee).mockResolvedValue({ data: { success: false, isInDoubt: true } } as never);
  const fee = { taskId: 7, feesAmount: 500, description: 'Invoice #A-1', type: 'Invoice' as const };
  vi.mocked(service.getTaskPayments).mockResolvedValueOnce({ data: [{ ...fee, id: 1 }] } as never);
  expect(await saveMirrorFee(fee, 'failed')).toBe(true);
  vi.mocked(service.getTaskPayments).mockResolvedValueOnce({ data: [] } as never);
  expect(await saveMirrorFee(fee, 'failed')).toBe(false);
});

// The request id is derived from the fee's content. These two fees differ in nothing but the task,
// so the task has to be part of it.
it('charges two tasks for invoices of two billing companies with the same number', async () => {
  vi.mocked(service.saveTaskFee).mockResolvedValue({ data: { success: true } } as never);
  const fee = { feesAmount: 500, description: 'Invoice #1', type: 'Invoice' as const };
  for (const taskId of [7, 8]) await saveMirrorFee({ ...fee, taskId }, 'failed');
  // Under the same id the second one would be answered as the first and not be stored.
  const [first, second] = vi.mocked(service.saveTaskFee).mock.calls.map(([, requestId]) => requestId);
  expect(first).not.toBe(second);
});

// The reply's own message must be shown, because the general text about a failed save would lead
// the user to charge the task twice.
it('calls a fee whose answer got lost no failure', async () => {
  const error = 'No answer came, so this may have been stored.';
  vi.mocked(service.saveTaskFee).mockResolvedValue({
    data: { success: false, isInDoubt: true, errorMessage: error },
  } as never);
  render(<AddPaymentModal taskId={7} onClose={vi.fn()} onGivenUp={vi.fn()} onPaymentAdded={vi.fn()} />);
  await userEvent.type(document.querySelector('[name="feesAmount"]')!, '777');
  await userEvent.click(screen.getByRole('button', { name: 'Save' }));
  expect(await screen.findByText(error)).toBeTruthy();
});
