/*
 * Tests the sub-task dialog and the sub-task list with the server calls, the question and the
 * toasts mocked. The dialog tests follow a draft through a fresh parent, a refusal, a success, and
 * closing with and without typed text. The list test checks that a card goes when the server
 * agrees and not before. Views are drawn inside a router and the lookups, which cards and form
 * need.
 */
import { useState } from 'react';
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { MemoryRouter } from 'react-router';
import { beforeEach, expect, it, vi } from 'vitest';
import { deleteTask, saveTask } from '@/core/api/taskService';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast } from '@/core/feedback/toasts';
import type { Task } from '@/core/types/task';
import { emptyLookups, TaskBoardContext } from '@/tasks/lookups/TaskBoardContext';
import { SubTaskContainer } from './SubTaskContainer';
import { SubTaskList } from './SubTaskList';

vi.mock('@/core/api/taskService', () => ({ saveTask: vi.fn(), deleteTask: vi.fn() }));
vi.mock('@/core/feedback/dialogs', () => ({ confirmDialog: vi.fn() }));
vi.mock('@/core/feedback/toasts');

/**
 * The first status and the first priority here, 5 and 2, are what the dialog should fill in when
 * nothing is chosen.
 */
const lookups = {
  ...emptyLookups,
  isList: false,
  statusOptions: [{ value: 5, label: 'To do' }],
  statusList: [{ id: 5, name: 'To do', masterId: 1, colorCode: '#123456' }],
  priorityOptions: [{ value: 2, label: 'High' }],
};
/**
 * The row ids 31 and 41 and the description are there to prove that they do not reach the new
 * sub-task.
 */
const parent: Task = {
  id: 70,
  title: 'Parent',
  description: 'Not for the sub-task',
  clientId: 8,
  projectId: 1,
  taskAssignees: [{ id: 31, assigneeId: 3, assigneeUserName: 'Asha' }],
  taskReviewers: [{ id: 41, reviewerId: 4, reviewerUserName: 'Ravi', heirarchyLevel: 1 }],
};
const inLookups = (view: React.ReactNode) => (
  <MemoryRouter>
    <TaskBoardContext value={lookups}>{view}</TaskBoardContext>
  </MemoryRouter>
);

beforeEach(() => {
  // Also drops answers queued with the Once calls, so none is left over for the next test.
  vi.resetAllMocks();
});

it('creates a sub-task from its parent and keeps what was typed while the parent is read again', async () => {
  const onSave = vi.fn();
  // Plays the owner of the dialog, which has to take it down itself once onSave is called.
  function Dialog({ task }: { task: Task }) {
    const [isOpen, setOpen] = useState(true);
    const close = () => {
      onSave();
      setOpen(false);
    };
    return isOpen && <SubTaskContainer parentTask={task} onSave={close} onClose={vi.fn()} />;
  }
  const dialog = (task: Task) => inLookups(<Dialog task={task} />);
  const { rerender } = render(dialog(parent));
  const user = userEvent.setup({ delay: null });
  await user.type(screen.getByLabelText('Task Title'), 'Part');
  await user.type(screen.getByLabelText('Estimate(HH:MM) HH'), '1');
  await user.type(screen.getByLabelText('Estimate(HH:MM) MM'), '30');
  // The clone has equal content but a new identity, so the starting values are computed anew, as
  // after a fresh read. The typed title and time must survive that.
  rerender(dialog(structuredClone(parent)));

  // The refusal names two fields, and each message is expected as a toast of its own, in order.
  vi.mocked(saveTask).mockResolvedValueOnce({
    data: { success: false, errorMessage: { Title: 'Too short', Date: 'Missing' } },
  } as never);
  await user.click(screen.getByRole('button', { name: 'Save and Close' }));
  expect(vi.mocked(showErrorToast).mock.calls.map(([text]) => text)).toEqual(['Too short', 'Missing']);
  expect(onSave).not.toHaveBeenCalled();

  // Clearing forgets the refused call, so the count below covers the second attempt alone.
  vi.mocked(saveTask)
    .mockClear()
    .mockResolvedValue({ data: { success: true } } as never);
  // A double click must still create one sub-task, which is what running one save at a time is
  // for.
  await user.dblClick(await screen.findByRole('button', { name: 'Save and Close' }));
  expect(saveTask).toHaveBeenCalledOnce();
  expect(onSave).toHaveBeenCalledOnce();
  // 1 hour and 30 minutes become 90 estimated minutes; the times left untouched are sent as 0.
  const body = vi.mocked(saveTask).mock.lastCall?.[0];
  expect(body).toMatchObject({
    ...{ title: 'Part', parentTaskId: 70, clientId: 8, projectId: 1, status: 5, priorityId: 2 },
    ...{ estimatedMinutes: 90, completedMinutes: 0, remainingMinutes: 0, currentReviewLevel: 1 },
    taskAssignees: [{ assigneeId: 3 }],
    taskReviewers: [{ reviewerId: 4, heirarchyLevel: 1 }],
  });
  // Neither the sub-task nor its people rows may carry an id, because the parent's ids belong to
  // existing records.
  expect([body, body?.taskAssignees?.[0], body?.taskReviewers?.[0]].map((row) => row?.id)).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
  expect(body?.description).toBeUndefined();
});

