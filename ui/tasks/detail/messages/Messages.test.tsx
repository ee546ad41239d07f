/*
 * Checks that repeated presses of the reminder button keep one request id until a reply confirms
 * success, and take a new id after that. The service is mocked, so the ids are read from its
 * recorded calls.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { getClientMessages, saveClientReminder } from './clientMessageService';
import { Messages } from './Messages';

vi.mock('./clientMessageService');

it('sends the client one reminder though the answer gets lost, and another one when it is meant', async () => {
  vi.mocked(getClientMessages).mockResolvedValue({ data: [] } as never);
  // Press 1 ends in doubt and press 2 succeeds, so both must carry one id; press 3 follows a
  // success and needs another.
  vi.mocked(saveClientReminder)
    .mockResolvedValueOnce({ data: { success: false, isInDoubt: true } } as never)
    .mockResolvedValue({ data: { success: true } } as never);
  render(<Messages taskId={101} clientId={3} taskTitle="GST" />);
  const button = screen.getByRole('button', { name: 'Send Reminder' });
  for (const _press of [1, 2, 3]) {
    await userEvent.click(button);
    // The button is disabled while a request runs; a press made too early would record no call.
    await waitFor(() => expect(button).toBeEnabled());
  }
  const [lost, again, meant] = vi.mocked(saveClientReminder).mock.calls.map(([, requestId]) => requestId);
  expect(again).toBe(lost);
  expect(meant).not.toBe(lost);
});
