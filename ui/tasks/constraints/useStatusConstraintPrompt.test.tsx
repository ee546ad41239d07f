/*
 * Drives the hook through a small component that draws its prompt, with the real dialog and a
 * mocked error toast. A test hands a refused reply to the hook, fills in the dialog as a user
 * would and looks at what retry receives. The rules under test are that values outlive a refused
 * retry but don't pass to the next task, and that onSuccess waits for an accepted reply.
 */
import { act, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { showErrorToast } from '@/core/feedback/toasts';
import {
  STATUS_CONSTRAINT_ERROR_CODE,
  StatusConstraintFieldType as FieldType,
  type TaskStatusConstraint,
} from '@/core/types/statusConstraint';
import { useStatusConstraintPrompt, type StatusConstraintPrompt } from './useStatusConstraintPrompt';

vi.mock('@/core/feedback/toasts', () => ({ showErrorToast: vi.fn() }));

/**
 * Field ids fall while labels are drawn in order: rule(1, 'Number', 'Officer') gets ids 10 and 9.
 * The order sent can thus be told from the order drawn.
 */
const rule = (constraintId: number, ...labels: string[]): TaskStatusConstraint => ({
  constraintId,
  name: `Rule ${constraintId}`,
  isSatisfied: false,
  fields: labels.map((label, i) => ({
    id: constraintId * 10 - i,
    label,
    fieldType: FieldType.Text,
    isRequired: true,
    isFilled: false,
  })),
});
const refusal = (constraints?: TaskStatusConstraint[], errorMessage?: string) => ({
  data: { success: false, errorCode: STATUS_CONSTRAINT_ERROR_CODE, constraints, errorMessage },
});

let hook: StatusConstraintPrompt;
function View() {
  hook = useStatusConstraintPrompt('Could not change the status.');
  return hook.prompt;
}
/**
 * act applies the state set by handleFailure before the test looks for the dialog; void keeps the
 * callback from returning a value.
 */
const ask = (...call: Parameters<StatusConstraintPrompt['handleFailure']>) => {
  let isTaken = false;
  act(() => void (isTaken = hook.handleFailure(...call)));
  return isTaken;
};
const confirm = () => userEvent.click(screen.getByRole('button', { name: 'Save and Close' }));

beforeEach(() => {
  vi.clearAllMocks();
  render(<View />);
});

it('leaves other failures to the view', () => {
  const refused = { data: { success: false, errorMessage: 'No' } };
  expect([undefined, refused].map((reply) => ask(reply, 1, vi.fn(), vi.fn()))).toEqual([false, false]);
  expect(screen.queryByRole('dialog')).toBeNull();
});

it('asks until the change is accepted and keeps what was entered', async () => {
  // The three confirms that get through meet a refusal with one more rule, a lost connection and
  // an acceptance, in this order.
  const retry = vi
    .fn()
    .mockResolvedValueOnce(refusal([rule(1, 'Number', 'Officer'), rule(2, 'Office')], 'Office is missing'))
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce({ data: { success: true } });
  const onSuccess = vi.fn();
  expect(ask(refusal([rule(1, 'Number', 'Officer')]), 7, retry, onSuccess, 'Appeal')).toBe(true);
  expect(screen.getByText('7 | Appeal')).toBeInTheDocument();

  await userEvent.type(screen.getByLabelText('Officer *'), '  ');
  await confirm();
  expect(showErrorToast).toHaveBeenLastCalledWith('Please fill in: Number, Officer');
  expect(retry).not.toHaveBeenCalled();

  await userEvent.type(screen.getByLabelText('Number *'), 'A1');
  await userEvent.type(screen.getByLabelText('Officer *'), 'Rao');
  await confirm();
  expect(retry).toHaveBeenLastCalledWith([
    { fieldId: 9, valueText: '  Rao' },
    { fieldId: 10, valueText: 'A1' },
  ]);
  expect(showErrorToast).toHaveBeenLastCalledWith('Office is missing');
  // The new constraints replace the old under the same turn, so the dialog keeps its key and its
  // values.
  expect(screen.getByLabelText('Number *')).toHaveProperty('value', 'A1');

  await userEvent.type(screen.getByLabelText('Office *'), 'Kochi');
  await confirm();
  expect(showErrorToast).toHaveBeenLastCalledWith('Could not change the status.');
  expect(onSuccess).not.toHaveBeenCalled();
  await confirm();
  expect(onSuccess).toHaveBeenCalledOnce();
  expect(screen.queryByRole('dialog')).toBeNull();
});

it('asks for the next task from the success of the last, without its values', async () => {
  const accepted = async () => ({ data: { success: true } });
  const second = vi.fn(accepted);
  const done = vi.fn();
  // onSuccess runs after the first prompt is taken away, so the one it opens stays; its new turn
  // is a new key, and the field starts empty.
  ask(refusal([rule(1, 'Number')]), 1, accepted, () => {
    hook.handleFailure(refusal([rule(1, 'Number')]), 2, second, done);
  });
  await userEvent.type(screen.getByLabelText('Number *'), 'A1');
  await confirm();
  expect(screen.getByLabelText('Number *')).toHaveProperty('value', '');
  await userEvent.click(screen.getAllByRole('button', { name: 'Close' })[1]!);
  expect(screen.queryByRole('dialog')).toBeNull();
  expect([second, done].map(({ mock }) => mock.calls)).toEqual([[], []]);
});

it('sends the change again when the refusal names no rule', async () => {
  const retry = vi.fn().mockResolvedValue({ data: { success: true } });
  ask(refusal(), 1, retry, vi.fn());
  await confirm();
  // One call with one argument, an empty list: missing constraints become [] and leave nothing to
  // fill in.
  expect(retry.mock.calls).toEqual([[[]]]);
});
