/*
 * Runs the side modal with the real task container and its save and close logic, while the
 * services, the toasts, the discard question and the form are mocked. A test opens a stored task
 * or an empty form, presses buttons by their names and reads the outcome from the service mocks
 * and from onSave and onClose. The host is a mock too and leaves isOpen true, so after onClose the
 * same modal is still there and can be closed again.
 */
import { useEffect, type ComponentProps } from 'react';
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { MemoryRouter } from 'react-router';
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { AccessContext } from '@/core/access/useAccess';
import { getTask, isTaskGone, saveTask } from '@/core/api/taskService';
import { saveTimesheet } from '@/core/api/timesheetService';
import { showErrorToast } from '@/core/feedback/toasts';
import { confirmDiscard } from '@/core/records/confirmDiscard';
import { setUserLoginData } from '@/core/session/loginStore';
import type { Task } from '@/core/types/task';
import type { TaskForm } from './form/TaskForm';
import { TaskTabsContext } from './panel/TaskTabsContext';
import type { TabInputs } from './panel/tabContent';
import { TaskSideModal } from './TaskSideModal';

const editTask = vi.fn();
vi.mock('@/core/api/taskService', () => ({
  getTask: vi.fn(),
  isTaskGone: vi.fn(),
  // Merges into what getTask answers, so editTask receives the whole task as it would be sent,
  // with fields that the form doesn't show.
  changeTask: async (id: number, merge: (newest: Task) => Task) =>
    editTask(merge((await getTask(id))?.data as Task)),
  saveTask: vi.fn(),
}));
vi.mock('@/tasks/tags/taskTagService', () => ({ getTaskTags: async () => undefined }));
vi.mock('@/core/api/timesheetService', () => ({ saveTimesheet: vi.fn() }));
vi.mock('@/core/records/confirmDiscard');
vi.mock('@/core/feedback/toasts', () => ({
  showErrorToast: vi.fn(),
  showSuccessToast: vi.fn(),
  showWarningToast: vi.fn(),
}));
vi.mock('./form/TaskForm', () => ({
  // Keeps just what the tests need of the form: a title that goes through setTask, and a button
  // that reports stored tags without a save.
  TaskForm: ({ task, setTask, onTagsStored }: ComponentProps<typeof TaskForm>) => (
    <>
      <input
        aria-label="title"
        value={task.title}
        onChange={({ target }) => setTask((old) => ({ ...old, title: target.value }))}
      />
      <button onClick={onTagsStored}>Add tag</button>
    </>
  ),
}));

const tabRead = vi.fn();
const Tab = ({ name }: { name: string }) => {
  // Runs on mounting and on a new name, so the number of calls tells a redrawn tab from one that
  // was mounted again.
  useEffect(() => tabRead(name), [name]);
  return <p>{name} content</p>;
};
const tab = (index: number, name: string) => ({
  index,
  label: name as never,
  Icon: (() => null) as never,
  feature: name as never,
  content: { preload: async () => undefined, draw: () => <Tab name={name} /> },
});
/**
 * Writes through the container's ruleValues, so the entry doesn't live in this tab and outlasts a
 * change to another.
 */
const EnterNumber = ({ ruleValues }: Pick<TabInputs, 'ruleValues'>) => (
  <button onClick={() => ruleValues.enter({ fieldId: 1, valueText: 'ARN 7' })}>Enter number</button>
);
const rules = tab(13, 'Constraints');
const tabs = [
  tab(1, 'Comments'),
  tab(3, 'Documents'),
  { ...rules, content: { ...rules.content, draw: (inputs: TabInputs) => <EnterNumber {...inputs} /> } },
];

const reply = (data: unknown) => Promise.resolve({ data }) as never;
const onClose = vi.fn();
const onSave = vi.fn();

async function open(taskId?: number, maySave = true) {
  render(
    <AccessContext value={{ can: () => maySave } as never}>
      <MemoryRouter>
        <TaskTabsContext value={tabs}>
          <TaskSideModal isOpen taskId={taskId} onClose={onClose} onSave={onSave} />
        </TaskTabsContext>
      </MemoryRouter>
    </AccessContext>,
  );
  // Without the right to save there is no such button, and waiting for it would fail the test.
  if (maySave) await screen.findByRole('button', { name: 'Save Task' });
}
/**
 * Takes the last button of that name, since a prompt over the modal has a 'Save and Close' of its
 * own. The async act lets promise callbacks that are ready run before the test goes on.
 */
const press = (name: string) => act(async () => screen.getAllByRole('button', { name }).at(-1)?.click());
const typeTitle = (value: string) => fireEvent.change(screen.getByLabelText('title'), { target: { value } });

