/*
 * Drives the invoice dialog as its user would, by typing, choosing and pressing Save, with the
 * services and toasts mocked. The tests cover refused and doubtful saves, the invoice number that
 * goes with a date, changes that colleagues store meanwhile, and drafts that outlive a session.
 * Several tests queue replies in the order in which the dialog asks for them, so an additional
 * read in the dialog would shift them.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { getStates } from '@/core/api/lookupService';
import { getCompany } from '@/core/company/companyService';
import { showErrorToast, showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { lookups } from '@/core/lookups/lookups';
import { changeLookup } from '@/core/lookups/useLookup';
import { mayLeave } from '@/core/records/useAskBeforeBack';
import { clearUserLoginData, setUserLoginData } from '@/core/session/loginStore';
import { getBillingEntities, getInvoiceSettings } from '../settings/invoiceSettingsService';
import { InvoiceContainer } from './InvoiceContainer';
import { createEmptyItem } from '@/core/rules/invoiceLines';
import { getInvoiceById, saveInvoice, updateInvoice } from './invoiceService';
import { Allowed } from '../../../tests/Allowed';

// Vitest hoists these calls above the imports, so the dialog receives the mocked modules just as
// this test does.
vi.mock('@/core/company/companyService');
vi.mock('@/core/api/lookupService');
vi.mock('@/core/feedback/toasts');
vi.mock('@/core/records/confirmDiscard');
vi.mock('../settings/invoiceSettingsService');
vi.mock('./invoiceService');

/**
 * Puts the body under data, where the dialog looks for it; the cast to never lets one helper serve
 * mocks of different reply types.
 */
const answer = (data: unknown) => ({ data }) as never;
const client = { id: 7, name: 'Rao Mills', address: '1, Temple Road', stateId: 33 };

/** Nothing that another test has left typed. */
let lastUser = 0;
/**
 * Without an argument the user of the running test signs in again, which the draft test needs in
 * order to come back to its own text.
 */
const signIn = (userId = lastUser) =>
  setUserLoginData({ token: 't', refreshToken: 'r', userName: 'u', userId, companyId: 2 });

beforeEach(() => {
  // Clearing forgets the calls but keeps replies that were set to last, so the standard ones below
  // are set anew for each test.
  vi.clearAllMocks();
  // The ids rise by two, which leaves lastUser + 1 free for a test that needs a second user.
  signIn((lastUser += 2));
  changeLookup(lookups.clients, () => [client]);
  changeLookup(lookups.inactiveClients, () => []);
  vi.mocked(getCompany).mockResolvedValue(answer({ id: 2, countryId: 1, stateId: 33 }));
  vi.mocked(getStates).mockResolvedValue(answer([{ id: 33, name: 'Tamil Nadu' }]));
  vi.mocked(getBillingEntities).mockResolvedValue(
    answer([
      { id: 1, billingName: 'Default', isDefault: true, invoiceNoPrefix: 'D-', startingNumber: 4 },
      { id: 2, billingName: 'Other', invoiceNoPrefix: 'O-', bankAccounts: [{ id: 9, bankName: 'Bank' }] },
    ]),
  );
});
const save = () => userEvent.click(screen.getByRole('button', { name: 'Save and Close' }));

