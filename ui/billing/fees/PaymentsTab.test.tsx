/*
 * Checks what the payments tab does after an invoice opened from it is saved: the task's fee is
 * written only if it still differs from the invoice when read again. The invoice editor is
 * replaced by a button that reports a fixed invoice, and the two cases differ only in the amount
 * that the later read returns.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { getTaskPayments, updateTaskFee } from '@/core/api/taskFeeService';
import { Allowed } from '../../../tests/Allowed';
import type { InvoiceEditorProps } from '../invoices/invoiceEditorProps';
import { PaymentsTab } from './PaymentsTab';

vi.mock('@/core/api/taskFeeService');
vi.mock('@/core/feedback/toasts');
vi.mock('../invoices/InvoiceContainer', () => ({
  InvoiceContainer: ({ onInvoiceUpdated }: InvoiceEditorProps) => {
    const saved = {
      invoiceId: 5,
      invoiceNumber: 'A-1',
      clientId: 3,
      paidAmount: 0,
      invoiceDate: '2027-04-01',
    };
    return (
      <button onClick={() => onInvoiceUpdated?.({ ...saved, totalAmount: 250.5 })}>Save the invoice</button>
    );
  },
}));

it.each([
  ['leaves a fee that has followed its invoice', 250.5, 0],
  ['changes a fee that has not followed its invoice', 100, 1],
])('%s', async (_, feesAmount, changes) => {
  // Both cases share this mock, so the calls counted in the first are cleared before the second.
  vi.mocked(updateTaskFee).mockClear().mockResolvedValue(undefined);
  const fee = { id: 9, taskId: 7, clientId: 3, type: 'Invoice', invoiceId: 5, payments: [] };
  // The date carries a time here and the invoice's does not, yet the first case expects the two to
  // count as equal.
  const shown = { ...fee, description: 'Invoice #A-1', paymentDate: '2027-04-01T00:00:00' };
  // The first read shows 100 in the tab. The read after saving returns the case's amount: 250.5
  // equals the invoice, while 100 needs one update.
  vi.mocked(getTaskPayments)
    .mockResolvedValue({ data: [{ ...shown, feesAmount }] } as never)
    .mockResolvedValueOnce({ data: [{ ...shown, feesAmount: 100 }] } as never);
  const fetchTask = vi.fn();
  render(<PaymentsTab taskId={7} fetchTask={fetchTask} />, { wrapper: Allowed });
  await userEvent.click(await screen.findByRole('button', { name: 'Invoice #A-1' }));
  await userEvent.click(await screen.findByText('Save the invoice'));
  // The tab calls this last on both paths, after any update, so the count below is final.
  await vi.waitFor(() => expect(fetchTask).toHaveBeenCalled());
  expect(updateTaskFee).toHaveBeenCalledTimes(changes);
});
