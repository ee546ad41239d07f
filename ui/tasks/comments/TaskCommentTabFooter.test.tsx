/*
 * Tests the comment form together with the hook that holds the unsaved comment, with the service
 * and the toasts mocked. A small page keeps the hook mounted while the form comes and goes, as
 * when tabs are switched. The cases follow a comment through refusal, a slow request, empty input,
 * the change between both editors and leaving the page. Each test signs in as a new user, renders
 * the form and sets the service's replies before it presses save.
 */
import { act, render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { saveTaskComment } from './taskCommentService';
import { showErrorToast, showInfoToast } from '@/core/feedback/toasts';
import { mayLeave } from '@/core/records/useAskBeforeBack';
import { setUserLoginData } from '@/core/session/loginStore';
import { emptyLookups, TaskBoardContext } from '@/tasks/lookups/TaskBoardContext';
import { TaskCommentTabFooter } from './TaskCommentTabFooter';
import { useNewComment } from './useNewComment';

vi.mock('./taskCommentService');
vi.mock('@/core/feedback/toasts');

const save = vi.mocked(saveTaskComment);
/**
 * Only the success flag is filled in, hence the cast to the full reply type.
 */
const answer = (success: boolean) => ({ data: { success } }) as Awaited<ReturnType<typeof saveTaskComment>>;

/**
 * Id 0 is the entry for everybody; picking it mentions the others too.
 */
const users = [
  { id: 0, userName: 'All Users' },
  { id: 4, userName: 'meera' },
  { id: 7, userName: 'arjun' },
];
const fetchComments = vi.fn();
/**
 * Finds the plain editor by its placeholder.
 */
const field = () => screen.getByPlaceholderText<HTMLTextAreaElement>("Mention people using '@'");
const press = () => userEvent.click(screen.getByRole('button', { name: 'Save Comment' }));

/** A task with its comments, or another tab beside it. */
function Page({ isOther }: { isOther?: boolean }) {
  // Called before the choice of tab, so the comment survives while the form is unmounted.
  const comment = useNewComment(5);
  return isOther ? null : <TaskCommentTabFooter taskId={5} comment={comment} fetchComments={fetchComments} />;
}
const page = (isOther?: boolean) => (
  <TaskBoardContext value={{ ...emptyLookups, isList: false, users }}>
    <Page isOther={isOther} />
  </TaskBoardContext>
);
let opened: ReturnType<typeof render>;

/**
 * Counts on across the tests, so no two of them share a user id.
 */
let lastUser = 0;
beforeEach(() => {
  vi.clearAllMocks();
  // Nothing that another test has begun.
  setUserLoginData({ token: 't', userId: ++lastUser } as never);
  opened = render(page());
});

/**
 * Types the query, then picks from the suggestions, since only a picked entry becomes a mention.
 */
async function mention(query: string, name: string) {
  await userEvent.type(field(), query);
  await userEvent.click(await screen.findByRole('option', { name }));
}

it('sends the text with its mentions; a refusal loses neither', async () => {
  // The first save is refused and the second accepted, so the second request shows what the
  // refusal left behind.
  save.mockResolvedValueOnce(answer(false)).mockResolvedValueOnce(answer(true));
  await mention('@all', 'All Users');
  await mention(' @ME', 'meera');
  await press();
  expect(showErrorToast).toHaveBeenCalledWith('Failed to add comment.');
  // The field shows plain names; the markup with the ids appears only in what is sent.
  expect(field().value).toBe('All Users meera');

  await press();
  // Picking everybody adds 0, 4 and 7, and picking meera adds 4 once more: repeats are kept.
  expect(save).toHaveBeenLastCalledWith(
    expect.objectContaining({
      taskId: 5,
      comment: '@[All Users](0) @[meera](4)',
      mentionedUserIds: [0, 4, 7, 4],
      contentType: 'text',
    }),
    expect.any(String),
  );
  // The field is emptied only after the accepted save.
  await waitFor(() => expect(field().value).toBe(''));
  // After both: the first might have been stored.
  expect(fetchComments).toHaveBeenCalledTimes(2);
});

it('sends a comment once, keeping what is written while the request runs', async () => {
  // A placeholder until the promise below hands over its resolve function, which lets the test
  // decide when the request ends.
  let finish = (_: Awaited<ReturnType<typeof saveTaskComment>>) => {};
  save.mockReturnValueOnce(new Promise((resolve) => (finish = resolve)));
  await mention('@me', 'meera');
  await press();
  // Pressed again while the first request is still running; it must not send a second one.
  await press();
  expect(save).toHaveBeenCalledOnce();
  await mention(' second for @ar', 'arjun');
  await act(async () => finish(answer(true)));
  // Only the part that was sent is removed, along with the space after it: "meera second for
  // arjun" becomes "second for arjun".
  expect(field().value).toBe('second for arjun');
  await press();
  // The mention of arjun was picked during the first request and must go out with the second
  // comment.
  expect(save.mock.lastCall?.[0].mentionedUserIds).toContain(7);
});

it('asks for a text before it sends', async () => {
  // Blanks and an empty paragraph count as no text.
  await userEvent.type(field(), '  <p> </p>');
  await press();
  expect(save).not.toHaveBeenCalled();
  expect(showErrorToast).toHaveBeenCalledWith('Please enter a comment or record a voice note before saving.');
});

it('stores what is typed as text, and shows the same in both fields', async () => {
  save.mockResolvedValueOnce(answer(true));
  // Holds angle brackets, an ampersand and a line break, the characters that differ between typed
  // and stored text.
  const typed = 'mail from Ravi <ravi@example.com>\nGSTR2B<b by 500 & more';
  await userEvent.type(field(), typed);
  // The checkbox switches to the rich editor, and the second click switches back.
  await userEvent.click(screen.getByRole('checkbox'));
  expect(screen.getByRole('textbox', { name: 'Comment' }).textContent).toContain('GSTR2B<b by 500 & more');
  await userEvent.click(screen.getByRole('checkbox'));
  expect(field().value).toBe(typed);
  await press();
  // Stored as markup: brackets and ampersand are escaped and the line break becomes a br tag.
  expect(save.mock.lastCall?.[0].comment).toBe(
    'mail from Ravi &lt;ravi@example.com&gt;<br>GSTR2B&lt;b by 500 &amp; more',
  );
});

it('keeps what was begun over a look at another tab, and asks before the page is left with it', async () => {
  await mention('@me', 'meera');
  // Unmounts the form and mounts it again while the hook stays.
  opened.rerender(page(true));
  opened.rerender(page());
  expect(field().value).toBe('meera');
  expect(showInfoToast).not.toHaveBeenCalled();
  // Not awaited yet, because the answer comes only after the question on the page is answered.
  const leaving = mayLeave();
  await userEvent.click(await screen.findByRole('button', { name: 'Keep editing' }));
  expect(await leaving).toBe(false);

  let finish = (_: Awaited<ReturnType<typeof saveTaskComment>>) => {};
  save.mockReturnValueOnce(new Promise((resolve) => (finish = resolve)));
  await press();
  // The mention picked before the tab change is still there, and only once.
  expect(save.mock.lastCall?.[0].mentionedUserIds).toEqual([4]);
  await userEvent.type(field(), 'Next step');
  // The reply arrives while the form is off the page; the sent text must go and the newer text
  // must stay.
  opened.rerender(page(true));
  await act(async () => finish(answer(true)));
  opened.rerender(page());
  expect(field().value).toBe('Next step');
  // With the field emptied nothing is left to lose, so leaving is allowed without a question.
  await userEvent.clear(field());
  expect(await mayLeave()).toBe(true);
});