it('keeps a refused invoice open, and sends one at a time', async () => {
  const [onClose, onInvoiceSaved] = [vi.fn(), vi.fn().mockRejectedValue(new Error('no fee'))];
  const host = { onClose, onInvoiceSaved, clients: [client], defaultBillingEntityId: 2 };
  render(<InvoiceContainer {...host} />, { wrapper: Allowed });
  // The host names company 2 although company 1 is the default. Company 2 has no startingNumber,
  // and the number offered is then 1.
  expect(await screen.findByDisplayValue('O-1')).toBeVisible();
  await save();
  expect(showErrorToast).toHaveBeenLastCalledWith('Please select a client');
  // The fault has to reach the field itself, as its description, its focus and its invalid state,
  // and to go away once a client is chosen.
  const chooser = screen.getByRole('combobox', { name: /Client/, description: 'Please select a client' });
  expect(chooser).toHaveFocus();
  expect(chooser).toBeInvalid();

  await userEvent.click(chooser);
  await userEvent.click(await screen.findByText('Rao Mills'));
  expect(chooser).toBeValid();
  await userEvent.type(screen.getByLabelText('ITEM 1'), 'Audit');
  await userEvent.type(screen.getByLabelText('TOTAL 1'), '1180.1');

  // After a plain refusal the dialog reads the settings again, and their startingNumber of 2 turns
  // O-1 into O-2.
  vi.mocked(saveInvoice).mockResolvedValueOnce(
    answer({ success: false, errorMessage: 'The number is taken' }),
  );
  vi.mocked(getInvoiceSettings).mockResolvedValueOnce(
    answer({ id: 2, invoiceNoPrefix: 'O-', startingNumber: 2 }),
  );
  await save();
  expect(showErrorToast).toHaveBeenLastCalledWith('The number is taken');
  expect(await screen.findByDisplayValue('O-2')).toBeVisible();
  // Under another number the next try would store a second invoice.
  vi.mocked(saveInvoice).mockResolvedValueOnce(answer({ success: false, isInDoubt: true }));
  // Forgets the read that followed the refusal, so that the check below speaks of the doubtful
  // save alone.
  vi.mocked(getInvoiceSettings).mockClear();
  await save();
  // The three toasts are the missing client, the taken number and the save in doubt.
  await waitFor(() => expect(showErrorToast).toHaveBeenCalledTimes(3));
  expect(getInvoiceSettings).not.toHaveBeenCalled();
  expect(onClose).not.toHaveBeenCalled();

  // Keeps the resolver at hand, so that the save stays under way while its button is pressed a
  // second time.
  let reply = (_: never) => {};
  vi.mocked(saveInvoice).mockReturnValueOnce(new Promise((resolve) => (reply = resolve)));
  await save();
  await userEvent.click(screen.getByRole('button', { name: 'Saving...' }));
  reply(answer({ success: true, model: { id: 31 } }));
  await waitFor(() => expect(onClose).toHaveBeenCalled());
  // The calls are the refusal, the doubtful save and the success. The attempt without a client
  // sent nothing, and neither did the press during the last save.
  expect(saveInvoice).toHaveBeenCalledTimes(3);
  // Nobody chose account 9 in the dialog; it is the single account of company 2 and goes along by
  // itself.
  expect(vi.mocked(saveInvoice).mock.lastCall?.[0]).toMatchObject({
    invoiceSettingsId: 2,
    bankAccountId: 9,
    stateId: 33,
    totalAmount: 1180.1,
  });
  expect(onInvoiceSaved).toHaveBeenCalledWith(
    expect.objectContaining({ invoiceId: 31, totalAmount: 1180.1 }),
  );
  // What the host makes of it may fail; the invoice is there all the same.
  expect(showSuccessToast).toHaveBeenCalledTimes(1);
  expect(showErrorToast).toHaveBeenCalledTimes(3);
});

it('goes on with the account and the billing company that are there when those of a new invoice were deleted', async () => {
  // The prefix follows the company asked for, so the number sent later shows whose it is.
  vi.mocked(getInvoiceSettings).mockImplementation(async (id) =>
    answer({ invoiceNoPrefix: id === 1 ? 'D-' : 'O-', startingNumber: 7 }),
  );
  const begun = { clients: [{ ...client, stateId: 33 }], defaultBillingEntityId: 2 };
  render(<InvoiceContainer onClose={vi.fn()} {...begun} />, { wrapper: Allowed });
  await userEvent.click(await screen.findByRole('combobox', { name: /Client/ }));
  await userEvent.click(await screen.findByText('Rao Mills'));
  await userEvent.type(screen.getByLabelText('ITEM 1'), 'Audit');
  await userEvent.type(screen.getByLabelText('TOTAL 1'), '1180');
  vi.mocked(saveInvoice).mockResolvedValue(answer({ success: false, errorMessage: 'It is gone' }));
  const other = { id: 2, billingName: 'Other', bankAccounts: [{ id: 10, bankName: 'New bank' }] };
  const standard = { id: 1, billingName: 'Default', isDefault: true, bankAccounts: [] };
  // A row holds the companies that remain at the time of a save, and what that save sends. The
  // dialog learns of a change only through the refusal, so it shows in the next row: account 9 is
  // sent although 10 has replaced it, then 10 is sent although company 2 has gone, and at last
  // company 1 is sent with no account and its own number D-7.
  for (const [left, sent] of [
    [[standard, other], { invoiceSettingsId: 2, bankAccountId: 9 }],
    [[standard], { invoiceSettingsId: 2, bankAccountId: 10 }],
    [[standard], { invoiceSettingsId: 1, bankAccountId: null, invoiceNumber: 'D-7' }],
  ] as const) {
    vi.mocked(getBillingEntities).mockResolvedValue(answer(left));
    await save();
    expect(vi.mocked(saveInvoice).mock.lastCall?.[0]).toMatchObject(sent);
  }
});

