/*
 * Follows a document from the form to the list with the service mocked. The first two tests render
 * the editor and watch when the caller hears of a created document; the third renders the list
 * through its states, from not connected to partly refused. Shared replies and clients are set up
 * once, and the calls are forgotten before each test.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { lookups } from '@/core/lookups/lookups';
import { changeLookup } from '@/core/lookups/useLookup';
import type { Client } from '@/core/types/client';
import { notConnected, type ZohoConnection } from '@/core/types/zohoConnection';
import { ZohoBooksList } from './ZohoBooksList';
import { ZohoInvoiceContainer } from './ZohoInvoiceContainer';
import { zohoBooksCalls, zohoInvoiceCalls } from './zohoService';
import { Allowed } from '../../../tests/Allowed';

vi.mock('./zohoService');
vi.mock('@/core/feedback/toasts');
// No company is known here, so the editor falls back to the states of India.
vi.mock('@/core/company/companyService', () => ({ getCompany: async () => undefined }));
// The rest of the lookup service stays real; only the states are replaced.
vi.mock('@/core/api/lookupService', async (load) => ({
  ...(await load<object>()),
  getStates: async () => undefined,
}));

const answer = (data: unknown) => ({ data }) as never;
const organizations = [
  { organizationId: '1', name: 'Firm' },
  { organizationId: '2', name: 'Branch' },
];
/**
 * Two organisations, so that the list has several to ask and the editor has to settle on a
 * default.
 */
const status: ZohoConnection = { ...notConnected, connected: true, organizations };
const clients = [{ id: 4, name: 'Murugan', code: 'C4' }] as Client[];
beforeEach(() => {
  vi.clearAllMocks();
  changeLookup(lookups.clients, () => clients);
});

// Three attempts on one open form: one without a rate, one refused by the service, and one that
// succeeds.
it('raises a document once, keeps the form when refused, and never calls a created one a failure', async () => {
  const create = vi.mocked(zohoInvoiceCalls.createInvoice);
  // Throws on purpose: the document exists by then, so a failure in the caller's follow-up must
  // not be shown as a failure to create it.
  const onCreated = vi.fn(() => {
    throw new Error('the fee');
  });
  const onClose = vi.fn();
  render(
    <ZohoInvoiceContainer
      {...{ status, clients, onCreated, onClose }}
      defaultClientId={4}
      taskPrefill={{ title: 'Audit' }}
    />,
    { wrapper: Allowed },
  );
  // A double click stands for an impatient user; it must still lead to one request.
  const save = () => userEvent.dblClick(screen.getByRole('button', { name: 'Save and Close' }));
  // The prefill has a title but no amount, so the first attempt stops at the missing rate.
  await save();
  expect(showErrorToast).toHaveBeenLastCalledWith('Please add at least one item with a quantity and a rate.');
  await userEvent.type(screen.getByLabelText('Rate 1'), '1250.75');

  // Holds for one call only. The form must stay open afterwards with the typed rate still in it.
  create.mockResolvedValueOnce(answer({ success: false, errorMessage: 'No such tax.' }));
  await userEvent.click(await screen.findByRole('button', { name: 'Save and Close' }));
  await waitFor(() => expect(showErrorToast).toHaveBeenLastCalledWith('No such tax.'));
  expect([onClose.mock.calls.length, screen.getByLabelText('Rate 1')]).toEqual([
    0,
    expect.objectContaining({ value: '1250.75' }),
  ]);

  // Both are cleared so that the checks below count the last attempt alone.
  create.mockClear();
  vi.mocked(showErrorToast).mockClear();
  // Keeps the request open until the test answers it. With an immediate reply, the second click
  // might come after the end of the first save and prove nothing.
  let reply = (_: never) => {};
  create.mockReturnValue(new Promise((resolve) => (reply = resolve)) as never);
  await save();
  reply(answer({ success: true, model: { invoice_number: 'INV-7' } }));
  await waitFor(() => expect(onClose).toHaveBeenCalledOnce());
  expect(create).toHaveBeenCalledOnce();
  // The first organisation is expected as the default, and the typed '1250.75' must go out as a
  // number.
  const request = { organizationId: '1', items: [expect.objectContaining({ item: 'Audit', rate: 1250.75 })] };
  expect(onCreated).toHaveBeenCalledExactlyOnceWith(
    { invoice_number: 'INV-7' },
    expect.objectContaining(request),
  );
  expect(showSuccessToast).toHaveBeenCalledWith('Invoice INV-7 created in Zoho.');
  // Holds although onCreated has thrown.
  expect(showErrorToast).not.toHaveBeenCalled();
});

