/*
 * Runs the constraint tab of a task against a mocked service and works it as a user would, by
 * label, title and button. The typed values are held by the wrapper "Opened", above the tab, so a
 * test can take the tab away or change the task without losing them. The replies are set afresh
 * before each test; a test then swaps single ones for a pending, a successful or a changed reply.
 * What is checked is what the service was called with and what the screen shows afterwards.
 */
import { act, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import * as service from '@/core/api/statusConstraintService';
import { isAdmin } from '@/core/session/loginStore';
import type { StatusConstraint, TaskStatusConstraint } from '@/core/types/statusConstraint';
import { useEnteredValues, valuesOfTab } from '@/tasks/constraints/useEnteredValues';
import { TaskStatusConstraintTab } from './TaskStatusConstraintTab';

vi.mock('@/core/api/statusConstraintService');
vi.mock('@/core/feedback/toasts');
// The rest of the store stays real. After the reset in beforeEach isAdmin answers undefined, so a
// test runs without administrator rights unless it sets them itself.
vi.mock('@/core/session/loginStore', async (load) => ({ ...(await load<object>()), isAdmin: vi.fn() }));

const api = vi.mocked(service);
/**
 * The cast lets a test give the data part alone, without the other parts of a full response.
 */
const reply = (data: unknown) => Promise.resolve({ data } as never);
const field = { fieldType: 1, isRequired: true, isFilled: false };
/**
 * Both fields are required, and valueText fills the first one only, so the second stays empty even
 * in the reply to a save. Each call builds new objects.
 */
const ofTask = (valueText = ''): TaskStatusConstraint[] => [
  {
    constraintId: 1,
    name: 'Filing',
    fromStatusId: null,
    toStatusId: 4,
    isSatisfied: false,
    fields: [
      { ...field, id: 1, label: 'Number', valueText },
      { ...field, id: 2, label: 'Office' },
    ],
  },
];
const rule = (id: number, isActive: boolean): StatusConstraint => ({
  id,
  name: `Rule ${id}`,
  fromStatusId: id,
  toStatusId: 4,
  isActive,
  fields: [],
});

// The reset also clears replies and call counts of the test before, so the default replies have to
// be set after it. The exact count of reads further down depends on this.
beforeEach(() => {
  vi.resetAllMocks();
  api.getTaskStatusConstraints.mockImplementation(() => reply({ model: ofTask() }));
  api.getAllTaskStatus.mockImplementation(() => reply([{ id: 4, name: 'Filed' }]));
  api.getStatusConstraintLinks.mockImplementation(() => reply({ model: [rule(1, false)] }));
  api.getAllStatusConstraints.mockImplementation(() =>
    reply({ model: [rule(1, false), rule(2, true), rule(3, false)] }),
  );
});
/**
 * With isOtherTab the tab is unmounted while this component, and with it the hook that holds the
 * typed values, stays mounted.
 */
function Opened({ taskId, isOtherTab = false }: { taskId: number; isOtherTab?: boolean }) {
  const ruleValues = useEnteredValues(valuesOfTab, taskId);
  return !isOtherTab && <TaskStatusConstraintTab taskId={taskId} ruleValues={ruleValues} />;
}
/**
 * The asynchronous act lets the first replies arrive before a test looks at the screen.
 */
const open = (taskId: number) => act(async () => render(<Opened taskId={taskId} />));

it('keeps what is typed while a save runs and another tab or task is looked at', async () => {
  let answer: (data: unknown) => void = () => undefined;
  api.saveTaskStatusConstraintValues.mockReturnValue(
    new Promise((resolve) => {
      // Hands the resolver out of the promise, so that the test decides when the save is answered
      // and can type before that.
      answer = (data) => resolve({ data } as never);
    }),
  );
  const { rerender } = await open(7);
  expect(screen.getByText('Any status → Filed')).toBeVisible();
  const save = screen.getByRole('button', { name: 'Save Details' });
  expect(save).toBeDisabled();

  await userEvent.type(screen.getByLabelText('Number *'), 'A1');
  await userEvent.click(save);
  await userEvent.type(screen.getByLabelText('Office *'), 'Kochi');
  // The server now holds "A1" for the first field, so it is still shown although it is no longer
  // an unsaved value. "Kochi" was typed after the click and keeps the button enabled.
  await act(async () => answer({ success: true, model: ofTask('A1') }));
  // One value is sent: the second field was still empty when the button was clicked.
  expect(api.saveTaskStatusConstraintValues).toHaveBeenCalledWith(7, [{ fieldId: 1, valueText: 'A1' }]);
  expect(screen.getByLabelText('Number *')).toHaveValue('A1');
  expect(screen.getByLabelText('Office *')).toHaveValue('Kochi');
  expect(save).toBeEnabled();

  await act(async () => rerender(<Opened taskId={7} isOtherTab />));
  await act(async () => rerender(<Opened taskId={7} />));
  expect(screen.getByLabelText('Office *')).toHaveValue('Kochi');

  // The mock gives task 8 the same field ids as task 7. An empty field here shows that values are
  // kept for each task, not for the field id alone.
  await act(async () => rerender(<Opened taskId={8} />));
  expect(screen.getByLabelText('Office *')).toHaveValue('');
  await act(async () => rerender(<Opened taskId={7} />));
  expect(screen.getByLabelText('Office *')).toHaveValue('Kochi');
});

it('lets administrators link active rules that are not linked yet', async () => {
  vi.mocked(isAdmin).mockReturnValue(true);
  api.addStatusConstraintLink.mockImplementation(() => reply({ success: true }));
  await open(7);
  const select = screen.getByLabelText('Select a constraint');
  // Of the three rules, Rule 1 is linked already and Rule 3 is not active, which leaves Rule 2
  // beside the placeholder.
  expect([...select.querySelectorAll('option')].map(({ label }) => label)).toEqual([
    'Select a constraint',
    'Rule 2',
  ]);
  await userEvent.selectOptions(select, 'Rule 2');
  await userEvent.click(screen.getByRole('button', { name: 'Add' }));
  // The first argument is the rule that was picked, the last one the task.
  expect(api.addStatusConstraintLink).toHaveBeenCalledWith(2, 1, 7);
  // Once when the tab opened, and once more because a changed link makes the tab read its
  // constraints again.
  expect(api.getTaskStatusConstraints).toHaveBeenCalledTimes(2);
});

it('shows the links to everybody else without a way to change them', async () => {
  await open(7);
  expect(screen.getByText('Rule 1')).toBeVisible();
  expect(screen.queryByLabelText('Select a constraint')).toBeNull();
  expect(screen.queryByTitle('Remove')).toBeNull();
});

it('keeps what is typed when a link changes, and takes a removed link away before the list is read again', async () => {
  vi.mocked(isAdmin).mockReturnValue(true);
  api.removeStatusConstraintLink.mockImplementation(() => reply({ success: true }));
  await open(9);
  await userEvent.type(screen.getByLabelText('Number *'), 'A1');
  // The links are never answered again from here on, so if the link disappears, it can't be
  // because of a new read.
  api.getStatusConstraintLinks.mockReturnValue(new Promise(() => undefined));
  await userEvent.click(screen.getByTitle('Remove'));
  expect(screen.queryByTitle('Remove')).toBeNull();
  expect(screen.getByLabelText('Number *')).toHaveValue('A1');

  // With its rule a field goes, and what was typed in it is not to be saved any more.
  api.getTaskStatusConstraints.mockImplementation(() =>
    reply({ model: [{ ...ofTask()[0], fields: [{ ...field, id: 2, label: 'Office' }] }] }),
  );
  await userEvent.selectOptions(screen.getByLabelText('Select a constraint'), 'Rule 2');
  api.addStatusConstraintLink.mockImplementation(() => reply({ success: true }));
  await userEvent.click(screen.getByRole('button', { name: 'Add' }));
  // The constraints read after the new link hold field 2 alone. "A1" belonged to field 1, so
  // nothing is left to save and the button is disabled.
  expect(screen.queryByLabelText('Number *')).toBeNull();
  expect(screen.getByRole('button', { name: 'Save Details' })).toBeDisabled();
});