it('offers an invoice that is dated back the next number of its own year, and leaves one that was typed', async () => {
  // Comparing the days as text works because year, month and day come in that order with fixed
  // widths. 31 March 2020 still belongs to the earlier financial year and gets 41, while 1 April
  // gets 4.
  vi.mocked(getInvoiceSettings).mockImplementation(async (_, day = '') =>
    answer({ id: 1, invoiceNoPrefix: 'D-', startingNumber: day < '2020-04-01' ? 41 : 4 }),
  );
  render(<InvoiceContainer onClose={vi.fn()} clients={[]} />, { wrapper: Allowed });
  const number = await screen.findByDisplayValue('D-4');
  const date = screen.getByPlaceholderText('dd/mm/yyyy');
  const dateAt = async (text: string) => {
    await userEvent.clear(date);
    await userEvent.type(date, `${text}{Enter}`);
  };
  await dateAt('31/03/2020');
  await waitFor(() => expect(number).toHaveValue('D-41'));
  await dateAt('01/04/2020');
  await waitFor(() => expect(number).toHaveValue('D-4'));
  // The 7 is appended to D-4 and makes D-47, which from now on counts as typed by the user.
  await userEvent.type(number, '7');
  await dateAt('31/03/2020');
  // Waiting for this read shows that the dialog did ask about the March day, and that the typed
  // number stands in spite of it.
  await waitFor(() => expect(getInvoiceSettings).toHaveBeenLastCalledWith(1, '2020-03-31'));
  expect(number).toHaveValue('D-47');
});

it('offers that number also when the day was typed before the billing companies were known', async () => {
  // A call without a day falls back to 9, which sorts after a date beginning with 2 and so yields
  // 4. Only a read that names the typed day can yield 41.
  vi.mocked(getInvoiceSettings).mockImplementation(async (_, day = '9') =>
    answer({ id: 1, invoiceNoPrefix: 'D-', startingNumber: day < '2020-04-01' ? 41 : 4 }),
  );
  // Fetches the standard reply from the mock first, then hands it out through a promise that stays
  // open until come is called.
  const companies = await getBillingEntities();
  let come = () => {};
  const later = new Promise<typeof companies>((resolve) => (come = () => resolve(companies)));
  vi.mocked(getBillingEntities).mockReturnValue(later);
  render(<InvoiceContainer onClose={vi.fn()} clients={[]} />, { wrapper: Allowed });
  const date = screen.getByPlaceholderText('dd/mm/yyyy');
  await userEvent.clear(date);
  await userEvent.type(date, '31/03/2020{Enter}');
  // The companies arrive after the day was typed. Their own startingNumber of 4 would give D-4, so
  // D-41 shows that the typed day was taken into account.
  come();
  expect(await screen.findByDisplayValue('D-41')).toBeVisible();
});

it('stores an invoice under the number of its year though its day was typed last', async () => {
  const march = answer({ id: 1, invoiceNoPrefix: 'D-', startingNumber: 41 });
  // The 50 ms let Save be pressed while the March number may still be under way; the invoice has
  // to go out as D-41 and not as the D-4 shown before.
  vi.mocked(getInvoiceSettings).mockReturnValue(
    new Promise((resolve) => setTimeout(() => resolve(march), 50)),
  );
  vi.mocked(saveInvoice).mockResolvedValue(answer({ success: true }));
  render(<InvoiceContainer onClose={vi.fn()} clients={[client]} />, { wrapper: Allowed });
  await screen.findByDisplayValue('D-4');
  await userEvent.click(screen.getByRole('combobox', { name: /Client/ }));
  await userEvent.click(await screen.findByText('Rao Mills'));
  await userEvent.type(screen.getByLabelText('ITEM 1'), 'Audit');
  await userEvent.type(screen.getByLabelText('TOTAL 1'), '1180');
  const date = screen.getByPlaceholderText('dd/mm/yyyy');
  await userEvent.clear(date);
  // No Enter follows here, unlike in the tests above, so the short form 31/3/20 must be taken over
  // without it and be sent as 2020-03-31.
  await userEvent.type(date, '31/3/20');
  await save();
  await waitFor(() => expect(saveInvoice).toHaveBeenCalledOnce());
  expect(vi.mocked(saveInvoice).mock.lastCall?.[0]).toMatchObject({
    invoiceDate: '2020-03-31',
    invoiceNumber: 'D-41',
  });
});

