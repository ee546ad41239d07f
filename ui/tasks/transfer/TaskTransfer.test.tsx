/*
 * Plays one transfer through the real component and its hook, with the server calls, the question
 * and the toasts replaced by mocks. The first try is refused and the second succeeds, but the read
 * that follows it gets no prepared answer. So the test covers both what must stay on the screen
 * and what must leave it.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import type { AxiosResponse } from 'axios';
import { expect, it, vi } from 'vitest';
import { setUpTranslation } from '@/catalogue/translation';
import { getUserTaskAssignmentStatus, transferUserAssignments } from '@/core/api/userService';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast } from '@/core/feedback/toasts';
import { emptyLookups, TaskBoardContext } from '@/tasks/lookups/TaskBoardContext';
import { TaskTransfer } from './TaskTransfer';

vi.mock('@/core/api/userService');
vi.mock('@/core/feedback/dialogs');
vi.mock('@/core/feedback/toasts');
void setUpTranslation();

const reply = <T,>(data: T) => ({ data }) as AxiosResponse<T>;
/**
 * Id 0 is no real choice and is filtered out by the component. The markup in the first full name
 * is there for the check of the question, and the empty one makes the test find its user by
 * `userName`.
 */
const users = [
  { id: 0, userName: 'All Users' },
  { id: 1, userName: 'anil', fullName: '<b>Anil</b>' },
  { id: 2, userName: 'bina', fullName: '' },
];

it('keeps everything after a refusal, and shows no lists when what is left can not be read', async () => {
  const task = { id: 5, title: 'File the return', statusName: 'To Do' };
  // Answers one read only, the one started by choosing the first user.
  vi.mocked(getUserTaskAssignmentStatus).mockResolvedValueOnce(reply({ tasks: [task] }));
  vi.mocked(confirmDialog).mockResolvedValue(true);
  const refusal = { success: false, errorMessage: 'Not today', transferredTasks: 0, transferredSchedules: 0 };
  // Used up in order: the first click gets the refusal, the second the success.
  vi.mocked(transferUserAssignments)
    .mockResolvedValueOnce(reply(refusal))
    .mockResolvedValueOnce(reply({ success: true, transferredTasks: 1, transferredSchedules: 0 }));

  render(
    <TaskBoardContext value={{ ...emptyLookups, isList: false, users }}>
      <TaskTransfer />
    </TaskBoardContext>,
  );
  await userEvent.type(screen.getByLabelText('From User'), 'Anil{Enter}');
  await screen.findByText('File the return');
  await userEvent.type(screen.getByLabelText('To User'), 'bina{Enter}');
  const transfer = screen.getByRole('button', { name: 'Transfer' });

  await userEvent.click(transfer);
  await waitFor(() => expect(showErrorToast).toHaveBeenCalledWith('Not today'));
  // The name must reach the markup of the question escaped, or it would be shown in bold.
  expect(vi.mocked(confirmDialog).mock.calls[0]?.[0].html).toContain('&lt;b&gt;Anil');
  expect(screen.getByText('File the return')).toBeVisible();

  // Nothing is chosen again: a refusal leaves both users and the list in place, so the button
  // still works.
  await userEvent.click(transfer);
  await waitFor(() => expect(showErrorToast).toHaveBeenCalledWith('Failed to load tasks'));
  expect(transferUserAssignments).toHaveBeenLastCalledWith(1, 2);
  expect(screen.queryByText('File the return')).not.toBeInTheDocument();
  // The text for an empty list would claim that no work is left, which nobody has read.
  expect(screen.queryByText('No active tasks assigned.')).not.toBeInTheDocument();
});
