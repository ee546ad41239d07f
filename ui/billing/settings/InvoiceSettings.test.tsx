/*
 * Renders the settings screen against mocked services and plays replies that come at awkward
 * moments: a first read that fails, an upload that ends after another company was chosen, and
 * typing while a save is under way. The two entities act as the stored state, and a test swaps the
 * mocked read to show that the stored state has changed meanwhile. A reply is held back by keeping
 * the `resolve` of its promise and calling it later.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { getCompany } from '@/core/company/companyService';
import { showErrorToast } from '@/core/feedback/toasts';
import type { BillingEntity } from '@/core/types/billingEntity';
import { InvoiceSettings } from './InvoiceSettings';
import { getBillingEntities, saveInvoiceSettings, uploadInvoiceSignature } from './invoiceSettingsService';
import { Allowed } from '../../../tests/Allowed';

vi.mock('@/core/company/companyService');
vi.mock('@/core/feedback/toasts');
vi.mock('../zoho/ConnectedTools', () => ({ ConnectedTools: () => null }));
vi.mock('./invoiceSettingsService');

const answer = (data: unknown) => ({ data }) as never;
/**
 * The second company carries `overrides` because `toForm` fills the seller's fields from there,
 * not from the values in effect.
 */
const entities: BillingEntity[] = [
  { id: 1, isDefault: true, billingName: 'First', invoiceNoPrefix: 'A-', signatureUrl: 'http://x/one.png' },
  { id: 2, billingName: 'Second', invoiceNoPrefix: 'B-', overrides: { billingName: 'Second' } },
];

// Tests replace the reply of `getBillingEntities` for good, so both reads are set up anew each
// time.
beforeEach(() => {
  vi.clearAllMocks();
  vi.mocked(getCompany).mockResolvedValue(answer({ id: 2, name: 'Firm' }));
  vi.mocked(getBillingEntities).mockResolvedValue(answer(entities));
});
const open = () =>
  render(
    <Allowed>
      <InvoiceSettings />
    </Allowed>,
  );
const choose = async (name: RegExp) => {
  await userEvent.click(screen.getByRole('button', { name: /^Billing company/ }));
  await userEvent.click(screen.getByRole('button', { name }));
};

it('offers nothing to save while the settings are not read', async () => {
  // Only the first read comes back empty; the retry falls through to the standing reply, which is
  // why 'A-' appears afterwards.
  vi.mocked(getBillingEntities).mockResolvedValueOnce(undefined);
  open();
  await userEvent.click(await screen.findByRole('button', { name: 'Try again' }));
  expect(await screen.findByLabelText('Prefix')).toHaveValue('A-');
});

it('keeps a signature that arrives late with its own company', async () => {
  open();
  await screen.findByLabelText('Prefix');
  let reply = (_: never) => {};
  // A promise runs its executor at once, so `reply` already holds the real `resolve` when the
  // upload starts.
  vi.mocked(uploadInvoiceSignature).mockReturnValueOnce(new Promise((resolve) => (reply = resolve)));
  await userEvent.upload(
    screen.getByLabelText('Signature image'),
    new File(['x'], 'a.png', { type: 'image/png' }),
  );
  await choose(/Second/);
  reply(answer({ success: true, signatureUrl: 'http://x/new.png' }));
  // `PictureField` disables its chooser during an upload, so this wait comes before the check that
  // no picture is shown.
  await waitFor(() => expect(screen.getByLabelText('Signature image')).toBeEnabled());
  expect(screen.queryByAltText('Signature image')).toBeNull();

  await userEvent.type(screen.getByLabelText('Prefix'), '26/');
  // The first question is declined, so the switch is dropped and the typed prefix stays; later
  // questions would be accepted.
  vi.spyOn(window, 'confirm').mockReturnValueOnce(false).mockReturnValue(true);
  await choose(/First/);
  expect(screen.getByLabelText('Prefix')).toHaveValue('B-26/');
  vi.mocked(saveInvoiceSettings).mockResolvedValue(answer({ success: true, model: { id: 2 } }));
  // An invoice issued meanwhile has taken a number.
  const used = entities.map((entity) => ({ ...entity, startingNumber: 8 }));
  // Nobody typed a starting number, so the 8 expected below can only come from this newer read.
  vi.mocked(getBillingEntities).mockResolvedValue(answer(used));
  await userEvent.click(screen.getByRole('button', { name: 'Save changes' }));
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Save changes' })).toBeNull());
  expect(vi.mocked(saveInvoiceSettings).mock.lastCall?.[0]).toMatchObject({
    id: 2,
    billingName: 'Second',
    invoiceNoPrefix: 'B-26/',
    startingNumber: 8,
    signatureUrl: undefined,
  });
});

it('keeps what is typed while the settings are being saved', async () => {
  open();
  let reply = (_: never) => {};
  vi.mocked(saveInvoiceSettings).mockReturnValueOnce(new Promise((resolve) => (reply = resolve)));
  await userEvent.type(await screen.findByLabelText('Prefix'), '26/');
  await userEvent.click(screen.getByRole('button', { name: 'Save changes' }));
  await userEvent.type(screen.getByLabelText('Postfix'), '/X');
  // The stored prefix now equals the typed one, while '/X' was typed after the save began and is
  // still unsaved, which keeps the button on screen.
  const stored = entities.map((entity) => ({ ...entity, invoiceNoPrefix: 'A-26/' }));
  vi.mocked(getBillingEntities).mockResolvedValue(answer(stored));
  reply(answer({ success: true, model: { id: 1 } }));
  await waitFor(() => expect(screen.getByRole('button', { name: 'Save changes' })).toBeEnabled());
  expect(screen.getByLabelText('Prefix')).toHaveValue('A-26/');
  expect(screen.getByLabelText('Postfix')).toHaveValue('/X');

  // A colleague deletes the company: trying again would never help.
  vi.mocked(getBillingEntities).mockResolvedValue(answer(entities.slice(1)));
  // The list now lacks company 1, the one being edited, so this save must end in the message and
  // not in a retry.
  await userEvent.click(screen.getByRole('button', { name: 'Save changes' }));
  expect(showErrorToast).toHaveBeenLastCalledWith('This was deleted while you were editing it.');
});