it('never stores an empty form over an invoice that it could not read', async () => {
  // A read that gives no reply must leave the dialog with its retry button, and Save must then
  // show the load error instead of sending the blank form.
  vi.mocked(getInvoiceById).mockResolvedValue(undefined);
  render(<InvoiceContainer id={5} onClose={vi.fn()} clients={[]} />, { wrapper: Allowed });
  await screen.findByRole('button', { name: 'Try again' });
  await save();
  expect(updateInvoice).not.toHaveBeenCalled();
  expect(showErrorToast).toHaveBeenLastCalledWith('Failed to load invoice data');
});

const line = { ...createEmptyItem(5), item: 'Audit', amount: 100, totalAmount: 100 };
/**
 * The starting point of the tests that edit. Client 8 is neither among the clients handed to the
 * dialog nor in the inactive list, which is emptied before each test, so the name Old Mills has to
 * come from clientName.
 */
const stored = {
  id: 5,
  invoiceNumber: 'D-1',
  // Not active any more.
  clientId: 8,
  clientName: 'Old Mills',
  invoiceDate: '2026-04-01T00:00:00',
  stateId: 33,
  amount: 100,
  totalAmount: 100,
  receivedAmount: 0,
  invoiceItems: [line],
};

it('lays what was typed over what colleagues have changed since', async () => {
  // The first reply fills the dialog. The reads made on saving get the second, in which 60 has
  // been received meanwhile.
  vi.mocked(getInvoiceById)
    .mockResolvedValueOnce(answer(stored))
    .mockResolvedValue(answer({ ...stored, receivedAmount: 60 }));
  vi.mocked(updateInvoice).mockResolvedValue(answer({ success: true }));
  const onClose = vi.fn();
  render(<InvoiceContainer id={5} onClose={onClose} clients={[client]} />, { wrapper: Allowed });
  expect(await screen.findByText('Old Mills')).toBeVisible();

  // Less than what was received meanwhile.
  const total = screen.getByLabelText('TOTAL 1');
  await userEvent.clear(total);
  await userEvent.type(total, '50');
  await save();
  // A total of 50 is below those 60, so nothing may be sent, yet the fresh amount has to appear in
  // the form.
  await waitFor(() => expect(screen.getByLabelText('Received Amount')).toHaveValue(60));
  expect(updateInvoice).not.toHaveBeenCalled();

  await userEvent.clear(total);
  await userEvent.type(total, '80');
  await save();
  await waitFor(() => expect(onClose).toHaveBeenCalled());
  // 80 covers the 60 received. The update carries both the colleague's amount and the typed total.
  expect(vi.mocked(updateInvoice).mock.lastCall?.[1]).toMatchObject({ receivedAmount: 60, totalAmount: 80 });
});

it('tells before its lines go over those that a colleague has written meanwhile', async () => {
  // A second line that the colleague adds, which raises the stored total from 100 to 600 while the
  // user types 1000.
  const travel = { ...line, item: 'Travel', amount: 500, totalAmount: 500 };
  vi.mocked(getInvoiceById)
    .mockResolvedValueOnce(answer(stored))
    .mockResolvedValue(answer({ ...stored, amount: 600, totalAmount: 600, invoiceItems: [line, travel] }));
  vi.mocked(updateInvoice).mockResolvedValue(answer({ success: true }));
  render(<InvoiceContainer id={5} onClose={vi.fn()} clients={[client]} />, { wrapper: Allowed });
  const total = await screen.findByLabelText('TOTAL 1');
  await waitFor(() => expect(total).toHaveValue(100));
  await userEvent.clear(total);
  await userEvent.type(total, '1000');
  await save();
  const told = expect.stringContaining('Someone else has changed the invoice items');
  // The first press only warns, since sending would drop the Travel line. The second press counts
  // as consent and sends the user's lines.
  await waitFor(() => expect(showWarningToast).toHaveBeenCalledExactlyOnceWith(told));
  expect(updateInvoice).not.toHaveBeenCalled();
  await save();
  await waitFor(() => expect(updateInvoice).toHaveBeenCalledOnce());
  expect(vi.mocked(updateInvoice).mock.lastCall?.[1]).toMatchObject({ totalAmount: 1000 });
});

