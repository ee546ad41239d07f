/*
 * Drives the whole lead dialog through its buttons and fields, with the services, the toasts and
 * `confirmDiscard` mocked. Each test sets the answers it needs, acts, and checks what was sent,
 * told or left on screen. The lookups keep their real cache, which is emptied before each test.
 * Dialogs lie on top of each other and share button names, so the tests take the last match for
 * the upper dialog and the first for the lead's own.
 */
import { fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { saveClient } from '@/core/api/clientService';
import { getCountries, getCrmStatuses } from '@/core/api/lookupService';
import { getAllUsers } from '@/core/api/userService';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { confirmDiscard } from '@/core/records/confirmDiscard';
import { queryClient } from '@/core/lookups/queryClient';
import { lookups } from '@/core/lookups/lookups';
import { refreshLookup } from '@/core/lookups/useLookup';
import * as service from '../leadService';
import { LeadContainer } from './LeadContainer';

vi.mock('../leadService');
vi.mock('@/core/records/confirmDiscard');
vi.mock('@/core/api/lookupService');
vi.mock('@/core/api/userService');
vi.mock('@/core/api/clientService');
vi.mock('@/core/feedback/toasts');

/**
 * `never` fits the return type of whichever service is mocked, so short bodies can stand for full
 * replies.
 */
const reply = (data: unknown) => ({ data }) as never;
/**
 * Stage 7 is the one status mocked below, and the null `clientId` lets the convert button appear.
 */
const lead = { id: 5, name: 'Acme', mobile: '98', statusId: 7, clientId: null };
const onClose = vi.fn();

beforeEach(() => {
  // Drops answers as well as counts, so the defaults have to be set after it.
  vi.resetAllMocks();
  // Otherwise users and statuses read by one test would still be there in the next, and its calls
  // would not be made.
  queryClient.clear();
  vi.mocked(getCrmStatuses).mockResolvedValue(reply([{ id: 7, name: 'New' }]));
  vi.mocked(getAllUsers).mockResolvedValue(reply([{ id: 3, userName: 'asha' }]));
  vi.mocked(getCountries).mockResolvedValue(reply([]));
  vi.mocked(service.getLead).mockResolvedValue(reply(lead));
  for (const read of [service.getLeadTags, service.getAllTags, service.getLeadActivities])
    vi.mocked(read).mockResolvedValue(reply([]));
});

/** What the last save makes of the newest lead. */
const sentOver = (newest: object) => {
  // Fails when nothing has been sent yet, so a test has to wait for the save first.
  const [, changes] = vi.mocked(service.changeLead).mock.lastCall!;
  // A save may pass a function of the newest lead. Calling it here with a chosen lead shows what
  // would be stored over that one.
  return typeof changes === 'function' ? changes(newest as never) : changes;
};
/**
 * `getByRole` throws on two matches, so this serves only while the lead's dialog is the only one
 * open.
 */
const save = () => screen.getByRole('button', { name: 'Save and Close' });

it('makes one lead of two presses, in the first stage, and keeps a refused one', async () => {
  render(<LeadContainer onClose={onClose} />);
  const name = await screen.findByLabelText('Lead Name');
  // The stage of a new lead comes from the statuses, so they have to be there before saving.
  await screen.findByText('New');
  await userEvent.type(name, 'Sri Traders');
  vi.mocked(service.addLeads).mockResolvedValueOnce(
    reply({ success: false, errorMessage: { mobile: 'No mobile', email: 'No e-mail' } }),
  );
  fireEvent.click(save());
  // One toast for each message of the reply: mobile and e-mail.
  await waitFor(() => expect(showErrorToast).toHaveBeenCalledTimes(2));
  expect(name).toHaveValue('Sri Traders');

  // Clears the count of the refused attempt, so that the one call expected below belongs to the
  // two presses.
  vi.mocked(service.addLeads)
    .mockClear()
    .mockResolvedValue(reply({ success: true }));
  const button = await screen.findByRole('button', { name: 'Save and Close' });
  fireEvent.click(button);
  // Comes before the first press has been answered, which is when a second lead could be made.
  fireEvent.click(button);
  await waitFor(() => expect(onClose).toHaveBeenCalledTimes(1));
  expect(service.addLeads).toHaveBeenCalledTimes(1);
  expect(service.addLeads).toHaveBeenCalledWith(
    expect.objectContaining({ name: 'Sri Traders', statusId: 7 }),
    expect.any(String),
  );
});

it('sends nothing over a lead that could not be read', async () => {
  // Undefined stands for a read that got no answer.
  vi.mocked(service.getLead).mockResolvedValue(undefined);
  render(<LeadContainer id={5} onClose={onClose} />);
  await screen.findByRole('button', { name: 'Try again' });
  fireEvent.click(save());
  // Without the stored lead there is nothing to compare with, so the press may only repeat the
  // message.
  expect(service.changeLead).not.toHaveBeenCalled();
  expect(showErrorToast).toHaveBeenLastCalledWith('Failed to load lead data');
});

it('says when the client of a converted lead could not be kept with it, and sends it with the next save', async () => {
  render(<LeadContainer id={5} onClose={onClose} />);
  fireEvent.click(await screen.findByTitle('Convert to Client'));
  vi.mocked(saveClient).mockResolvedValue(reply({ success: true, model: { id: 44 } }));
  // Only the first save of the lead fails: client 44 exists by then, but the stored lead does not
  // know of it.
  vi.mocked(service.changeLead).mockResolvedValueOnce(undefined);
  fireEvent.click(screen.getAllByRole('button', { name: 'Save and Close' }).at(-1) as HTMLElement);
  await waitFor(() => expect(showErrorToast).toHaveBeenCalledWith('Failed to update lead'));
  expect(showSuccessToast).toHaveBeenCalledWith('Lead successfully converted to client');
  // The copy in the dialog holds client 44 although its save failed, so a second conversion is not
  // offered.
  expect(screen.queryByTitle('Convert to Client')).toBeNull();
  vi.mocked(service.changeLead).mockResolvedValue(reply({ success: true }));
  fireEvent.click(save());
  await waitFor(() => expect(onClose).toHaveBeenCalled());
  // Applied to a lead whose `clientId` is still null, the later save has to bring the 44 along.
  expect(sentOver(lead)).toMatchObject({ clientId: 44 });
});

it('stores what is typed together with the client that was made of it', async () => {
  vi.mocked(saveClient).mockResolvedValue(reply({ success: true, model: { id: 44 } }));
  vi.mocked(service.changeLead).mockResolvedValue(reply({ success: true }));
  render(<LeadContainer id={5} onClose={onClose} />);
  await userEvent.type(await screen.findByLabelText('Lead Name'), ' Traders');
  fireEvent.click(screen.getByTitle('Convert to Client'));
  fireEvent.click(screen.getAllByRole('button', { name: 'Save and Close' }).at(-1) as HTMLElement);
  // The newest lead has the client already but still the name 'Acme'. The save has to add '
  // Traders' without losing 44.
  await waitFor(() =>
    expect(sentOver({ ...lead, clientId: 44 })).toMatchObject({ name: 'Acme Traders', clientId: 44 }),
  );
});

it('makes one client of a lead, also when the dialog was closed without an answer and opened again', async () => {
  // Neither stored nor refused for certain, so the user may well try again.
  const lost = reply({ success: false, isInDoubt: true });
  vi.mocked(saveClient).mockReset().mockResolvedValue(lost);
  render(<LeadContainer id={5} onClose={onClose} />);
  // Each round opens, saves and closes; `tries` is the number of calls expected up to then.
  for (const tries of [1, 2]) {
    fireEvent.click(await screen.findByTitle('Convert to Client'));
    const dialog = within(screen.getAllByRole('dialog').at(-1)!);
    fireEvent.click(dialog.getByRole('button', { name: 'Save and Close' }));
    await waitFor(() => expect(saveClient).toHaveBeenCalledTimes(tries));
    // Waits until the answer is in and the dialog lets itself be closed.
    await waitFor(() => expect(dialog.getAllByRole('button', { name: 'Close' }).at(-1)).toBeEnabled());
    fireEvent.click(dialog.getAllByRole('button', { name: 'Close' }).at(-1)!);
    await waitFor(() => expect(screen.getAllByRole('dialog')).toHaveLength(1));
  }
  // The second argument is the request id. For an unchanged offer, `convert` builds it from the
  // lead, `lead-5`, so both rounds carry the same one.
  const [first, second] = vi.mocked(saveClient).mock.calls.map(([, requestId]) => requestId);
  expect(second).toBe(first);
});

it('starts a new activity from the latest one and takes its outcome into the lead', async () => {
  const activity = (id: number, activityDate: string, nextAction: string) => ({
    ...{ id, leadId: 5, activityDate, nextAction, nextActionDate: '2026-04-01T00:00:00' },
  });
  // The newest activity, 5 March, stands in the middle, so taking simply the first or the last
  // entry would not give "Visit".
  vi.mocked(service.getLeadActivities).mockResolvedValue(
    reply([
      activity(1, '2026-03-01T00:00:00', 'Write'),
      activity(2, '2026-03-05T00:00:00', 'Visit'),
      activity(3, '2026-03-03T00:00:00', 'Call'),
    ]),
  );
  render(<LeadContainer id={5} onClose={onClose} />);
  await screen.findByText('Visit');
  fireEvent.click(screen.getByTitle('Add Activity'));
  const dialog = screen.getAllByRole('dialog').at(-1) as HTMLElement;
  const field = (name: string) => dialog.querySelector(`[name="${name}"]`) as HTMLInputElement;
  expect(field('nextAction')).toHaveValue('Visit');
  // The day comes first: 2026-04-01 is shown as 01/04/2026.
  expect(field('nextActionDate')).toHaveValue('01/04/2026');
  const press = () =>
    fireEvent.click(screen.getAllByRole('button', { name: 'Save and Close' }).at(-1) as HTMLElement);
  fireEvent.change(field('nextActionDate'), { target: { value: '' } });
  fireEvent.blur(field('nextActionDate'));
  press();
  // Checked without waiting, so the missing date has to be noticed before anything is sent.
  expect(showErrorToast).toHaveBeenLastCalledWith('Please enter the next action date');
  fireEvent.change(field('nextActionDate'), { target: { value: '02/05/2026' } });
  fireEvent.change(field('nextAction'), { target: { value: 'Send the offer' } });
  vi.mocked(service.createActivity).mockResolvedValue(reply({ success: true }));
  press();
  // One dialog left means that the activity's own has closed.
  await waitFor(() => expect(screen.getAllByRole('dialog')).toHaveLength(1));
  expect(service.createActivity).toHaveBeenCalledWith(
    expect.objectContaining({ leadId: 5, leadStatusId: 7 }),
    expect.any(String),
  );
  // The mocked history still gives the three old activities, so the new action and date can only
  // come from the lead's form.
  expect(screen.getByText('Send the offer')).toBeInTheDocument();
  expect(screen.getByText('02/05/2026')).toBeInTheDocument();
});

it('sends only what was changed here, and asks before an activity that was begun is dropped', async () => {
  render(<LeadContainer id={5} onClose={onClose} />);
  await userEvent.type(await screen.findByLabelText('Contact Person'), 'Uma');
  fireEvent.click(screen.getByTitle('Add Activity'));
  const dialog = screen.getAllByRole('dialog').at(-1) as HTMLElement;
  fireEvent.change(dialog.querySelector('[name="note"]') as HTMLElement, { target: { value: 'Wants 2' } });
  fireEvent.click(within(dialog).getAllByRole('button', { name: 'Close' })[0] as HTMLElement);
  // The mock answers undefined, which counts as a no: the dialog stays and so does the note.
  await waitFor(() => expect(confirmDiscard).toHaveBeenCalledTimes(1));
  expect(dialog.querySelector('[name="note"]')).toHaveValue('Wants 2');

  vi.mocked(service.changeLead).mockResolvedValue(reply({ success: true }));
  // The activity's dialog is still open, so the first button is the lead's.
  fireEvent.click(screen.getAllByRole('button', { name: 'Save and Close' })[0] as HTMLElement);
  await waitFor(() => expect(service.changeLead).toHaveBeenCalledOnce());
  // Someone else has changed the mobile from 98 to 99. The form still holds 98, but only the
  // contact person was typed here, so 99 has to stay.
  const newest = { ...lead, mobile: '99' };
  expect(sentOver(newest)).toMatchObject({ ...newest, contactPerson: 'Uma' });
});

it('takes what it has sent itself, but not what a colleague has emptied, for known when an answer got lost', async () => {
  // Plays the server's record over several saves.
  let stored: object = lead;
  vi.mocked(service.changeLead).mockImplementation(async () => {
    // The running call is already the last one noted, so `sentOver` applies this very save. When
    // it yields nothing, the record stays as it was.
    stored = sentOver(stored) ?? stored;
    return undefined;
  });
  render(<LeadContainer id={5} onClose={onClose} />);
  const person = await screen.findByLabelText('Contact Person');
  const mobile = screen.getByLabelText('Mobile');
  const saveWith = async (field: HTMLElement, text: string) => {
    // Counted before typing, so that the wait below is for this save and not an earlier one.
    const calls = vi.mocked(service.changeLead).mock.calls.length;
    await userEvent.type(field, text);
    fireEvent.click(await screen.findByRole('button', { name: 'Save and Close' }));
    await waitFor(() => expect(service.changeLead).toHaveBeenCalledTimes(calls + 1));
    await screen.findByRole('button', { name: 'Save and Close' });
  };
  await saveWith(person, 'Uma');
  // The record now says 'Uma', which the form never read but did send. It must not pass for
  // someone else's change, so 'Uma Devi' gets stored.
  await saveWith(person, ' Devi');
  expect(stored).toMatchObject({ contactPerson: 'Uma Devi' });
  // Here the change does come from elsewhere: the form knows 98 and makes it 987, but the emptied
  // mobile has to win.
  stored = { ...stored, mobile: '' };
  await saveWith(mobile, '7');
  expect(stored).toMatchObject({ mobile: '' });
});

it('tells once that users could not be read, not again while the next opening reads them', async () => {
  const first = render(<LeadContainer onClose={onClose} />);
  await waitFor(() => expect(getAllUsers).toHaveBeenCalled());
  // The first read went well; the second, forced by the refresh, fails and brings the one toast.
  vi.mocked(getAllUsers).mockResolvedValueOnce(undefined);
  await refreshLookup(lookups.users);
  await waitFor(() => expect(showErrorToast).toHaveBeenCalledExactlyOnceWith('Failed to load users'));
  first.unmount();
  render(<LeadContainer onClose={onClose} />);
  // The third read belongs to the new opening. The old failure must not be told again while it
  // runs.
  await waitFor(() => expect(getAllUsers).toHaveBeenCalledTimes(3));
  expect(showErrorToast).toHaveBeenCalledTimes(1);
});
