/*
 * Drives the two lists and their dialogs through what a user clicks and types. The services, the
 * toasts, the access hook and parts of the session are replaced, while the form hook and the
 * dialogs run for real. So the tests see both what is sent and what stays on screen after a reply.
 * Mocks are reset before each test, which must therefore set up the replies it needs.
 */
import { act, render, screen, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { getClientContacts, saveClientContact } from '@/core/api/clientContactService';
import {
  editClientCredentials,
  getClientCredentials,
  saveClientCredentials,
} from '@/core/api/clientCredentialService';
import { showErrorToast, showWarningToast } from '@/core/feedback/toasts';
import { isAdmin } from '@/core/session/loginStore';
import { ContactList } from './ContactList';
import { CredentialsList } from './CredentialsList';

vi.mock('@/core/api/clientContactService');
vi.mock('@/core/api/clientCredentialService');
vi.mock('@/core/feedback/toasts');
// After a reset isAdmin returns undefined, so a test starts without administrator rights until it
// says otherwise. The other two are plain functions, which a reset doesn't touch.
vi.mock('@/core/session/loginStore', async (original) => ({
  ...(await original<object>()),
  isAdmin: vi.fn(),
  isSupervisor: () => true,
  isFeatureFlagOn: () => true,
}));
// Access comes down to the legacy permission that the caller passes; no stored permissions are
// needed.
vi.mock('@/core/access/useAccess', () => ({
  useAccess: () => ({ can: (check: { hasLegacyPermission?: boolean }) => check.hasLegacyPermission }),
}));

/**
 * The cast to never lets one helper fit the reply type of each mocked service.
 */
const answer = (data: object) => ({ status: 200, data }) as never;
const gst = {
  id: 3,
  clientId: 1,
  name: 'GST',
  portalUrl: 'www.gst.gov.in',
  userName: 'abc',
  password: 'secret',
  // Fields that this screen doesn't know travel back with an edit.
  note: 'OTP to owner',
};
const click = (name: string) => userEvent.click(screen.getByRole('button', { name }));
/**
 * The async act lets replies that are ready settle before the test looks; after a plain render the
 * list might still be without its data. The void keeps the view from being returned to act.
 */
const draw = async (element: React.ReactElement) => {
  let view!: ReturnType<typeof render>;
  await act(async () => void (view = render(element)));
  return view;
};

beforeEach(() => vi.resetAllMocks());

it("keeps a log-in with its own client and drops another client's list at once", async () => {
  vi.mocked(getClientCredentials).mockResolvedValueOnce(answer([gst]));
  const view = await draw(<CredentialsList clientId={1} />);
  expect(screen.getByRole('link', { name: 'GST' })).toHaveAttribute('href', 'https://www.gst.gov.in/');
  await click('Update Password');
  // This read never ends, so a link still on screen could only belong to client 1.
  vi.mocked(getClientCredentials).mockReturnValue(new Promise(() => undefined));
  view.rerender(<CredentialsList clientId={2} />);
  expect(screen.queryByRole('link')).toBeNull();

  // The status is 200 but the body says no: the reason must reach the toast, and the typed
  // password must stay in the dialog.
  vi.mocked(editClientCredentials).mockResolvedValue(answer({ success: false, errorMessage: 'Too short' }));
  // A colleague has changed the user name since.
  vi.mocked(getClientCredentials).mockResolvedValue(answer([{ ...gst, userName: 'new' }]));
  const dialog = within(screen.getByRole('dialog'));
  await userEvent.type(dialog.getByLabelText('New Password'), 'x1');
  await click('Save');
  // The user name comes from the fresh read, the password from the dialog, and the note survives
  // though no field shows it.
  expect(editClientCredentials).toHaveBeenCalledWith({ ...gst, userName: 'new', password: 'x1' });
  expect(showErrorToast).toHaveBeenCalledWith('Too short');
  expect(dialog.getByLabelText('New Password')).toHaveValue('x1');
});

it('saves a log-in without a portal name, but not without a password', async () => {
  vi.mocked(getClientCredentials).mockResolvedValue(answer([]));
  await draw(<CredentialsList clientId={1} />);
  await click('Add Credentials');
  await userEvent.type(screen.getByLabelText('Portal URL'), 'a.in');
  await userEvent.type(screen.getByLabelText('Username'), 'u');
  await click('Save');
  // URL and user name are filled in, so the password is the only thing lacking.
  expect(showWarningToast).toHaveBeenCalledWith('Please enter the details');
  expect(saveClientCredentials).not.toHaveBeenCalled();
  await userEvent.type(screen.getByLabelText('Password'), 'p');
  vi.mocked(saveClientCredentials).mockResolvedValue(answer({ success: true }));
  await click('Save');
  // The name was never typed, so its key is absent rather than an empty text.
  expect(saveClientCredentials).toHaveBeenCalledWith(
    {
      clientId: 1,
      portalUrl: 'a.in',
      userName: 'u',
      password: 'p',
    },
    expect.any(String),
  );
  // Once when the list was mounted, once when the dialog closed after the save.
  expect(getClientCredentials).toHaveBeenCalledTimes(2);
});

// An id of 0 must count as no client, just like null.
it.each([0, null])('neither reads nor adds records for the client %s', async (clientId) => {
  await draw(
    <>
      <CredentialsList clientId={clientId} />
      <ContactList clientId={clientId} />
    </>,
  );
  expect(getClientCredentials).not.toHaveBeenCalled();
  expect(getClientContacts).not.toHaveBeenCalled();
  expect(screen.queryByRole('button')).toBeNull();
});

it('adds a contact once, without empty texts, and hides the contacts for administrators', async () => {
  vi.mocked(getClientContacts).mockResolvedValue(
    answer([
      { id: 1, clientId: 1, contactPerson: 'Asha', isAdminOnly: false, enableWhatsapp: false },
      { id: 2, clientId: 1, contactPerson: 'Owner', isAdminOnly: true, enableWhatsapp: false },
    ]),
  );
  await draw(<ContactList clientId={1} />);
  expect(screen.getByDisplayValue('Asha')).toBeVisible();
  expect(screen.queryByDisplayValue('Owner')).toBeNull();

  // The reply takes 50 ms, so the second click of the double click below falls while the first
  // save is still under way.
  vi.mocked(saveClientContact).mockImplementation(
    () => new Promise((resolve) => setTimeout(() => resolve(answer({ success: true })), 50)),
  );
  // The list was drawn before this switch, and opening the dialog doesn't draw it again, so the
  // form still has the rights of a non-administrator.
  vi.mocked(isAdmin).mockReturnValue(true);
  await click('Add Contact');
  const dialog = within(screen.getByRole('dialog'));
  // They would not see it any more.
  expect(dialog.queryByLabelText('Admin Only')).toBeNull();
  await userEvent.type(dialog.getByLabelText('Email'), 'r@x.in');
  // An email without a contact person is refused.
  await click('Save');
  expect(showWarningToast).toHaveBeenCalled();
  await userEvent.type(dialog.getByLabelText('Contact Person'), 'Ravi');
  // Typing and clearing leaves an empty text in the form, which must not appear in what is sent.
  await userEvent.type(dialog.getByLabelText('Phone'), '9');
  await userEvent.clear(dialog.getByLabelText('Phone'));
  await userEvent.dblClick(dialog.getByRole('button', { name: 'Save' }));
  expect(saveClientContact).toHaveBeenCalledExactlyOnceWith(
    {
      clientId: 1,
      contactPerson: 'Ravi',
      email: 'r@x.in',
      isAdminOnly: false,
      enableWhatsapp: false,
    },
    expect.any(String),
  );
  // The reload after the save draws the list again, now with administrator rights, so the hidden
  // contact appears. The find waits for the delayed reply.
  expect(await screen.findByDisplayValue('Owner')).toBeVisible();
});