it('takes lines that were stored though the answer got lost for its own', async () => {
  // Takes item out so that it can be put back last. The stored line then holds the typed values in
  // another order of properties, and a comparison that depends on that order would take it for a
  // colleague's change.
  const { item, ...others } = { ...line, amount: 1000, totalAmount: 1000 };
  // The replies serve the opening, the first save and the second save. By the last one the server
  // already holds the typed 1000.
  vi.mocked(getInvoiceById)
    .mockResolvedValueOnce(answer(stored))
    .mockResolvedValueOnce(answer(stored))
    .mockResolvedValue(answer({ ...stored, invoiceItems: [{ id: 71, ...others, item }] }));
  // The undefined reply is the lost answer: the dialog stays open, and the user has to save again.
  vi.mocked(updateInvoice)
    .mockResolvedValueOnce(undefined)
    .mockResolvedValue(answer({ success: true }));
  const onClose = vi.fn();
  render(<InvoiceContainer id={5} onClose={onClose} clients={[client]} />, { wrapper: Allowed });
  const total = await screen.findByLabelText('TOTAL 1');
  await waitFor(() => expect(total).toHaveValue(100));
  await userEvent.clear(total);
  await userEvent.type(total, '1000');
  await save();
  await waitFor(() => expect(updateInvoice).toHaveBeenCalledOnce());
  await save();
  await waitFor(() => expect(onClose).toHaveBeenCalledOnce());
  expect(showWarningToast).not.toHaveBeenCalled();
});

it('brings back what was typed when the session ended, to its user and for its task, over what was stored since', async () => {
  const open = (props: { id?: number; taskId?: number }) =>
    render(<InvoiceContainer {...props} onClose={vi.fn()} clients={[client]} />, { wrapper: Allowed });
  const item = () => screen.findByLabelText('ITEM 1');
  /** Types in the first line; the session ends, and the dialog with it. */
  const loseWith = async (props: { id?: number; taskId?: number }, text: string) => {
    const { unmount } = open(props);
    // The number shows that the form is ready; text typed earlier could be lost to the invoice
    // that is still being read.
    await screen.findByDisplayValue(/^D-/);
    await userEvent.clear(await item());
    await userEvent.type(await item(), text);
    // The session ends while the dialog is still open, and only then is it unmounted. Nobody
    // presses Close, which would give the draft up.
    clearUserLoginData();
    unmount();
  };
  vi.mocked(getInvoiceById).mockResolvedValue(answer(stored));
  await loseWith({}, 'Tax return');
  signIn();
  await loseWith({ id: 5 }, 'Audit of the trust');

  // A second user opens and leaves the form in between, and the first user's drafts must outlive
  // that.
  signIn(lastUser + 1);
  open({}).unmount();
  signIn();
  // A new invoice for task 9 has a draft of its own, so the text typed without a task must not
  // turn up in it.
  const others = open({ taskId: 9 });
  expect(await screen.findByDisplayValue('D-4')).toBeVisible();
  expect(await item()).toHaveValue('');
  // Nothing is typed that would be asked about.
  expect(await mayLeave()).toBe(true);
  others.unmount();
  const isNew = open({});
  expect(await item()).toHaveValue('Tax return');
  expect(await screen.findByDisplayValue('D-4')).toBeVisible();
  isNew.unmount();

  // The number and the received amount have changed since the draft was typed. Both must appear
  // fresh, with only the typed item laid over them.
  vi.mocked(getInvoiceById).mockResolvedValue(
    answer({ ...stored, invoiceNumber: 'D-2', receivedAmount: 60 }),
  );
  const changed = open({ id: 5 });
  expect(await screen.findByDisplayValue('D-2')).toBeVisible();
  expect(await item()).toHaveValue('Audit of the trust');
  expect(screen.getByLabelText('Received Amount')).toHaveValue(60);
  // Closed by its user, it is given up.
  await userEvent.click(screen.getAllByRole('button', { name: 'Close' })[0]!);
  changed.unmount();
  open({ id: 5 });
  expect(await item()).toHaveValue('Audit');
});
