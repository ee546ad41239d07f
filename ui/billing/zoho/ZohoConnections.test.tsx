/*
 * Drives both connection cards through the section that holds them, with the service and the
 * toasts mocked. The tests follow the return from an authorisation, the refusal of an unfit
 * address and the change of the default organisation. Each sets the replies it needs first and
 * then opens the page at an address.
 */
import { render, screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { MemoryRouter, useLocation } from 'react-router';
import { beforeEach, expect, it, vi } from 'vitest';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { ConnectedTools } from './ConnectedTools';
import { notConnected } from '@/core/types/zohoConnection';
import { zohoBooksCalls, zohoInvoiceCalls } from './zohoService';
import { Allowed } from '../../../tests/Allowed';

vi.mock('./zohoService');
vi.mock('@/core/feedback/toasts');

/**
 * Wraps a reply as the callers read it, under data. The cast to never fits the reply type of every
 * call, so a test can give just the fields it needs.
 */
const answer = (data: unknown) => ({ data }) as never;
/**
 * Puts the query string on the page. An output element has the role status, by which the first
 * test finds it.
 */
const Address = () => <output>{useLocation().search}</output>;

function open(address: string, mayEdit = true) {
  render(
    <MemoryRouter initialEntries={[address]}>
      <Allowed can={() => mayEdit}>
        <ConnectedTools />
        <Address />
      </Allowed>
    </MemoryRouter>,
  );
}

// Clearing forgets the calls but not the replies set by an earlier test, so both connections are
// set back to not connected each time.
beforeEach(() => {
  vi.clearAllMocks();
  [zohoInvoiceCalls, zohoBooksCalls].forEach((calls) =>
    vi.mocked(calls.getConnection).mockResolvedValue(answer(notConnected)),
  );
});

// Opened without the right to edit: the outcome is still reported, but neither dialog offers a
// connect button. Both dialogs open, for the success and for the error, and only the tab is left
// in the address.
it('reports how an authorisation ended and takes it out of the address', async () => {
  open('/settings?tab=invoice&zoho=success&zohobooks=error&reason=Not+granted', false);
  await waitFor(() => expect(screen.getByRole('status')).toHaveTextContent(/^\?tab=invoice$/));
  expect(vi.mocked(showSuccessToast).mock.calls).toEqual([['Zoho connected successfully.']]);
  expect(vi.mocked(showErrorToast).mock.calls).toEqual([['Not granted']]);
  const dialogs = screen.getAllByRole('dialog');
  expect(dialogs.map((dialog) => within(dialog).queryByRole('button', { name: /Connect/ }))).toEqual([
    null,
    null,
  ]);
});

it.each(['javascript:alert(1)', 'http://accounts.example/sign-in', ''])(
  'sends the window to no such address: "%s"',
  async (url) => {
    vi.mocked(zohoBooksCalls.getAuthorizationUrl).mockResolvedValue(answer({ success: true, url }));
    open('/settings');
    // The second card is that of Zoho Books, by the order in the section.
    await userEvent.click(screen.getAllByRole('button', { name: 'Connect' })[1]!);
    const connect = await screen.findByRole('button', { name: 'Connect to Zoho Books' });
    await userEvent.click(connect);
    await waitFor(() =>
      expect(showErrorToast).toHaveBeenCalledWith('Could not start the Zoho Books connection.'),
    );
    // A refused start must free the button for another try.
    expect(connect).toBeEnabled();
  },
);

it('changes the default organisation, and only when another one is chosen', async () => {
  const organizations = ['Firm', 'Branch'].map((name, i) => ({ organizationId: String(i), name }));
  const connected = {
    ...notConnected,
    connected: true,
    organizationId: '0',
    organizationName: 'Firm',
    organizations,
  };
  vi.mocked(zohoInvoiceCalls.getConnection).mockResolvedValue(answer(connected));
  // With no reply for the organisations, the select has to offer those that came with the
  // connection.
  vi.mocked(zohoInvoiceCalls.getOrganizations).mockResolvedValue(undefined);
  const choose = vi.mocked(zohoInvoiceCalls.setOrganization).mockResolvedValue(answer({ success: true }));
  open('/settings');
  expect(await screen.findByText('Firm · --')).toBeVisible();
  await userEvent.click(screen.getByRole('button', { name: 'Manage' }));
  // Firm, id '0', is already the default and must cause no call; Branch, id '1', must cause one.
  // Hence the single call expected below.
  for (const name of ['Firm', 'Branch']) {
    await userEvent.click(screen.getByLabelText('Default organization'));
    await userEvent.click(screen.getByRole('option', { name }));
  }
  await waitFor(() => expect(showSuccessToast).toHaveBeenCalledWith('Zoho organization updated.'));
  expect(choose.mock.calls).toEqual([['1']]);
});