// Loads the container's module beforehand, so that no test has to wait for it.
beforeAll(() => import('./TaskContainer'));
let lastUser = 0;
beforeEach(() => {
  // Nothing that another test has left unsaved.
  setUserLoginData({ token: 't', userId: ++lastUser } as never);
  Element.prototype.scrollIntoView = vi.fn();
  vi.clearAllMocks();
  // clearAllMocks forgets calls but keeps implementations, so the usual answer is put back here
  // after a test that replaced it.
  vi.mocked(getTask).mockImplementation(() => reply({ id: 5, title: 'Audit', completedMinutes: 135 }));
});

it('reads a tab once, however much is typed beside it, and closes it with a second press', async () => {
  await open(5);
  await screen.findByText('Comments content');
  typeTitle('Audit 2026');
  typeTitle('Audit 2027');
  expect(tabRead).toHaveBeenCalledTimes(1);
  await press('Comments');
  expect(screen.queryByText('Comments content')).toBeNull();
  await press('Documents');
  expect(screen.getByText('Documents content')).toBeVisible();
});

it('stays open with what was typed until a save succeeds', async () => {
  await open(5);
  await screen.findByDisplayValue('Audit');
  typeTitle('  ');
  await press('Save and Close');
  expect(showErrorToast).toHaveBeenCalledWith('Task title is required.');
  expect(editTask).not.toHaveBeenCalled();

  typeTitle('Audit 2026');
  editTask.mockReturnValueOnce(reply({ success: false, errorMessage: ['One', 'Two'] }));
  await press('Save and Close');
  // The first toast was the one for the blank title; each message of the list gets a toast of its
  // own.
  expect(vi.mocked(showErrorToast).mock.calls.slice(1)).toEqual([['One'], ['Two']]);
  expect(screen.getByDisplayValue('Audit 2026')).toBeVisible();
  expect(onClose).not.toHaveBeenCalled();

  editTask.mockReturnValueOnce(reply({ success: true }));
  await press('Save and Close');
  // The 135 minutes were not typed: they come from the stored task into which the change is
  // merged.
  expect(editTask).toHaveBeenLastCalledWith(
    expect.objectContaining({ id: 5, title: 'Audit 2026', completedMinutes: 135 }),
  );
  expect(onSave).toHaveBeenCalledOnce();
  expect(onClose).toHaveBeenCalledOnce();
});

it('asks on both ways out before what was begun in a tab is dropped', async () => {
  editTask.mockReturnValue(reply({ success: true }));
  await open(5);
  // Documents is open at the end: the question must come though the tab with the entry is no
  // longer drawn.
  for (const name of ['Constraints', 'Enter number', 'Documents']) await press(name);
  vi.mocked(confirmDiscard).mockResolvedValue(false);
  for (const name of ['Close', 'Save and Close']) await press(name);
  expect(confirmDiscard).toHaveBeenCalledTimes(2);
  expect(onClose).not.toHaveBeenCalled();
  vi.mocked(confirmDiscard).mockResolvedValue(true);
  await press('Save and Close');
  expect(onClose).toHaveBeenCalledOnce();
});

it('offers no save to whoever may only read the task', async () => {
  await open(5, false);
  await screen.findByDisplayValue('Audit');
  expect(screen.queryByRole('button', { name: /Save/ })).toBeNull();
});

it('never creates a second task in place of one that could not be read', async () => {
  let fail = (_reply: undefined) => {};
  vi.mocked(getTask).mockReturnValue(new Promise((resolve) => (fail = resolve)));
  await open(5);
  // The read is still pending, so addSubTask sets false and the modal stays the only dialog.
  await press('Add Sub Task');
  expect(screen.getAllByRole('dialog')).toHaveLength(1);
  fail(undefined);
  await screen.findByText('The task could not be read.');
  await press('Save and Close');
  expect(showErrorToast).toHaveBeenCalledWith('Failed to update task.');
  // saveTask creates; a failed read must not turn a known id into a new task.
  expect(saveTask).not.toHaveBeenCalled();
  expect(onClose).not.toHaveBeenCalled();
});

it('asks for missing values, sends the same change again with them and tells the host', async () => {
  await open(5);
  await screen.findByDisplayValue('Audit');
  const field = { id: 9, label: 'Filing number', fieldType: 1, isRequired: true, isFilled: false };
  const constraint = { constraintId: 1, name: 'Filed', isSatisfied: false, fields: [field] };
  editTask.mockReturnValueOnce(
    reply({ success: false, errorCode: 'STATUS_CONSTRAINT_UNSATISFIED', constraints: [constraint] }),
  );
  await press('Save and Close');
  fireEvent.change(await screen.findByLabelText(/Filing number/), { target: { value: 'A-17' } });
  editTask.mockReturnValueOnce(reply({ success: true }));
  await press('Save and Close');
  expect(editTask).toHaveBeenLastCalledWith(
    expect.objectContaining({ title: 'Audit', constraintValues: [{ fieldId: 9, valueText: 'A-17' }] }),
  );
  // The accepted retry reaches the host through onPromptSaved and tellSaved; closing isn't part of
  // that path, so the modal stays open.
  await waitFor(() => expect(onSave).toHaveBeenCalledOnce());
  expect(onClose).not.toHaveBeenCalled();
});

