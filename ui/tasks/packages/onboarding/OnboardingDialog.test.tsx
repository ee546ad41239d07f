/*
 * Runs the onboarding dialog against mocked services and checks two rules: nothing is sent before
 * the package is read and a client is chosen, and typed text outlives the dialog. Answers are
 * queued one read or save at a time, so their order must match the order of the steps.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast } from '@/core/feedback/toasts';
import { lookups as shared } from '@/core/lookups/lookups';
import { changeLookup } from '@/core/lookups/useLookup';
import { emptyLookups, TaskBoardContext } from '@/tasks/lookups/TaskBoardContext';
import { getPackage, saveServicePackageClient } from '../servicePackageService';
import { OnboardingDialog } from './OnboardingDialog';
import { Allowed } from '../../../../tests/Allowed';

// Vitest lifts these calls above the imports, so the functions imported above are already mocks.
vi.mock('../servicePackageService');
vi.mock('@/core/feedback/toasts');
vi.mock('@/core/feedback/dialogs');

/**
 * The status ids differ from their masterId, so a test can tell which one is sent: To Do has id 4
 * and masterId 1.
 */
const lookups = {
  ...emptyLookups,
  isList: false,
  clients: [
    { id: 0, name: 'All Clients' },
    { id: 7, name: 'Asha Traders' },
  ],
  statusList: [
    { id: 3, name: 'Done', masterId: 3 },
    { id: 4, name: 'To Do', masterId: 1 },
  ],
};

const openDialog = () =>
  render(
    <TaskBoardContext value={lookups as never}>
      <OnboardingDialog chosen={{ id: 1, title: 'Start-up' }} onClose={onClose} />
    </TaskBoardContext>,
    { wrapper: Allowed },
  );
/**
 * May stand below openDialog, which reads it only when a test calls it.
 */
const onClose = vi.fn();
/**
 * Ids count up from 5, so two titles give tasks 5 and 6. The first task keeps id 5 in each reply,
 * even when its title differs.
 */
const packageWith = (...titles: string[]) => ({
  data: { id: 1, projectId: 2, servicePackageTasks: titles.map((title, at) => ({ id: 5 + at, title })) },
});

it('sends only what was read for a chosen client, and keeps it when it is refused', async () => {
  const save = () => userEvent.click(screen.getByRole('button', { name: 'Save and Close' }));
  vi.mocked(confirmDialog).mockResolvedValue(true);
  // An empty reply plays the failed read, after which the dialog has to offer another try.
  vi.mocked(getPackage).mockResolvedValueOnce(undefined);
  changeLookup(shared.clients, () => lookups.clients as never[]);
  openDialog();
  await screen.findByRole('button', { name: 'Try again' });
  await save();
  vi.mocked(getPackage).mockResolvedValueOnce(packageWith('Register') as never);
  await userEvent.click(screen.getByRole('button', { name: 'Try again' }));
  await screen.findByDisplayValue('Register');
  await save();
  // Covers both earlier clicks on save: one with no package read, one with the package there but
  // no client chosen.
  expect(saveServicePackageClient).not.toHaveBeenCalled();

  await userEvent.click(screen.getByLabelText('Client'));
  await userEvent.click(await screen.findByRole('option', { name: 'Asha Traders' }));
  const refusal = { success: false, errorMessage: 'The period is closed.' };
  // The call itself succeeds and the refusal is in its body, so the dialog has to look at the
  // success flag and not only for a thrown error.
  vi.mocked(saveServicePackageClient).mockResolvedValueOnce({ data: refusal } as never);
  await save();
  await waitFor(() => expect(showErrorToast).toHaveBeenLastCalledWith('The period is closed.'));
  expect(onClose).not.toHaveBeenCalled();
  // 5 is the id of the template's task and 4 the id of To Do. Other fields of the request are not
  // compared.
  expect(vi.mocked(saveServicePackageClient).mock.lastCall?.[0]).toMatchObject({
    clientId: 7,
    clientName: 'Asha Traders',
    servicePackageClientTasks: [{ title: 'Register', servicePackageTaskId: 5, status: 4 }],
  });
  // Nothing is entered again before this save, so its success shows that the refused input was
  // still in place.
  vi.mocked(saveServicePackageClient).mockResolvedValueOnce({ data: { success: true } } as never);
  await save();
  await waitFor(() => expect(onClose).toHaveBeenCalledOnce());
});

it('comes back as it was left, though its package was changed since', async () => {
  vi.mocked(getPackage).mockResolvedValueOnce(packageWith('Register') as never);
  const { unmount } = openDialog();
  await userEvent.type(await screen.findByDisplayValue('Register'), ' the trust');
  // Leaves without saving, so the text can only return from something kept outside the component.
  unmount();
  vi.mocked(getPackage).mockResolvedValueOnce(packageWith('Registration', 'Bank account') as never);
  openDialog();
  await screen.findByDisplayValue('Register the trust');
  // Task 5 now has another title in the reply, yet the text left behind wins over it.
  expect(screen.queryByDisplayValue('Registration')).toBeNull();
});
