/*
 * Walks the books connection from start to end against a running service: listing fails at first,
 * the consent page is accepted, a proforma is raised and then issued. The steps must keep their
 * order, as later ones use the state, the organisation id or the document id that earlier ones
 * brought.
 */
import { expect, it } from 'vitest';
import type { ZohoConnection } from '@/core/types/zohoConnection';
import { sampleLogins } from '../../sample/sampleLogins';
import { startForTest } from '../../startForTest';

it('connects an account on its own page, raises documents in it and issues a draft', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn(sampleLogins.roleAdmin.userName);
  const call = async (method: string, path: string, body?: unknown) =>
    (await ask(method, path, body, token)).body as any; // eslint-disable-line @typescript-eslint/no-explicit-any
  const request = { clientId: (await call('GET', 'clients'))[0].id, documentType: 'Proforma' };
  expect(await call('GET', 'ZohoBooks/invoices')).toMatchObject({ success: false });

  const { url } = await call('GET', 'ZohoBooks/authorize');
  // Books alone has a third organisation with this ending, so the text also shows that the page is
  // for the right product.
  expect(await (await fetch(url)).text()).toContain('Rao Shenoy LLP Overseas');
  const form = new FormData();
  form.set('state', new URL(url).searchParams.get('state')!);
  form.set('answer', 'accept');
  expect(await (await fetch(url, { method: 'POST', body: form })).text()).toContain('is connected');
  // The first answer cleared the state, so the same form no longer finds an account.
  expect((await fetch(url, { method: 'POST', body: form })).status).toBe(410);

  const connection: ZohoConnection = await call('GET', 'ZohoBooks');
  expect(connection).toMatchObject({ connected: true, organizationSelected: false });
  // The second organisation is not the one a call falls back to when none is chosen, so the calls
  // for this document have to name it.
  const organizationId = connection.organizations![1]!.organizationId;
  // 3 * 33.35 is 100.05, less 0.05 is 100, and with 18 % tax 118.
  const line = { item: 'Audit', qty: 3, rate: 33.35, discount: 0.05, taxPercentage: 18 };
  const { model } = await call('POST', 'ZohoBooks/invoices', { ...request, organizationId, items: [line] });
  expect(model).toMatchObject({ invoice_number: 'PRO-000001', status: 'draft', total: 118, balance: 118 });

  const send = `ZohoBooks/invoices/${model.invoice_id}/send?organizationId=${organizationId}`;
  // The two calls run one after the other, so the second meets a document that is no longer a
  // draft.
  expect([(await call('POST', send, {})).success, (await call('POST', send, {})).success]).toEqual([
    true,
    false,
  ]);
  const listed = await call('GET', `ZohoBooks/invoices?organizationId=${organizationId}`);
  expect(listed.model).toMatchObject([{ status: 'sent', document_type: 'Invoice' }]);
  // No organisation is named here, so the call falls back to the first one and gets as far as the
  // tax check.
  const oddTax = { ...request, items: [{ ...line, taxPercentage: 17 }] };
  expect((await call('POST', 'ZohoBooks/invoices', oddTax)).errorMessage).toContain('17 %');
});