// The first reply leaves open whether the document was made, so the caller must not hear of it and
// the form must stay. Only the second, with the document in it, may lead to onCreated.
it('charges the task only once a document is known to be there', async () => {
  const document = { invoice_id: '9', invoice_number: 'INV-9', total: 500 };
  vi.mocked(zohoInvoiceCalls.createInvoice)
    .mockResolvedValueOnce(answer({ success: false, isInDoubt: true }))
    .mockResolvedValueOnce(answer({ success: true, model: document }));
  const [onCreated, onClose] = [vi.fn(), vi.fn()];
  const task = { taskId: 7, defaultClientId: 4, taskPrefill: { title: 'Audit', amount: 500 } };
  render(<ZohoInvoiceContainer {...{ status, clients, onCreated, onClose }} {...task} />, {
    wrapper: Allowed,
  });
  const save = () => userEvent.click(screen.getByRole('button', { name: 'Save and Close' }));
  // Each round first checks that nothing has been reported yet, then changes the rate and saves.
  // The second check thus comes after the doubtful reply.
  for (const digit of ['1', '2']) {
    expect(onCreated).not.toHaveBeenCalled();
    await userEvent.type(screen.getByLabelText('Rate 1'), digit);
    await save();
  }
  await waitFor(() => expect(onClose).toHaveBeenCalled());
  // Exactly once, and with the document of the second reply.
  expect(onCreated).toHaveBeenCalledExactlyOnceWith(document, expect.anything());
});

// One tree is rendered again with other props, so the list has to pass from each state to the next
// without being mounted by hand.
it('shows the documents of the organisations that answer, and says what the others refused', async () => {
  const read = vi.mocked(zohoBooksCalls.getInvoices);
  const document = { invoice_id: '9', invoice_number: 'INV-9', total: 118, balance: 118, status: 'UNPAID' };
  // Replies by organisation: '1' refuses, and any other id gets the one document.
  read.mockImplementation(async (_from, _to, id) =>
    id === '1'
      ? answer({ success: false, errorMessage: 'Try later.' })
      : answer({ success: true, model: [document] }),
  );
  const list = (connection: ZohoConnection, can = true) => (
    <Allowed can={() => can}>
      <ZohoBooksList status={connection} />
    </Allowed>
  );
  const { rerender } = render(list(notConnected));
  expect(screen.getByRole('heading')).toHaveTextContent('Zoho Books is not connected');
  expect(screen.getByRole('link', { name: 'Settings' })).toBeVisible();
  // Without the rights to the settings, the notice stays but its link goes.
  rerender(list(notConnected, false));
  expect(screen.queryByRole('link')).toBeNull();
  rerender(list({ ...notConnected, connected: true }));
  expect(screen.getByRole('heading')).toHaveTextContent('No Zoho Books organization selected');
  // Neither of the two notices may cause a read; reading begins with the next rendering.
  expect(read).not.toHaveBeenCalled();

  rerender(list(status));
  // The grid may take long to draw its first row, so this wait has ten seconds and the whole test
  // twenty.
  expect(await screen.findByText('INV-9', {}, { timeout: 10_000 })).toBeVisible();
  expect(screen.getByText('Raised in All organizations')).toBeVisible();
  // One toast, in the words of the organisation that refused, even though the other's document is
  // on the page.
  expect(vi.mocked(showErrorToast).mock.calls).toEqual([['Try later.']]);
  // Each organisation is asked once, in the order of the status.
  expect(read.mock.calls.map(([, , id]) => id)).toEqual(['1', '2']);
}, 20_000);
