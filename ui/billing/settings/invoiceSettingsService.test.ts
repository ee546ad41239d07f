import { AxiosError } from 'axios';
import { afterEach, expect, it, vi } from 'vitest';
import { httpHelper } from '@/core/http/httpHelper';
import type { BillingEntity, InvoiceBankAccount } from '@/core/types/billingEntity';
import { createBankAccount, createBillingEntity, updateBankAccount } from './invoiceSettingsService';

afterEach(() => vi.restoreAllMocks());

const standard = { id: 1, billingName: 'Iyer & Co', overrides: { billingName: '' } };
const account = {
  id: 0,
  invoiceSettingsId: 1,
  bankName: 'SBI',
  bankAccountNumber: '123',
} as InvoiceBankAccount;

it.each([
  [
    'billing company',
    () => createBillingEntity({ id: 0, billingName: '' } as BillingEntity, [standard]),
    [standard, { ...standard, id: 9 }],
  ],
  [
    'bank account',
    () => createBankAccount(account),
    [
      {
        ...standard,
        bankAccounts: [
          { ...account, id: 8, isDeleted: true },
          { ...account, id: 9 },
        ],
      },
    ],
  ],
])('stores one %s though the answer gets lost', async (_name, create, stored) => {
  const post = vi.spyOn(httpHelper, 'post').mockRejectedValue(new AxiosError('Network Error', 'ERR_NETWORK'));
  vi.spyOn(httpHelper, 'get').mockResolvedValue({ data: stored } as never);
  expect(await create()).toMatchObject({ data: { success: false } });
  expect(await create()).toMatchObject({ data: { success: true, model: { id: 9 } } });
  expect(post).toHaveBeenCalledOnce();
});

it("leaves a colleague's change of a bank account in place", async () => {
  const opened = { ...account, id: 9 };
  const newest = { ...opened, upiId: 'iyer@bank' };
  vi.spyOn(httpHelper, 'get').mockResolvedValue({ data: [{ ...standard, bankAccounts: [newest] }] } as never);
  const put = vi.spyOn(httpHelper, 'put').mockResolvedValue(undefined);
  await updateBankAccount({ ...opened, bankName: 'Canara' }, opened);
  expect(put).toHaveBeenCalledWith('InvoiceBankAccount/9', { ...newest, bankName: 'Canara' });
});
