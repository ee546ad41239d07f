/*
 * Tests the status list through its buttons and its dialog, with the service and the toasts
 * mocked. The first test checks which numbers are sent, and in which order, when a status moves
 * up, and then which number a new status gets. The second opens a status with permission to view
 * only.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { showSuccessToast } from '@/core/feedback/toasts';
import { CrmStatusList } from './CrmStatusList';
import { getAllCrmStatus, saveCrmStatus, updateCrmStatus } from './crmStatusService';
import { Allowed } from '../../../tests/Allowed';

// Vitest lifts these calls above the imports, so the component is loaded with the mocks in place.
vi.mock('./crmStatusService');
vi.mock('@/core/feedback/toasts');

/**
 * The cast to `never` lets one helper serve mocks whose replies have different types.
 */
const answer = (data: unknown) => ({ data }) as never;
/**
 * One text per call, such as 'Won 2', so that a single comparison covers both the numbers and the
 * order of sending.
 */
const sent = () => vi.mocked(updateCrmStatus).mock.calls.map(([{ name, order }]) => `${name} ${order}`);

it('keeps the order that is shown, whatever gaps and repeats the server holds', async () => {
  // Sorted and numbered, these are shown as New 1, Called 2, Won 3 and Lost 4. Called and Won both
  // hold 5, and the stable sort keeps them as they stand here.
  const stored = [
    { id: 4, name: 'Lost', order: 9 },
    { id: 1, name: 'New', order: 2 },
    { id: 2, name: 'Called', order: 5 },
    { id: 3, name: 'Won', order: 5 },
  ];
  vi.mocked(getAllCrmStatus).mockResolvedValue(answer(stored));
  vi.mocked(updateCrmStatus).mockResolvedValue(answer({ success: true }));
  render(
    <Allowed>
      <CrmStatusList />
    </Allowed>,
  );
  const up = await screen.findByRole('button', { name: 'Move up: Won' }, { timeout: 10_000 });
  expect(screen.getByRole('button', { name: 'Move up: New' })).toBeDisabled();
  await userEvent.click(up);
  await waitFor(() => expect(showSuccessToast).toHaveBeenCalledWith('Order updated.'));
  // First the two that change places, then those that would otherwise jump past them.
  expect(sent()).toEqual(['Won 2', 'Called 3', 'New 1', 'Lost 4']);

  vi.mocked(updateCrmStatus).mockClear();
  vi.mocked(saveCrmStatus).mockResolvedValue(answer({ id: 5 }));
  await userEvent.click(screen.getByRole('button', { name: 'Add CRM Status' }));
  await userEvent.type(screen.getByLabelText(/CRM Status Name/), 'Parked{Enter}');
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  // The mocked read still gives four statuses, so the new one gets 4 + 1 = 5.
  expect(vi.mocked(saveCrmStatus).mock.lastCall?.[0]).toMatchObject({ id: 0, name: 'Parked', order: 5 });
}, 20_000);

it('shows a stage to whoever may not change it, and takes no entries then', async () => {
  // The `can` below grants only requests whose permissions include 'View', so asking to edit is
  // refused and the status opens read-only.
  vi.mocked(getAllCrmStatus).mockResolvedValue(answer([{ id: 1, name: 'New', order: 1 }]));
  render(
    <Allowed can={({ permissions }) => permissions?.includes('View') ?? false}>
      <CrmStatusList />
    </Allowed>,
  );
  await userEvent.click(await screen.findByText('New', {}, { timeout: 10_000 }));
  const name = screen.getByLabelText(/CRM Status Name/);
  await userEvent.type(name, ' one');
  expect(name).toHaveValue('New');
  await userEvent.click(screen.getByRole('button', { name: 'Cancel' }));
  expect(screen.queryByRole('dialog')).toBeNull();
}, 20_000);
