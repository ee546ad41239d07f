/*
 * Follows one report through its whole life: refused by validation, refused twice by the server,
 * sent, and followed by an empty form at the next opening. It is a single long test because each
 * stage depends on what the one before left in the dialog. The issue service and the toasts are
 * mocked, so each server answer is chosen on the spot.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, test, vi } from 'vitest';
import { createIssue } from './issueService';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { ReportIssueButton } from './ReportIssueButton';

vi.mock('./issueService');
vi.mock('@/core/feedback/toasts');

const press = (name: string) => userEvent.click(screen.getByRole('button', { name }));
const title = () => screen.getByLabelText('Issue Title');

test('sends a complete report once, keeps it when refused, and starts anew after it has arrived', async () => {
  render(<ReportIssueButton />);
  await press('Report an Issue or Suggestion');
  // Spaces alone count as a missing title. They stay in the field, which is why the title later
  // reads "   Board jumps" with three leading spaces.
  await userEvent.type(title(), '   ');
  await press('Save');
  expect(screen.getByText('Issue title is required')).toBeVisible();
  expect(screen.getByText('Description is required')).toBeVisible();
  // Title and description are both invalid; the first of them in the form takes the focus.
  expect(title()).toHaveFocus();
  expect(createIssue).not.toHaveBeenCalled();

  await userEvent.type(title(), 'Board jumps');
  await userEvent.type(screen.getByLabelText('Description'), 'It does.');
  const picture = new File(['x'], 'board.png', { type: 'image/png' });
  await userEvent.upload(screen.getByLabelText('Attachment'), picture);

  // A refusal without a message brings up the general text; the next one carries its own message,
  // which is shown instead.
  vi.mocked(createIssue).mockResolvedValueOnce({ data: { success: false } } as never);
  await press('Save');
  expect(showErrorToast).toHaveBeenCalledWith('Failed to report the issue. Please try again');
  expect(title()).toHaveValue('   Board jumps');

  const errorMessage = 'The server did not answer.';
  vi.mocked(createIssue).mockResolvedValueOnce({ data: { success: false, errorMessage } } as never);
  await press('Save');
  expect(showErrorToast).toHaveBeenLastCalledWith(errorMessage);

  // Holds the resolver of the pending request, so the reply arrives only when the test calls
  // answer.
  let answer: (reply: never) => void = () => undefined;
  vi.mocked(createIssue).mockReturnValue(new Promise((resolve) => (answer = resolve as never)));
  await userEvent.dblClick(screen.getByRole('button', { name: 'Save' }));
  // Two refused attempts plus one for the double click: the second click fell into the running
  // request and sent nothing.
  expect(createIssue).toHaveBeenCalledTimes(3);
  // Turning the form data into an object compares every field at once and shows that the text is
  // sent untrimmed and the file is still attached.
  expect(Object.fromEntries(vi.mocked(createIssue).mock.lastCall![0])).toEqual({
    title: '   Board jumps',
    description: 'It does.',
    issueCategory: 'Issue',
    attachments: picture,
  });
  answer({ data: { success: true, model: { issueCode: 'IS-104' } } } as never);
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  expect(showSuccessToast).toHaveBeenCalledWith('Issue reported successfully. Your issue ID is IS-104');
  await press('Report an Issue or Suggestion');
  // The draft survived two refusals but must be gone after the success.
  expect(title()).toHaveValue('');
});