it('closes after five minutes only with a time entry, where the firm asks for one', async () => {
  setUserLoginData({ token: 't', featureFlags: ['EnforceTmesheetCapture'] } as never);
  const now = vi.spyOn(Date, 'now');
  const start = Date.now();
  await open(5);
  await screen.findByDisplayValue('Audit');
  // 299 seconds are just under the limit of 300 and 301 just over it; the mocked clock stands
  // still at each value, so slow steps can't shift the result.
  now.mockReturnValue(start + 299_000);
  await press('Close');
  expect(onClose).toHaveBeenCalledOnce();

  now.mockReturnValue(start + 301_000);
  await press('Close');
  expect(onClose).toHaveBeenCalledOnce();
  expect(showErrorToast).toHaveBeenCalledWith('Please enter the time sheet');
  fireEvent.change(screen.getByPlaceholderText('mins'), { target: { value: '10' } });
  vi.mocked(saveTimesheet).mockReturnValueOnce(reply({ success: true }));
  await press('Save');
  await press('Close');
  expect(onClose).toHaveBeenCalledTimes(2);
  now.mockRestore();
});

it('creates one task though the button is pressed twice', async () => {
  await open();
  typeTitle('Audit');
  let answer = (_: unknown) => {};
  // The answer is held back until both presses are done, so the second meets a save still under
  // way.
  vi.mocked(saveTask).mockReturnValue(new Promise((resolve) => (answer = resolve)) as never);
  await press('Save Task');
  await press('Save Task');
  await act(async () => answer({ data: { success: true } }));
  expect(saveTask).toHaveBeenCalledOnce();
});

it('changes the task it has created with the next save', async () => {
  await open();
  typeTitle('Adit');
  // The id in the reply turns the form into task 9, so the next save goes to changeTask and not to
  // saveTask.
  vi.mocked(saveTask).mockReturnValueOnce(reply({ success: true, model: { id: 9 } }));
  vi.mocked(getTask).mockImplementation(() => reply({ id: 9, title: 'Adit' }));
  await press('Save Task');
  typeTitle('Audit');
  editTask.mockReturnValueOnce(reply({ success: true }));
  await press('Save and Close');
  expect(saveTask).toHaveBeenCalledOnce();
  expect(editTask).toHaveBeenCalledWith(expect.objectContaining({ id: 9, title: 'Audit' }));
  expect(onClose).toHaveBeenCalledOnce();
});

it('asks before closing drops what was typed', async () => {
  await open(5);
  await screen.findByDisplayValue('Audit');
  typeTitle('Audit 2026');
  vi.mocked(confirmDiscard).mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  await press('Close');
  expect(onClose).not.toHaveBeenCalled();
  await press('Close');
  expect(onClose).toHaveBeenCalledOnce();
});

it('asks for a date only of those who may enter it', async () => {
  const featureFlags = ['IsDueDateMandatory', 'TaskRestrictionForRegularUsers'];
  for (const [role, asked] of [
    ['User', 0],
    ['Admin', 1],
  ] as const) {
    // Both rounds share one test: calls are cleared, a new user is signed in and, at the end, the
    // modal is unmounted, or the second round would count the first one's toasts and find two
    // modals.
    vi.clearAllMocks();
    setUserLoginData({ token: 't', userId: ++lastUser, role, featureFlags } as never);
    editTask.mockReturnValue(reply({ success: true }));
    await open(5);
    await screen.findByDisplayValue('Audit');
    await press('Save Task');
    // The task has no due date, so the role alone decides: no toast for User, one for Admin.
    expect(vi.mocked(showErrorToast).mock.calls).toHaveLength(asked);
    cleanup();
  }
});

it('tells its host on closing when tags were stored meanwhile, and otherwise not', async () => {
  await open(5);
  await screen.findByDisplayValue('Audit');
  await press('Close');
  expect(onClose).toHaveBeenCalledOnce();
  expect(onSave).not.toHaveBeenCalled();
  // Runs noteStored, which sets hasStored without a save; the second Close finds it and tells the
  // host.
  await press('Add tag');
  await press('Close');
  expect(onSave).toHaveBeenCalledOnce();
});

it('tells its host on closing that the task was deleted meanwhile, so that its list drops it', async () => {
  // No task and a yes from isTaskGone make copy.isGone true; hasStored then answers true though
  // nothing was stored, and onSave is called.
  vi.mocked(getTask).mockResolvedValue(undefined);
  vi.mocked(isTaskGone).mockResolvedValueOnce(true);
  await open(5, false);
  await screen.findByText('This task no longer exists.');
  await press('Close');
  expect(onSave).toHaveBeenCalledOnce();
});