it('closes untouched at once, asks before it drops what was typed, and gives it back after another way out', async () => {
  const onClose = vi.fn();
  const dialog = inLookups(<SubTaskContainer parentTask={parent} onSave={vi.fn()} onClose={onClose} />);
  const { unmount } = render(dialog);
  const user = userEvent.setup({ delay: null });
  // More than one button is named Close, so the first is taken.
  const close = () => user.click(screen.getAllByRole('button', { name: 'Close' })[0]!);
  await close();
  expect(onClose).toHaveBeenCalledOnce();
  await user.type(screen.getByLabelText('Task Title'), 'Part');
  // Answering no keeps the dialog open. The question counts once in all, which also shows that the
  // untouched close before it asked nothing.
  vi.mocked(confirmDialog).mockResolvedValueOnce(false);
  await close();
  expect(confirmDialog).toHaveBeenCalledOnce();
  expect(onClose).toHaveBeenCalledOnce();

  // Unmounting leaves without passing through the close question, so the draft is neither
  // confirmed nor dropped and the title must be back on the next opening.
  unmount();
  render(dialog);
  expect(screen.getByLabelText('Task Title')).toHaveValue('Part');
  vi.mocked(confirmDialog).mockResolvedValueOnce(true);
  await close();
  await waitFor(() => expect(onClose).toHaveBeenCalledTimes(2));
});

it('takes a deleted sub-task off the list only once the server has agreed', async () => {
  // The third entry is already marked deleted, so the heading counts 2. Status 99 is missing from
  // the lookups and must not stop the card from being drawn.
  const childTasks = [
    { id: 71, title: 'One', status: 5, targetDate: '2026-04-30T00:00:00' },
    { id: 72, title: 'Two', status: 99 },
    { id: 73, title: 'Gone', status: 5, isDeleted: true },
  ];
  const onDeleted = vi.fn();
  render(inLookups(<SubTaskList childTasks={childTasks} onDeleted={onDeleted} />));
  const user = userEvent.setup({ delay: null });
  expect(screen.getByRole('heading')).toHaveTextContent('Sub Tasks(2)');
  expect(screen.getByRole('link', { name: 'One' })).toHaveAttribute('href', '/task/71');

  vi.mocked(confirmDialog).mockResolvedValue(true);
  const deleteFirst = async () => {
    await user.click(screen.getAllByRole('button', { name: 'More actions' })[0] as HTMLElement);
    await user.click(screen.getByRole('menuitem', { name: 'Delete' }));
    // As the answer to the question does.
    await user.click(document.body);
  };
  // The refusal carries its own text, which must be shown in place of the general one while the
  // card stays.
  vi.mocked(deleteTask).mockResolvedValueOnce({
    data: { success: false, error: 'Has time entries' },
  } as never);
  await deleteFirst();
  await waitFor(() => expect(showErrorToast).toHaveBeenCalledWith('Has time entries'));
  expect(screen.getByText('One')).toBeInTheDocument();

  vi.mocked(deleteTask).mockResolvedValueOnce({ data: { success: true } } as never);
  await deleteFirst();
  await waitFor(() => expect(screen.queryByText('One')).not.toBeInTheDocument());
  expect(screen.getByRole('heading')).toHaveTextContent('Sub Tasks(1)');
  // Called once in all, so the refused attempt did not tell the parent anything.
  expect(onDeleted).toHaveBeenCalledExactlyOnceWith(71);
});
