// @vitest-environment node
import { expect, it } from 'vitest';
import type { InvoiceStatus } from '@/core/types/taskFee';
import type { Task } from '@/core/types/task';
import { today } from '../http/days';
import { makeDatabase } from '../makeDatabase';
import { startForTest } from '../startForTest';
import type { FeeRow, TaskRow } from '../store/rows';
import { settleBillingStatuses } from './billingStatus';

it('says of a task where its fees and receipts stand, whichever way they change', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const call = async <T = { model: { id: number } }>(method: string, path: string, body?: object) =>
    (await ask<T>(method, path, body, token)).body;
  const statuses = await call<InvoiceStatus[]>('GET', 'Filter/InvoiceStatuses');
  const [client] = await call<{ id: number }[]>('GET', 'clients');
  const { model: task } = await call('POST', 'tasks', { title: 'Audit', clientId: client!.id });
  const path = `tasks/${task.id}`;
  // Reads the task anew each time, so it sees what the service has stored, and turns the status id
  // into its name.
  const status = async () => {
    const { invoiceStatusId } = await call<Task>('GET', path);
    return statuses.find(({ id }) => id === invoiceStatusId)?.name;
  };
  // This route sets the status directly, without working it out from the fees.
  const setByHand = (name: string) =>
    call('PATCH', `${path}/invoicestatus`, {
      invoiceStatusId: statuses.find((one) => one.name === name)!.id,
    });

  const invoice = { invoiceNumber: 'N-1', invoiceDate: today(), clientId: client!.id, totalAmount: 1000 };
  const lines = (totalAmount: number) => ({ totalAmount, invoiceItems: [{ item: 'Audit', totalAmount }] });
  const { id: invoiceId } = (await call('POST', 'Invoice', { ...invoice, ...lines(1000) })).model;
  const fee = { taskId: task.id, type: 'Invoice', feesAmount: 1000, invoiceId };
  const { id: feeId } = (await call('POST', 'TaskFee', fee)).model;
  expect(await status()).toBe('Invoiced');
  const receive = (amount: number) =>
    call<{ id: number }>('POST', 'TaskFee/payments', { taskFeeId: feeId, amount });
  // 400 of 1000 leaves a rest, and the 600 that follow close it.
  const receipts = [await receive(400)];
  expect(await status()).toBe('Partially Paid');
  receipts.push(await receive(600));
  expect(await status()).toBe('Fully Paid');
  // The new total has to reach the fee tied to the invoice: 1000 received against 1180 charged is
  // again a part.
  await call('PUT', `Invoice/${invoiceId}`, { ...invoice, ...lines(1180) });
  expect(await status()).toBe('Partially Paid');
  // Lowering the fee itself to 1000 makes it equal to the receipts, with no new payment.
  await call('PUT', 'TaskFee', { id: feeId, feesAmount: 1000 });
  expect(await status()).toBe('Fully Paid');
  // With both receipts gone, 1000 is charged and 0 received.
  for (const { id } of receipts) await call('DELETE', `TaskFee/payments/${id}`);
  expect(await status()).toBe('Invoiced');
  // Deleting the invoice takes its fee along, so nothing is charged any more.
  await call('DELETE', `Invoice/${invoiceId}`);
  expect(await status()).toBe('To Be Invoiced');

  // The payment comes in the same request as the fee, so the status must already count both.
  const other = await call('POST', 'TaskFee', { taskId: task.id, feesAmount: 500, paidAmount: 500 });
  expect(await status()).toBe('Fully Paid');
  await setByHand('Written Off');
  // 900 charged and 500 received would otherwise give Partially Paid, but a task written off by
  // hand stays so.
  await call('PUT', 'TaskFee', { id: other.model.id, feesAmount: 900 });
  expect(await status()).toBe('Written Off');
});

it('sets right once what an older data file says of charged tasks', () => {
  const { tables } = makeDatabase();
  const firm = { name: 'Kestrova', email: '', address: '', featureFlags: [] };
  // The settling notes on the first company that it has run, and without a company it does
  // nothing.
  tables.companies.add(firm);
  // The rows carry just the fields this test needs, hence the casts.
  const add = (invoiceStatusId: number, feesAmount: number) => {
    const { id } = tables.tasks.add({ companyId: 1, invoiceStatusId } as TaskRow);
    tables.fees.add({ taskId: id, feesAmount } as FeeRow);
    return id;
  };
  // The first task is charged but has status 1, so it moves to 2. The second is written off and
  // stays at 5. The third has a fee of 0, is not counted as charged and is left alone.
  const ids = [add(1, 1000), add(5, 1000), add(2, 0)];
  const read = () => ids.map((id) => tables.tasks.get(id)?.invoiceStatusId);
  settleBillingStatuses(tables);
  expect(read()).toEqual([2, 5, 2]);
  // Puts the old status back to show that a second run changes nothing: the first one has left its
  // mark on the company.
  tables.tasks.update(ids[0]!, { invoiceStatusId: 1 });
  settleBillingStatuses(tables);
  expect(read()).toEqual([1, 5, 2]);
});
