/*
 * Runs the log-in and contact panels as a user would, through labels and buttons, and checks what
 * reaches the mocked services. The components and the useClientRecords hook are real; services,
 * dialogs and toasts are mocked. The tests share one permission mock and one ref, and beforeEach
 * resets the mocks and then sets the default answers, so a test sets only what differs for it.
 */
import { render, screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { createRef } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { AccessContext, type AccessContextValue } from '@/core/access/useAccess';
import { getClientContacts, updateClientContact } from '@/core/api/clientContactService';
import {
  deleteClientCredentials,
  editClientCredentials,
  getClientCredentials,
  saveClientCredentials,
} from '@/core/api/clientCredentialService';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showWarningToast } from '@/core/feedback/toasts';
import { ClientContactList } from './ClientContactList';
import { CredentialManager } from './CredentialManager';
import type { ClientRecordsHandle } from './useClientRecords';

// Vitest moves these calls above the imports, so the components receive the mocked modules as
// well.
vi.mock('@/core/api/clientContactService');
vi.mock('@/core/api/clientCredentialService');
vi.mock('@/core/feedback/dialogs');
vi.mock('@/core/feedback/toasts');

/**
 * Wraps a body the way a reply carries it. The cast to never lets one helper fit the reply type of
 * every service.
 */
const answer = (data: unknown) => ({ data }) as never;
/**
 * Answers each permission question of the rendered tree, so one return value opens or shuts the
 * whole panel.
 */
const can = vi.fn();
/**
 * Filled by whichever list is rendered; it lets a test ask mayClose as the surrounding dialog
 * would.
 */
const panel = createRef<ClientRecordsHandle>();
const open = (List: typeof CredentialManager | typeof ClientContactList) =>
  render(
    <AccessContext value={{ can } as unknown as AccessContextValue}>
      <List ref={panel} clientId={7} isListOnly={false} />
    </AccessContext>,
  );
/**
 * A string has to match the whole name with its case, so "Edit: GST" and "Edit: gst" reach
 * different cards.
 */
const press = (name: string | RegExp) => userEvent.click(screen.getByRole('button', { name }));

/**
 * Its name is one of the known portals, and its address is a script, which must not become a link.
 */
const gst = {
  id: 1,
  clientId: 7,
  name: 'GST',
  portalUrl: 'javascript:alert(1)',
  userName: 'rao',
  password: 'Pw1',
};
/**
 * Differs from the known portal "GST" in case alone, so it has to count as another portal. Its
 * address lacks the scheme, which the link must add.
 */
const bank = {
  id: 2,
  clientId: 7,
  name: 'gst',
  portalUrl: 'www.bank.example',
  userName: 'x',
  password: 'Pw2',
};

beforeEach(() => {
  // The reset also drops return values, so the permission and the records have to be set after it.
  vi.resetAllMocks();
  can.mockReturnValue(true);
  vi.mocked(getClientCredentials).mockResolvedValue(answer([gst, bank]));
});

it('reads no log-in for who may not see them', () => {
  can.mockReturnValue(false);
  expect(open(CredentialManager).container).toBeEmptyDOMElement();
  expect(getClientCredentials).not.toHaveBeenCalled();
});

it('links only to web pages and shows a password when asked', async () => {
  open(CredentialManager);
  // findByRole fails on more than one match, so this also proves that the record with the script
  // address has no link.
  expect(await screen.findByRole('link')).toHaveAttribute('href', 'https://www.bank.example/');
  expect(screen.queryByText('Pw1')).toBeNull();
  // The cards follow the order of the answer, so the first button belongs to the record with
  // "Pw1".
  await userEvent.click(screen.getAllByRole('button', { name: 'Show Password' })[0]!);
  expect(screen.getByText('Pw1')).toBeVisible();
  expect(screen.queryByText('Pw2')).toBeNull();

  vi.mocked(deleteClientCredentials).mockResolvedValue(answer({ success: true }));
  await press('Remove: gst');
  expect(deleteClientCredentials).toHaveBeenCalledWith(2);
  // Removing a log-in asks no question; the click goes straight to the service.
  expect(confirmDialog).not.toHaveBeenCalled();
  // Removing record 2 reads the list again, and record 1 stays revealed because the panel
  // remembers its id.
  expect(await screen.findByText('Pw1')).toBeVisible();
});

