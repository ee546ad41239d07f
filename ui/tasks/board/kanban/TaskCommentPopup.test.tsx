/*
 * Checks that a voice note whose comment was refused is kept and sent again with the next press of
 * the button. The comment service and the recorder are mocked, so the answers to saving are set by
 * the test.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { getTaskComments, saveTaskComment } from '@/tasks/comments/taskCommentService';
import { TaskCommentPopup } from './TaskCommentPopup';

vi.mock('@/tasks/comments/taskCommentService');
// Each button reports its own label as the url of an uploaded note, so nothing has to be recorded.
vi.mock('@/tasks/comments/AudioComment', () => ({
  AudioComment: ({ onAudioUploaded }: { onAudioUploaded: (url: string) => void }) =>
    ['first', 'second'].map((url) => (
      <button key={url} onClick={() => onAudioUploaded(url)}>
        {url}
      </button>
    )),
}));

it('sends every voice note whose comment was refused with the next press', async () => {
  const answer = (success: boolean) => ({ data: { success } }) as never;
  vi.mocked(getTaskComments).mockResolvedValue({ data: [] } as never);
  // Refusal is the standing answer; each mockResolvedValueOnce below accepts just one call.
  const save = vi.mocked(saveTaskComment).mockResolvedValue(answer(false));
  render(<TaskCommentPopup taskId={5} closeModal={vi.fn()} />);
  const press = (name: string) => userEvent.click(screen.getByRole('button', { name }));
  await press('first');
  save.mockResolvedValueOnce(answer(true));
  await press('second');
  // The second note was accepted, but the first still waits, so the notice must stay.
  expect(screen.getByText('The voice note is not saved yet.')).toBeVisible();
  save.mockResolvedValueOnce(answer(true));
  await press('Add Comment');
  // The first note goes out twice and the second only once, as it was already saved.
  expect(save.mock.calls.map(([{ comment }]) => comment)).toEqual(['first', 'second', 'first']);
  expect(screen.queryByText('The voice note is not saved yet.')).not.toBeInTheDocument();
});
