/*
 * Runs the risk tab against a mocked service and checks what the user sees when the server
 * refuses. One test covers removal, the other covers adding a risk through the dialog, from a
 * refusal to a stored entry. Both start from the same list with a single risk that has neither
 * text nor author.
 */
import { act, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { createTaskRisk, deleteTaskRisk, getTaskRisks } from './taskRiskService';
import { showErrorToast } from '@/core/feedback/toasts';
import { RiskAssessmentTab } from './RiskAssessmentTab';

vi.mock('./taskRiskService');
vi.mock('@/core/feedback/toasts');

/**
 * The HTTP status is fine and only the body says no, so a check of the status alone would miss it.
 */
const refused = { status: 200, data: { success: false } } as never;

beforeEach(async () => {
  // Has to come first: it also wipes the prepared replies, including the one set next.
  vi.resetAllMocks();
  vi.mocked(getTaskRisks).mockResolvedValue({
    data: [{ id: 3, taskId: 7, risk: '', impact: 'High' }],
  } as never);
  // Waiting inside act lets the first read finish, so each test begins with the list drawn.
  await act(async () => void render(<RiskAssessmentTab taskId={7} />));
});

it('keeps a risk whose removal is refused', async () => {
  expect(screen.getByText('N/A')).toBeVisible();
  // The first removal is refused and the second gets no reply at all. The error names a status
  // just in the first case, as the texts below show.
  vi.mocked(deleteTaskRisk).mockResolvedValueOnce(refused).mockResolvedValueOnce(undefined);
  for (const text of ['Failed to remove risk: Status 200', 'Failed to remove risk']) {
    await userEvent.click(screen.getByRole('button', { name: 'More actions' }));
    await userEvent.click(screen.getByText('Remove'));
    expect(showErrorToast).toHaveBeenLastCalledWith(text);
    // The placeholder belongs to the card of risk 3, so seeing it proves that the card is still
    // there.
    expect(screen.getByText('No risk specified')).toBeVisible();
  }
});

it('keeps what was entered through a refusal, and asks before the dialog drops it', async () => {
  const save = () => userEvent.click(screen.getByRole('button', { name: 'Save' }));
  vi.mocked(createTaskRisk).mockResolvedValueOnce(refused);
  await userEvent.click(screen.getByRole('button', { name: 'Add New' }));
  await userEvent.type(screen.getByLabelText('Risk'), 'Portal down');
  await userEvent.selectOptions(screen.getByLabelText('Impact'), 'Low');
  await save();
  // More than one button is named "Close" while the dialog is open; the first is enough.
  await userEvent.click(screen.getAllByRole('button', { name: 'Close' })[0]!);
  await userEvent.click(await screen.findByRole('button', { name: 'Keep editing' }));
  expect(screen.getByLabelText('Risk')).toHaveValue('Portal down');

  const model = { id: 4, taskId: 7, risk: 'Portal down', impact: 'low' };
  vi.mocked(createTaskRisk).mockResolvedValueOnce({ status: 200, data: { success: true, model } } as never);
  // Closing the dialog reads the list again, so the new risk must be in this reply to appear.
  vi.mocked(getTaskRisks).mockResolvedValue({ data: [model] } as never);
  await save();
  // The user picks the label "Low", but the value sent is "low".
  expect(createTaskRisk).toHaveBeenLastCalledWith(
    7,
    { risk: 'Portal down', impact: 'low' },
    expect.any(String),
  );
  expect(await screen.findByText('Portal down')).toBeVisible();
  expect(screen.getByText('Low').style.getPropertyValue('--pill')).toBe('#008000');
});