it('fills in the known portals and keeps what was typed', async () => {
  open(CredentialManager);
  await screen.findByRole('link');
  await press('Add Credentials');
  const form = within(screen.getByRole('region', { name: 'Add Credentials' }));
  await userEvent.selectOptions(form.getByLabelText('Portal Name'), 'GST');
  await userEvent.type(form.getByLabelText('Username'), 'devi');
  expect(form.getByLabelText<HTMLInputElement>('Portal URL').value).toContain('/services/login');
  // The user name is filled in and the password is not, so the check stops at the password: one
  // warning, and the cursor goes to that field.
  await press('Add Credentials');
  expect(showWarningToast).toHaveBeenCalledWith('Please enter the details');
  expect(form.getByLabelText('Password')).toHaveFocus();

  await userEvent.type(form.getByLabelText('Password'), 'Secret1');
  await userEvent.selectOptions(form.getByLabelText('Portal Name'), 'Others');
  await userEvent.type(form.getByLabelText('Other Portal Name'), 'Bank');
  // Going from a known portal to "Others" empties the address that the known one had filled in.
  expect(form.getByLabelText('Portal URL')).toHaveValue('');

  // The user declines to drop the typed text. Both the other record's edit button and mayClose
  // must respect that, and the save below still sends "Bank" and "devi".
  vi.mocked(confirmDialog).mockResolvedValue(false);
  await press('Edit: gst');
  expect(await panel.current?.mayClose()).toBe(false);
  vi.mocked(saveClientCredentials).mockResolvedValue(answer({ success: true }));
  await press('Add Credentials');
  await waitFor(() => expect(form.queryByLabelText('Username')).toBeNull());
  // The new record goes out without an id, and the second argument is the request id that the form
  // adds.
  expect(saveClientCredentials).toHaveBeenCalledWith(
    {
      clientId: 7,
      name: 'Bank',
      portalUrl: '',
      userName: 'devi',
      password: 'Secret1',
    },
    expect.any(String),
  );
  // The saved form was emptied, so this opens although the dialog mock would still answer false.
  await press('Edit: gst');
  expect(screen.getByLabelText('Portal Name')).toHaveValue('Others');
  expect(screen.getByLabelText('Other Portal Name')).toHaveValue('gst');
});

it('leaves an emptied phone out of a contact', async () => {
  const contact = {
    id: 4,
    clientId: 7,
    contactPerson: 'Uma',
    phone: '98',
    email: 'u@x.example',
    isAdminOnly: true,
  };
  vi.mocked(getClientContacts).mockResolvedValue(answer([contact]));
  vi.mocked(updateClientContact).mockResolvedValue(answer({ success: true }));
  open(ClientContactList);
  await screen.findByText('Admin Only');
  await press('Edit: Uma');
  await userEvent.clear(screen.getByLabelText('Phone'));
  await press('Update Contact');
  // The expected record has no phone at all. An emptied field sent as '' would fail here, while
  // the flag for admins, which was not touched, has to come back unchanged.
  const { phone: _, ...rest } = contact;
  await waitFor(() => expect(updateClientContact).toHaveBeenCalledWith(rest));
});

it('opens no other log-in while one is being saved: the answer would close it', async () => {
  // The executor of the promise below replaces this at once, so the test decides when the save is
  // answered.
  let reply: (body: never) => void = () => undefined;
  vi.mocked(editClientCredentials).mockReturnValue(new Promise<never>((resolve) => (reply = resolve)));
  // The user would agree to drop the text, so only the running save can be what keeps the other
  // record from opening.
  vi.mocked(confirmDialog).mockResolvedValue(true);
  open(CredentialManager);
  await screen.findByRole('link');
  await press('Edit: GST');
  await userEvent.type(screen.getByLabelText('Username'), 'na');
  await press('Update Credential');
  await press('Edit: gst');
  // "rao" plus the typed "na": the first record is still in the form, not the "x" of the second.
  expect(screen.getByLabelText('Username')).toHaveValue('raona');
  await waitFor(() => expect(editClientCredentials).toHaveBeenCalled());
  reply(answer({ success: true }));
  await waitFor(() => expect(screen.queryByLabelText('Username')).toBeNull());
  // Once the answer has come and closed the form, the same click opens the second record.
  await press('Edit: gst');
  expect(screen.getByLabelText('Username')).toHaveValue('x');
});
