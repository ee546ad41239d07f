/*
 * Exercises the whole task form as a user would, with the services replaced by mocks and the
 * lookups given through the context. The helper `open` mounts the form around a real draft and
 * mirrors the current task into `held`, where the tests read it and push changes from outside. The
 * cases cover automatic fields, read-only and restricted use, rows of people, and adding or
 * editing a client from within the form. Each test starts with an admin signed in and a wide
 * window.
 */
import { act, render, screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AccessContext } from '@/core/access/useAccess';
import { editClient, getEveryClient, saveClient } from '@/core/api/clientService';
import { ReadOnlyContext } from '@/core/controls/fields/useIsReadOnly';
import { showErrorToast } from '@/core/feedback/toasts';
import { lookups as shared } from '@/core/lookups/lookups';
import { changeLookup } from '@/core/lookups/useLookup';
import { clearUserLoginData, setUserLoginData, type LoginRecord } from '@/core/session/loginStore';
import { draftsOf } from '@/core/records/draftsOf';
import { useDraft } from '@/core/records/useDraft';
import type { Task } from '@/core/types/task';
import { cloneOf } from '@/tasks/detail/copy/taskCopy';
import { emptyLookups, TaskBoardContext, type TaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { TaskForm } from './TaskForm';

/**
 * Vitest moves the vi.mock calls above this line. The factories may use this const because they
 * touch it only inside functions that are called later.
 */
const reply = (data: unknown) => Promise.resolve({ data });
vi.mock('@/core/api/lookupService', () => ({ getCountries: () => reply([]), getStates: () => reply([]) }));
vi.mock('@/core/api/taskFeeService', () => ({ getInvoiceStatuses: () => reply(undefined) }));
// Only the reading of all tags is replaced; the rest of the module stays real.
vi.mock('@/tasks/tags/taskTagService', async (original) => ({
  ...(await original<object>()),
  getAllTaskTags: () => reply([]),
}));
vi.mock('@/core/api/clientGroupService', () => ({ getClientGroups: () => reply([]) }));
vi.mock('@/core/api/clientService', () => ({
  saveClient: vi.fn(),
  editClient: vi.fn(),
  getEveryClient: vi.fn(),
}));
vi.mock('@/core/feedback/toasts', () => ({ showErrorToast: vi.fn(), showSuccessToast: vi.fn() }));

/**
 * The estimate is a string here, while the tests expect the number 150 on the task. The entry with
 * id 0 is an ordinary list item to the form.
 */
const lookups: TaskLookups = {
  ...emptyLookups,
  projects: [
    { id: 1, name: 'Audit', defaultEstimate: '150' },
    { id: 2, name: 'GST' },
  ],
  clients: [
    { id: 0, name: 'All Clients' },
    { id: 8, name: 'Acme' },
    { id: 9, name: 'Zenith' },
  ],
  users: [
    { id: 3, userName: 'asha', fullName: 'Asha Nair' },
    { id: 4, userName: 'ravi' },
  ],
  statusOptions: [
    { value: 5, label: 'To do' },
    { value: 6, label: 'Done' },
  ],
  priorityOptions: [{ value: 2, label: 'High' }],
};
const access = {
  user: [],
  settled: true,
  fetchFeaturesAndPermissions: async () => undefined,
  // Only an explicit false refuses; a check without a legacy answer is allowed.
  can: ({ hasLegacyPermission }: { hasLegacyPermission?: boolean }) => hasLegacyPermission !== false,
};
/**
 * The tests rely on these defaults: userId 1 appears as createdBy on a new assignee row, and
 * companyId 7 in the client that is saved.
 */
const signIn = (login: Partial<LoginRecord>) =>
  setUserLoginData({ token: 't', refreshToken: 'r', userName: 'u', userId: 1, companyId: 7, ...login });

/**
 * The window into the mounted form. Container overwrites all three members on each render, so read
 * held.task afresh after every step.
 */
const held: {
  task: Task;
  change: (fields: Partial<Task>) => void;
  offer: (fields: Partial<TaskLookups>) => void;
} = { task: { title: '' }, change: () => undefined, offer: () => undefined };

const drafts = draftsOf<Task>();

/**
 * Mounts the form and returns the simulated user. Whether the task counts as stored follows from
 * its id: 70 gives edit mode, a missing id becomes 0 and gives a new task.
 */
function open(start: Partial<Task> = {}, offered = lookups, isReadOnly = false) {
  function Container() {
    // Kept in state so that the draft gets the same starting object on every render.
    const [read] = useState<Task>({ title: '', ...start });
    // Until there is a draft the value is undefined and the task as read is shown.
    const { value: task = read, type: setTask, fillIn } = useDraft(drafts, 'new', read);
    const [lists, setLists] = useState(offered);
    held.task = task;
    // Goes through fillIn, not setTask, so it does not count as the user's own entry.
    held.change = (fields) => fillIn((old) => ({ ...old, ...fields }));
    held.offer = (fields) => setLists((old) => ({ ...old, ...fields }));
    // Accepts a new list as well as an updater function, like a React state setter.
    const setClients = (next: unknown) =>
      setLists((old) => ({
        ...old,
        clients: typeof next === 'function' ? next(old.clients) : next,
      }));
    return (
      <AccessContext value={access}>
        <TaskBoardContext value={{ ...lists, isList: false, setClients }}>
          <ReadOnlyContext value={isReadOnly}>
            <TaskForm {...{ task, setTask, fillIn }} isEditMode={(task.id ?? 0) > 0} fetchTask={vi.fn()} />
          </ReadOnlyContext>
        </TaskBoardContext>
      </AccessContext>
    );
  }
  render(<Container />);
  // Without a delay user-event does not wait on a timer between its steps.
  return userEvent.setup({ delay: null });
}

/**
 * The list has to be opened first, since its options are looked up right after the click.
 */
async function choose(user: ReturnType<typeof userEvent.setup>, label: string, option: string) {
  await user.click(screen.getByLabelText(label));
  await user.click(screen.getByRole('option', { name: option }));
}

beforeEach(() => {
  // One test compares the full list of error toasts, so calls from earlier tests must be gone.
  vi.clearAllMocks();
  // A narrow window would drop the add button beside the project and allow plain text boxes.
  window.innerWidth = 1366;
  signIn({ role: 'Admin' });
  // ProjectField asks the shared lookup whether the projects are known, so filling the context
  // alone is not enough.
  changeLookup(shared.projects, () => lookups.projects);
});
// Role and feature flags of one test must not reach the next.
afterEach(clearUserLoginData);

it('leaves a title alone that was pasted before project and client were chosen', async () => {
  const user = open({}, lookups);
  await user.click(screen.getByLabelText('Task Title'));
  await user.paste('Reply to the notice');
  await choose(user, 'Project', 'Audit');
  await choose(user, 'Client', 'Acme');
  expect(held.task.title).toBe('Reply to the notice');
});

it('fills in a new task from what is chosen, and leaves alone what the user wrote', async () => {
  // The statuses arrive only after the first render, so the automatic status must also be filled
  // in late.
  const user = open({}, { ...lookups, statusOptions: [] });
  act(() => held.offer({ statusOptions: lookups.statusOptions }));
  await waitFor(() => expect(held.task).toMatchObject({ status: 5, priorityId: 2 }));

  await choose(user, 'Project', 'Audit');
  // A project alone gives the estimate but no title yet; that takes the client as well.
  expect(held.task).toMatchObject({ title: '', estimatedMinutes: 150 });
  await choose(user, 'Client', 'Acme');
  expect(held.task.title).toBe('Audit for Acme');
  // The title is still the one the form made, so another client replaces it. Once ' 2026' has been
  // typed, the next change of client leaves it alone.
  await choose(user, 'Client', 'Zenith');
  expect(held.task.title).toBe('Audit for Zenith');
  await user.type(screen.getByLabelText('Task Title'), ' 2026');
  await choose(user, 'Client', 'Acme');
  expect(held.task.title).toBe('Audit for Zenith 2026');

  await user.clear(screen.getByLabelText('Estimate (HH:MM) HH'));
  await user.clear(screen.getByLabelText('Estimate (HH:MM) MM'));
  // With the minutes left empty, 3 hours count as 3 × 60 = 180.
  await user.type(screen.getByLabelText('Estimate (HH:MM) HH'), '3');
  expect(held.task).toMatchObject({ estimatedMinutes: 180 });
  await user.clear(screen.getByLabelText('Estimate (HH:MM) HH'));
  // The click moves the focus away. The blur reaches the form's onBlur, which puts the project's
  // 150 back into the emptied estimate.
  await user.click(screen.getByLabelText('Task Title'));
  expect(held.task).toMatchObject({ estimatedMinutes: 150 });
  await choose(user, 'Project', 'Select one');
  // Accepts null as well as a missing id.
  expect(held.task.projectId ?? null).toBeNull();
});

it('gives whoever may only read a task nothing to type, but the way to its client and its timer', async () => {
  const user = open({ id: 70, title: 'Old', clientId: 8, description: '<p>Call</p>' }, lookups, true);
  const fields = [...document.querySelectorAll('input, textarea, select, [contenteditable]')];
  // The selector also matches fields inside a disabled fieldset, whose own disabled property stays
  // false. A contenteditable element can never match it, so the editor must not offer one here at
  // all.
  expect(fields.filter((field) => !field.matches(':disabled'))).toEqual([]);
  expect(screen.getByText('Call')).toBeVisible();
  const buttons = screen.getAllByRole('button').filter((button) => !button.matches(':disabled'));
  // Compares the complete list in its order, so any further button left enabled fails the test.
  expect(buttons.map(({ title }) => title)).toEqual(['Edit Client', 'View Client Details', 'Start timer']);
  // What is opened from here has fields of its own.
  await user.click(buttons[0]!);
  expect(within(screen.getByRole('dialog')).getByDisplayValue('Acme')).toBeEnabled();
});

it('leaves a stored task as it is, and gives its clone all automatic fields at once', async () => {
  // Priority 9 is not among the offered options and an estimate of 0 differs from the project's
  // 150; both must survive in a stored task.
  const stored = { id: 70, title: 'Old', projectId: 1, clientId: 8, status: 6, priorityId: 9 };
  open({ ...stored, estimatedMinutes: 0 });
  expect(held.task).toMatchObject({ ...stored, estimatedMinutes: 0 });
  // The change is merged into the task, so the fields have to be named with undefined to be
  // emptied. Without the id the mounted form leaves edit mode and starts to fill in.
  const emptied = { id: undefined, status: undefined, priorityId: undefined, estimatedMinutes: undefined };
  act(() => held.change({ ...emptied, ...cloneOf(held.task) }));
  await waitFor(() =>
    expect(held.task).toMatchObject({
      title: 'Audit for Acme',
      status: 5,
      priorityId: 2,
      estimatedMinutes: 150,
    }),
  );
});

it('keeps the rows of people who stay and numbers the reviewers in their order', async () => {
  const user = open({
    taskAssignees: [{ id: 31, assigneeId: 3, assigneeUserName: 'Asha Nair' }],
    taskReviewers: [1, 2, 3].map((id) => ({
      id,
      reviewerId: id,
      reviewerUserName: `R${id}`,
      heirarchyLevel: id,
    })),
  });
  await choose(user, 'Assignee', 'ravi');
  // Asha's row keeps its id 31. Ravi has no full name, so his user name is used for both names.
  expect(held.task.taskAssignees).toMatchObject([
    { id: 31, assigneeId: 3 },
    { assigneeId: 4, assigneeName: 'ravi', assigneeUserName: 'ravi', createdBy: 1 },
  ]);
  // toMatchObject ignores extra properties, so the missing id of the new row needs its own check.
  expect(held.task.taskAssignees?.[1]).not.toHaveProperty('id');
  await user.click(screen.getByRole('button', { name: 'Remove R1' }));
  // The row ids stay while the levels close up: 2 becomes 1 and 3 becomes 2. The array must also
  // match in length, so R1 is gone.
  expect(held.task.taskReviewers).toMatchObject([
    { id: 2, heirarchyLevel: 1 },
    { id: 3, heirarchyLevel: 2 },
  ]);
});

it('locks for regular users what their firm keeps to itself', async () => {
  signIn({ role: 'User', featureFlags: ['TaskRestrictionForRegularUsers', 'BlockUserStatusChange'] });
  // The id matters: the right to enter dates is asked for with the edit mode.
  open({ id: 70, taskAssignees: [{ assigneeId: 3, assigneeUserName: 'Asha' }] });
  const locked = ['Client', 'Status', 'Assignee', 'Reviewers', 'Start date', 'Target date'];
  // A field counts as disabled here through its fieldset too, which is how the people and the
  // dates are locked.
  locked.forEach((label) => expect(screen.getByLabelText(label)).toBeDisabled());
  ['Project', 'Task Title', 'Priority'].forEach((label) =>
    expect(screen.getByLabelText(label)).toBeEnabled(),
  );
  // A locked field still shows who is chosen.
  expect(screen.getByText('Asha')).toBeInTheDocument();
});

it('puts a new client first in the list and on the task; a refusal keeps what was entered', async () => {
  // Project 2 supplies the first half of the title expected at the end, 'GST for Kaveri'.
  const user = open({ projectId: 2 });
  await user.click(screen.getByTitle('Add New Client'));
  const dialog = within(screen.getByRole('dialog'));
  await user.type(dialog.getByLabelText(/Client Name/), 'Kaveri');
  // A refusal is a normal reply with success false and messages grouped by field, not a rejected
  // promise.
  vi.mocked(saveClient).mockResolvedValueOnce({
    data: { success: false, errors: { Code: ['is taken', 'is short'], Email: ['is wrong'] } },
  } as never);
  await user.click(await dialog.findByRole('button', { name: 'Save and Close' }));
  // One toast for each field, with that field's messages joined by a space.
  expect(vi.mocked(showErrorToast).mock.calls.map(([text]) => text)).toEqual([
    'is taken is short',
    'is wrong',
  ]);
  expect(dialog.getByLabelText(/Client Name/)).toHaveValue('Kaveri');
  expect(dialog.getByLabelText('Client Code')).toBeInvalid();

  vi.mocked(saveClient).mockResolvedValueOnce({
    data: { success: true, model: { id: 20, name: 'Kaveri' } },
  } as never);
  await user.click(await dialog.findByRole('button', { name: 'Save and Close' }));
  // Company and priority are sent although the user typed only a name.
  expect(saveClient).toHaveBeenLastCalledWith(
    expect.objectContaining({ companyId: 7, priority: 'high' }),
    expect.any(String),
  );
  await waitFor(() => expect(screen.queryByRole('dialog')).not.toBeInTheDocument());
  await waitFor(() => expect(held.task).toMatchObject({ clientId: 20, title: 'GST for Kaveri' }));
  await user.click(screen.getByLabelText('Client'));
  // The new client stands right after the empty choice, ahead of the entry with id 0.
  expect(
    within(screen.getByRole('listbox'))
      .getAllByRole('option')
      .map((option) => option.textContent),
  ).toEqual(['Select one', 'Kaveri', 'All Clients', 'Acme', 'Zenith']);
});

it('opens no client to edit when none is chosen', async () => {
  const user = open();
  // The button can be clicked without a client, but nothing opens.
  await user.click(screen.getByTitle('Edit Client'));
  expect(screen.queryByRole('dialog')).not.toBeInTheDocument();
  act(() => held.change({ clientId: 8 }));
  await user.click(screen.getByTitle('Edit Client'));
  // Saving reads the clients again first, so this reply must be in place before the click.
  vi.mocked(getEveryClient).mockResolvedValueOnce({ data: [{ id: 8, name: 'Acme' }] } as never);
  // An empty reply counts as a failure: the error is shown and the dialog stays open.
  vi.mocked(editClient).mockResolvedValueOnce(undefined as never);
  await user.click(screen.getByRole('button', { name: 'Save' }));
  expect(showErrorToast).toHaveBeenCalledWith('Failed to update client');
  expect(screen.getByRole('dialog')).toBeInTheDocument();
});

it('edits a client without undoing what a colleague has changed since the list was read', async () => {
  const user = open({ clientId: 8 });
  await user.click(screen.getByTitle('Edit Client'));
  await user.type(within(screen.getByRole('dialog')).getByLabelText(/Client Name/), ' Ltd');
  // The fresh record carries a gstin that the list behind the form does not have.
  vi.mocked(getEveryClient).mockResolvedValueOnce({
    data: [{ id: 8, name: 'Acme', gstin: '33AAAAA0000A1Z5' }],
  } as never);
  await user.click(await screen.findByRole('button', { name: 'Save' }));
  // What is sent joins both sides: the name as the user changed it and the gstin from the fresh
  // record.
  expect(editClient).toHaveBeenCalledWith(
    expect.objectContaining({ id: 8, name: 'Acme Ltd', gstin: '33AAAAA0000A1Z5' }),
  );
});
