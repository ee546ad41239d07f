/*
 * Plays through the saving of a fee and its receipt when the server stores them but the answer is
 * lost. Spies take the place of `httpHelper.post` and `httpHelper.get`: the first fails, while the
 * second already lists the stored records.
 */
import { AxiosError } from 'axios';
import { beforeEach, expect, it, vi } from 'vitest';
import { httpHelper } from '../http/httpHelper';
import { setUserLoginData } from '../session/loginStore';
import { saveReceiptOnce, saveTaskFee } from './taskFeeService';

const post = vi.spyOn(httpHelper, 'post');
const get = vi.spyOn(httpHelper, 'get');
beforeEach(() => {
  setUserLoginData({ token: 't', userId: 1 } as never);
  // An `AxiosError` made this way has no `response`, so the caller cannot tell whether the server
  // acted.
  post.mockReset().mockRejectedValue(new AxiosError('Network Error', 'ERR_NETWORK'));
});

const entry = { description: 'Audit', paymentDate: '2026-12-25T05:02:11.123Z' };

it('charges and receipts once, though the answers get lost', async () => {
  const fee = { ...entry, taskId: 7, clientId: 3, feesAmount: 300.3, type: 'Payment' as const };
  const receipt = { ...entry, taskFeeId: 4, amount: 100.1 };
  // The stored date lacks the milliseconds and the `Z` of the one sent, so comparing the two as
  // text would find no match.
  const stored = { ...receipt, id: 9, paymentDate: '2026-12-25T05:02:11' };
  // One of yesterday, with the same words and amounts, is another one.
  const old = { ...fee, id: 2, paymentDate: '2026-12-24T05:02:11Z', payments: [] };
  get.mockResolvedValue({ data: [old, { ...fee, id: 4, payments: [stored] }] } as never);

  expect((await saveTaskFee(fee))?.data).toMatchObject({ success: false });
  expect((await saveTaskFee(fee))?.data).toMatchObject({ success: true, model: { id: 4 } });
  expect(await saveReceiptOnce(7, receipt)).toBeUndefined();
  expect(await saveReceiptOnce(7, receipt)).toEqual(stored);
  expect(post).toHaveBeenCalledTimes(2);

  post.mockResolvedValue({ data: { ...receipt, id: 10 } } as never);
  expect(await saveReceiptOnce(7, receipt)).toMatchObject({ id: 10 });
});
