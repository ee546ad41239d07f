/*
 * Checks that an edited bank account is saved on top of the newest stored version, not as the copy
 * that was opened.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { httpHelper } from '@/core/http/httpHelper';
import { edited, over } from '@/core/records/draft';
import type { InvoiceBankAccount } from '@/core/types/billingEntity';
import { updateBankAccount } from './invoiceSettingsService';

afterEach(() => vi.restoreAllMocks());

const standard = { id: 1, billingName: 'Iyer & Co' };
const account = { id: 0, invoiceSettingsId: 1, bankName: 'SBI' } as InvoiceBankAccount;

it("leaves a colleague's change of a bank account in place", async () => {
  const opened = { ...account, id: 9 };
  // The colleague's change: the UPI id exists only in the stored version.
  const newest = { ...opened, upiId: 'iyer@bank' };
  vi.spyOn(httpHelper, 'get').mockResolvedValue({ data: [{ ...standard, bankAccounts: [newest] }] } as never);
  const put = vi.spyOn(httpHelper, 'put').mockResolvedValue(undefined);
  // Only the bank name differs between the two versions, so it is all the draft may overwrite.
  const draft = edited({}, opened, { ...opened, bankName: 'Canara' });
  await updateBankAccount(9, (read = opened) => over(read, draft));
  expect(put).toHaveBeenCalledWith('InvoiceBankAccount/9', { ...newest, bankName: 'Canara' });
});
