/*
 * Checks which request ids are sent when a view is saved repeatedly after answers that leave the
 * outcome open. The HTTP helper's post and get are replaced by spies, and the test works the real
 * dialog through clicks and typing. It then compares the ids of three posts.
 */
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { httpHelper } from '@/core/http/httpHelper';
import { Allowed } from '../../../../tests/Allowed';
import { UserViewContainer } from './UserViewContainer';

it('stores a view that is shared after an answer was lost as another one, and the same view once', async () => {
  // Neither a success nor a definite refusal. Every post gets this reply, so the dialog stays open
  // and the same button can be pressed again.
  const doubt = { data: { success: false, isInDoubt: true } } as never;
  const post = vi.spyOn(httpHelper, 'post').mockResolvedValue(doubt);
  vi.spyOn(httpHelper, 'get').mockResolvedValue({ data: [] } as never);
  render(<UserViewContainer filters={{ showDone: true } as never} onUserViewLoad={vi.fn()} />, {
    wrapper: Allowed,
  });
  await userEvent.click(screen.getByRole('button', { name: 'User Views' }));
  await userEvent.type(screen.getByLabelText('Please name this view'), 'Mine');
  // The count is the running total of posts, not the number for one press, hence 1, 2 and 3 below.
  const save = async (count: number) => {
    await userEvent.click(screen.getByRole('button', { name: 'Save This View' }));
    await waitFor(() => expect(post).toHaveBeenCalledTimes(count));
  };
  await save(1);
  await save(2);
  await userEvent.click(screen.getByLabelText('Yes'));
  await save(3);
  // The request id travels in the params of the config, the fourth argument of post.
  const [first, second, shared] = post.mock.calls.map(([, , , config]) => config?.params.requestId);
  // An unchanged view keeps its id, which marks the second post as a repeat; setting it to shared
  // makes it a different view with a new id.
  expect(second).toBe(first);
  expect(shared).not.toBe(first);
});
