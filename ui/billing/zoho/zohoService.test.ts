/*
 * Lets the answer to a create call get lost and then repeats the same request. The second attempt
 * has to find the document in the list, tell it from similar ones and return it without posting
 * again.
 */
import { AxiosError } from 'axios';
import { expect, it, vi } from 'vitest';
import { httpHelper } from '@/core/http/httpHelper';
import { noteRecords } from '@/core/http/seenRecords';
import { setUserLoginData } from '@/core/session/loginStore';
import { createEmptyZohoInvoice, createEmptyZohoItem } from '@/core/rules/zohoDocument';
import { createZohoBooksInvoice } from './zohoService';

it('finds the document whose answer got lost instead of raising another', async () => {
  setUserLoginData({ token: 't', userId: 1 } as never);
  const lost = new AxiosError('Network Error', 'ERR_NETWORK');
  const post = vi.spyOn(httpHelper, 'post').mockRejectedValue(lost);
  // The first three differ from the request by a reference number, by being a proforma or by their
  // total. '5' has the right total, 2 × 500 less 100 plus 18%, but another customer.
  const others = [
    { invoice_id: '1', total: 1062, reference_number: 'ENG/2' },
    { invoice_id: '2', total: 1062, document_type: 'Proforma' },
    { invoice_id: '3', total: 1000 },
    { invoice_id: '5', total: 1062, customer_name: 'Sri Traders' },
  ];
  const raised = { invoice_id: '4', total: 1062, customer_name: 'Annai Mills' };
  const get = vi.spyOn(httpHelper, 'get');
  // The first read holds three records and notes them as seen; '5' and '4' turn up only in later
  // reads.
  get.mockImplementationOnce(async (list) => noteRecords(list, others.slice(0, 3)) as never);
  get.mockResolvedValue({ data: { success: true, model: [...others, raised] } } as never);
  const item = { ...createEmptyZohoItem(), item: 'Audit', qty: 2, rate: 500, discount: 100 };
  const request = { ...createEmptyZohoInvoice(3, '60'), items: [{ ...item, taxPercentage: 18 }] };

  expect((await createZohoBooksInvoice(request, 'Annai Mills'))?.data).toMatchObject({ success: false });
  expect((await createZohoBooksInvoice(request, 'Annai Mills'))?.data).toEqual({
    success: true,
    model: raised,
  });
  // One post for two calls is the point: a second would mean a second document.
  expect(post).toHaveBeenCalledTimes(1);
});
