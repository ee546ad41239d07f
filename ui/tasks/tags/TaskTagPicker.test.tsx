/*
 * Tests the tag picker of a task through what the user sees, with the tag service and the toasts
 * mocked. A test opens the picker, decides when and how each request is answered, and then looks
 * at the screen, the toasts and the lists given to onChange. Most cases concern timing: replies
 * out of order, repeated key presses, and tags that others changed while the picker was open.
 */
import { act, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import * as service from './taskTagService';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import type { TaskTag } from '@/core/types/taskTag';
import { TaskTagPicker } from './TaskTagPicker';

// The path alone mocks each function of the service. A call that a test has given no reply returns
// undefined.
vi.mock('./taskTagService');
vi.mock('@/core/feedback/toasts', () => ({ showErrorToast: vi.fn(), showSuccessToast: vi.fn() }));

/**
 * Sample tags that the mocked service offers; tests refer to them by name and by colour.
 */
const urgent: TaskTag = { id: 1, name: 'Urgent', colorCode: '#dc3545' };
const notice: TaskTag = { id: 2, name: 'Notice', colorCode: '#0d6efd' };
const onChange = vi.fn();

/** Replies that the test gives when it wants to. */
function answers(call: (...inputs: never[]) => unknown) {
  // Holds one resolver for each call, in the order of the calls, so a test can answer the second
  // before the first. Resolving with undefined makes the whole reply undefined, as after a failed
  // request; anything else becomes the reply's data. The act wrapper lets React finish its updates
  // before the test goes on.
  const waiting: ((data?: unknown) => Promise<void>)[] = [];
  vi.mocked(call).mockImplementation(
    () =>
      new Promise((resolve) =>
        waiting.push((data) => act(async () => resolve(data === undefined ? undefined : { data }))),
      ),
  );
  return waiting;
}

/**
 * The list of tags has to be mocked before rendering, or the picker could read it without a reply.
 * The tags passed in are those already on the task.
 */
async function open(tags: TaskTag[] = []) {
  vi.mocked(service.getAllTaskTags).mockResolvedValue({ data: [urgent, notice] } as never);
  render(<TaskTagPicker taskId={9} initialTags={tags} onChange={onChange} />);
  const user = userEvent.setup({ delay: null });
  await user.click(screen.getByText('+ Tag'));
  return user;
}
/**
 * Names from the latest onChange call, in the order they were given; undefined if there was no
 * call.
 */
const names = () => onChange.mock.lastCall?.[0].map(({ name }: TaskTag) => name);

// Drops recorded calls and the replies set by the test before, so each test starts with mocks that
// answer nothing.
beforeEach(() => {
  vi.resetAllMocks();
});

it('puts both of two quickly ticked tags on the task, whichever reply comes first', async () => {
  const user = await open();
  const waiting = answers(service.assignTagToTask);
  await user.click(screen.getByRole('checkbox', { name: 'Urgent' }));
  await user.click(screen.getByRole('checkbox', { name: 'Notice' }));
  // Neither request has been answered, so neither tag may be shown as being on the task.
  expect(screen.queryAllByTitle('Remove tag')).toHaveLength(0);
  // The second request is answered first, so Notice joins before Urgent. Each reply must add to
  // the newest list: one built on the list at the time of the click would lose the other tag.
  await waiting[1]?.({ success: true });
  await waiting[0]?.('');
  expect(names()).toEqual(['Notice', 'Urgent']);
  expect(screen.getAllByTitle('Remove tag')).toHaveLength(2);
});

// Both kinds of failure go through removing, renaming and deleting in turn. A refusal is a reply
// with success false; a failed request is no reply at all.
it.each([
  ['a refusal', { success: false }],
  ['a failed request', undefined],
])('leaves the tags as they are after %s', async (_case, data) => {
  const user = await open([urgent]);
  const waiting = answers(service.removeTagFromTask);
  await user.click(screen.getAllByTitle('Remove tag')[0] as HTMLElement);
  await waiting[0]?.(data);
  expect(showErrorToast).toHaveBeenCalledWith('Failed to remove tag');

  const updates = answers(service.updateTaskTag);
  await user.click(screen.getByRole('button', { name: 'Edit tag Urgent' }));
  await user.type(screen.getByPlaceholderText('Tag name'), '!{Enter}');
  await updates[0]?.(data);
  expect(showErrorToast).toHaveBeenLastCalledWith('Failed to update tag');
  // The form stays open with the typed name, so the user can try again without typing it anew.
  expect(screen.getByPlaceholderText('Tag name')).toHaveValue('Urgent!');

  // Deleting goes through the browser's confirm dialog, which is answered with yes here.
  vi.spyOn(window, 'confirm').mockReturnValue(true);
  const deletions = answers(service.deleteTaskTag);
  await user.click(screen.getByRole('button', { name: 'Delete' }));
  await deletions[0]?.(data);
  expect(showErrorToast).toHaveBeenLastCalledWith('Failed to delete tag');
  expect(showSuccessToast).not.toHaveBeenCalled();
  // None of the three changes took effect, so the owner must not have been told of one.
  expect(onChange).not.toHaveBeenCalled();
});

it('makes one tag of what was searched for, however often Enter is pressed', async () => {
  const user = await open([urgent]);
  // The creation stays unanswered while Enter is pressed twice, which is when a second request
  // could slip out.
  const creations = answers(service.createTaskTag);
  vi.mocked(service.assignTagToTask).mockResolvedValue({ data: '' } as never);
  await user.type(screen.getByPlaceholderText('Search tags…'), ' GST ');
  expect(screen.getByText('No tags found')).toBeInTheDocument();
  await user.click(screen.getByText('+ Create new tag'));
  await user.type(screen.getByPlaceholderText('Tag name'), '{Enter}{Enter}');
  // The search text fills the name field without its outer spaces. The colour is the form's
  // default, and the request id is made at run time, so only its type can be checked.
  expect(service.createTaskTag).toHaveBeenCalledExactlyOnceWith(
    { name: 'GST', colorCode: '#6c757d' },
    expect.any(String),
  );
  // Only with the created tag's id can it be put on the task, after the tags already there.
  await creations[0]?.({ success: true, model: { id: 5, name: 'GST', colorCode: '#6c757d' } });
  expect(names()).toEqual(['Urgent', 'GST']);
  expect(showSuccessToast).toHaveBeenCalledWith('Tag "GST" created and added');
  expect(screen.getByPlaceholderText('Search tags…')).toBeInTheDocument();
});

it('keeps the colour of a tag that was looked at, until the picker is left', async () => {
  const user = await open();
  await user.click(screen.getByRole('button', { name: 'Edit tag Notice' }));
  // Going back keeps the colour of Notice, #0d6efd, in the form, and a new tag starts with it.
  await user.click(screen.getByText('Back'));
  await user.click(screen.getByText('+ Create new tag'));
  expect(screen.getByTitle('#0d6efd')).toHaveAttribute('aria-pressed', 'true');
  // A click outside closes the picker. Opened again, it starts from the default colour.
  await user.click(document.body);
  await user.click(screen.getByText('+ Tag'));
  await user.click(screen.getByText('+ Create new tag'));
  expect(screen.getByTitle('#6c757d')).toHaveAttribute('aria-pressed', 'true');
});

it('says why a tag was refused, and keeps the next one that is typed while the first is still on its way', async () => {
  const user = await open();
  const creations = answers(service.createTaskTag);
  vi.mocked(service.assignTagToTask).mockResolvedValue({ data: '' } as never);
  await user.click(screen.getByText('+ Create new tag'));
  await user.type(screen.getByPlaceholderText('Tag name'), 'Urgent{Enter}');
  // The reason sent by the server is shown, and "Urgent" stays in the field, so typing 2 next
  // makes "Urgent2".
  await creations[0]?.({ success: false, errorMessage: 'There is one already.' });
  expect(screen.getByRole('alert')).toHaveTextContent('There is one already.');

  await user.type(screen.getByPlaceholderText('Tag name'), '2{Enter}');
  await user.click(screen.getByText('Back'));
  await user.click(screen.getByText('+ Create new tag'));
  await user.type(screen.getByPlaceholderText('Tag name'), 'Next');
  // The reply for "Urgent2" arrives while "Next" is in the form. The tag has to reach the task
  // without emptying a field that now belongs to another tag.
  await creations[1]?.({ success: true, model: { id: 5, name: 'Urgent2', colorCode: '#6c757d' } });
  expect(names()).toEqual(['Urgent2']);
  expect(screen.getByPlaceholderText('Tag name')).toHaveValue('Next');
});

it('leaves the name that a colleague has given a tag when it gets another colour here', async () => {
  const user = await open();
  await user.click(screen.getByRole('button', { name: 'Edit tag Notice' }));
  const theirs = { ...notice, name: 'Notice of 2026' };
  // Set after the picker was opened, so only a later read sees the colleague's name.
  vi.mocked(service.getAllTaskTags).mockResolvedValue({ data: [urgent, theirs] } as never);
  await user.click(screen.getByTitle('#198754'));
  await user.click(screen.getByRole('button', { name: 'Save' }));
  // Only the colour was touched here. Sending the name the form was opened with would undo the
  // colleague's change.
  expect(service.updateTaskTag).toHaveBeenCalledWith(2, { name: 'Notice of 2026', colorCode: '#198754' });
});

it('offers a tag that a colleague has made meanwhile once it was refused here', async () => {
  const user = await open();
  const theirs = { id: 3, name: 'Zebra', colorCode: '#198754' };
  // The first read had no Zebra, so the tag can appear only if the list is read again.
  vi.mocked(service.getAllTaskTags).mockResolvedValue({ data: [urgent, notice, theirs] } as never);
  vi.mocked(service.createTaskTag).mockResolvedValue({ data: { success: false } } as never);
  await user.type(screen.getByPlaceholderText('Search tags…'), 'Zebra');
  await user.click(screen.getByText('+ Create new tag'));
  await user.type(screen.getByPlaceholderText('Tag name'), '{Enter}');
  await user.click(screen.getByText('Back'));
  // This query waits, as the newly read list may arrive after the click on Back.
  expect(await screen.findByRole('checkbox', { name: 'Zebra' })).toBeVisible();
});
