/*
 * Tests the working copy of a task through its whole life: reading, typing, saving, leaving,
 * cloning and creating. Reads are held open in `requests` until a test answers them, which lets
 * replies come late, out of order or not at all. Saves go through callbacks that lay the typed
 * changes over a task given as the server's newest. Unsaved work outlives the hook and belongs to
 * the signed-in user, so several tests unmount one copy and open another to see what comes back.
 */
import type { ReactNode } from 'react';
import { act, renderHook, waitFor } from '@testing-library/react';
import { MemoryRouter } from 'react-router';
import { beforeEach, expect, it, vi } from 'vitest';
import { getTask, isTaskGone } from '@/core/api/taskService';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showInfoToast, showWarningToast } from '@/core/feedback/toasts';
import { mayLeave } from '@/core/records/useAskBeforeBack';
import { clearUserLoginData, setUserLoginData, type LoginRecord } from '@/core/session/loginStore';
import type { Lay } from '@/core/records/useDraft';
import type { Task } from '@/core/types/task';
import { useTaskCopy } from './useTaskCopy';

vi.mock('@/core/api/taskService', () => ({ getTask: vi.fn(), isTaskGone: vi.fn() }));
vi.mock('@/core/feedback/dialogs');
vi.mock('@/core/feedback/toasts', () => ({
  showInfoToast: vi.fn(),
  showWarningToast: vi.fn(),
}));
vi.mock('@/tasks/tags/taskTagService', () => ({ getTaskTags: async () => ({ data: [] }) }));

interface Request {
  id: string;
  answer: (task?: Partial<Task>) => Promise<void>;
}
/**
 * In the order they were made: `requests[1]` is the second read of the running test.
 */
let requests: Request[] = [];

/**
 * Goes up for each test and is not reset, as unsaved work is kept by user and a repeated number
 * would bring back an earlier test's.
 */
let lastUser = 0;
beforeEach(() => {
  // Nothing that another test has left unsaved.
  setUserLoginData({ token: 't', userId: ++lastUser } as LoginRecord);
  requests = [];
  vi.clearAllMocks();
  // Set again before each test; the promise stays open until the test calls `answer`.
  vi.mocked(getTask).mockImplementation(
    (id) =>
      new Promise((resolve) => {
        // Called without a task it resolves to undefined, which stands for a failed read. The
        // state changes that follow are settled by `act`.
        const answer = (task?: Partial<Task>) =>
          act(async () => resolve((task && { data: { title: '', ...task } }) as never));
        // Kept as text, because an id may come as a number or, for a parent, from the address.
        requests.push({ id: String(id), answer });
      }),
  );
});

const at =
  (address: string) =>
  ({ children }: { children: ReactNode }) => (
    <MemoryRouter initialEntries={[address]}>{children}</MemoryRouter>
  );
/**
 * The id is a prop, so `rerender` can move the same hook on to another task.
 */
const open = (id?: number, address = '/board') =>
  renderHook((props: { id?: number }) => useTaskCopy(props.id), {
    wrapper: at(address),
    initialProps: { id },
  });

type Opened = { current: ReturnType<typeof useTaskCopy> };
const stored = { data: { success: true } } as never;
/**
 * Compares by identity: any reply but `stored`, such as null or undefined, counts as not stored.
 */
const isStored = (reply: unknown) => reply === stored;

/** Saves over the task as the server has it by now, and gives what is sent. Without an answer it may be stored or not. */
async function save({ current }: Opened, read: Partial<Task>, answer: unknown = stored) {
  let sent: Task | undefined;
  const change = async (_id: number, lay: (newest?: Task) => Task | undefined) => {
    // `lay` gives undefined when it refuses because of a conflict; then nothing is sent and the
    // reply is undefined as well.
    sent = lay({ title: '', ...read });
    return (sent && answer) as never;
  };
  await act(() => current.save({ change }, isStored));
  return sent;
}

it('shows only the task of the id chosen last, whatever comes late', async () => {
  const { result, rerender } = open(5);
  // Taken while five is shown, to be called later as an outdated form would.
  const { type: changeFive } = result.current;
  rerender({ id: 6 });
  await waitFor(() => expect(requests).toHaveLength(2));
  await requests[1]?.answer({ id: 6, title: 'Six' });
  // Five is answered after six, and must not replace it.
  await requests[0]?.answer({ id: 5, title: 'Five' });
  act(() => changeFive((old) => ({ ...old, title: 'Typed in the form of five' })));
  expect(result.current.task).toMatchObject({ id: 6, title: 'Six' });

  // Also before the next task's reply, nothing of the former one is left to edit or save.
  rerender({ id: 7 });
  expect(result.current).toMatchObject({ status: 'reading', task: { title: '' } });
});

it('reads the next task though the save of the former one ends meanwhile', async () => {
  const { result, rerender } = open(5);
  await requests[0]?.answer({ id: 5, title: 'Five' });
  // The function still belongs to five, as it would in a save that ends after the user has moved
  // on.
  const { fetchTask } = result.current;
  rerender({ id: 6 });
  act(() => void fetchTask());
  // Had the old function begun a read that took over, this reply would be dropped and the status
  // would not be ready.
  await requests[1]?.answer({ id: 6, title: 'Six' });
  expect(result.current).toMatchObject({ status: 'ready', task: { id: 6 } });
});

it('loses nothing typed to a re-read, nor to the one after a save', async () => {
  const { result } = open(5);
  await requests[0]?.answer({ id: 5, title: 'Audit', status: 1 });
  act(() => result.current.type((old) => ({ ...old, title: 'Audit 2026' })));
  act(() => void result.current.fetchTask());
  await requests[1]?.answer({ id: 5, title: 'Audit', status: 2 });
  // The typed title stays, and the status, which was not touched, follows the server from 1 to 2.
  expect(result.current.task).toMatchObject({ title: 'Audit 2026', status: 2 });

  const saved = save(result, { id: 5, title: 'Audit', status: 2 });
  // Typed after the save has laid its changes, so it is not part of what was sent.
  act(() => result.current.type((old) => ({ ...old, description: 'typed while saving' })));
  await saved;
  act(() => void result.current.fetchTask());
  await requests[2]?.answer({ id: 5, title: 'Audit 2026 (checked)', status: 2 });
  // The title was stored, so the server's version of it now counts; the description is still
  // unsaved and survives.
  expect(result.current.task).toMatchObject({
    title: 'Audit 2026 (checked)',
    description: 'typed while saving',
  });
});

it('saves over nothing that a colleague has changed meanwhile, and the same field only when asked twice', async () => {
  const { result } = open(5);
  await requests[0]?.answer({ id: 5, title: 'Audit', status: 1, completedMinutes: 0 });
  act(() => result.current.type((old) => ({ ...old, title: 'Audit 2026', status: 2 })));
  const theirs = { id: 5, description: 'Theirs', completedMinutes: 25 };
  // Both sides changed the title and the status since the load: 1 became 2 here and 6 there. The
  // save is held back and the warning names the two fields.
  expect(await save(result, { ...theirs, title: 'Their audit', status: 6 })).toBeUndefined();
  expect(showWarningToast).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('the title and status'));
  // The warning has been given, so the same save now goes through with the user's own title and
  // status. The colleague's description and 25 minutes, untouched here, are kept.
  expect(await save(result, { ...theirs, title: 'Their audit', status: 6 })).toMatchObject({
    ...theirs,
    title: 'Audit 2026',
    status: 2,
  });
});

it('counts no figure that was typed and put back, so that time booked meanwhile stays', async () => {
  const { result } = open(5);
  await requests[0]?.answer({ id: 5, title: 'Audit', completedMinutes: 60 });
  // Goes from 60 to 480 and back to 60, the value that was loaded.
  for (const completedMinutes of [480, 60])
    act(() => result.current.type((old) => ({ ...old, completedMinutes })));
  expect(result.current.isChanged).toBe(false);
  // With no change left to lay, the 145 minutes booked meanwhile stay; sending 60 would wipe out
  // 85 of them.
  expect(await save(result, { id: 5, completedMinutes: 145 })).toMatchObject({ completedMinutes: 145 });
});

it.each(['left and opened again', 'read again in between'])(
  'warns of a text that a colleague has rewritten while the same one was %s',
  async (how) => {
    const first = open(5);
    await requests[0]?.answer({ id: 5, description: 'Old' });
    act(() => first.result.current.type((old) => ({ ...old, description: 'Mine' })));
    let { result } = first;
    if (how.startsWith('left')) {
      first.unmount();
      ({ result } = open(5));
    } else act(() => void result.current.fetchTask());
    await requests[1]?.answer({ id: 5, description: 'Theirs' });
    // The typed text is shown although the newer one has been read.
    expect(result.current.task.description).toBe('Mine');

    // The conflict is still found, so the re-read must not make "Theirs" the base of the typed
    // text; otherwise it would be overwritten without a word.
    expect(await save(result, { id: 5, description: 'Theirs' })).toBeUndefined();
    expect(await save(result, { id: 5, description: 'Theirs' })).toMatchObject({ description: 'Mine' });
  },
);

it.each(['stays open', 'is left'])(
  'takes a title that it has sent for its own when the answer was lost and the task %s',
  async (how) => {
    const first = open(5);
    await waitFor(() => expect(requests).toHaveLength(1));
    await requests[0]?.answer({ id: 5, title: 'Audit' });
    act(() => first.result.current.type((old) => ({ ...old, title: 'Audit 2026' })));
    // Null means that no answer came, though the server may have stored the title.
    await save(first.result, { id: 5, title: 'Audit' }, null);
    act(() => first.result.current.type((old) => ({ ...old, title: 'Audit 2026-27' })));
    let { result } = first;
    if (how !== 'stays open') {
      first.unmount();
      ({ result } = open(5));
      await requests[1]?.answer({ id: 5, title: 'Audit 2026' });
    }
    // The server's title is neither the one loaded nor the one typed last, but it equals what was
    // sent before. It is therefore the user's own and no conflict.
    expect((await save(result, { id: 5, title: 'Audit 2026' }))?.title).toBe('Audit 2026-27');
    expect(showWarningToast).not.toHaveBeenCalled();
  },
);

it('gives back only what was typed since the save when the session ends before the answer', async () => {
  const { result, unmount } = open(5);
  await requests[0]?.answer({ id: 5, title: 'Audit', status: 1 });
  act(() => result.current.type((old) => ({ ...old, status: 2 })));
  let answer = (_reply: never) => {};
  const { current } = result;
  const change = (_id: number, lay: Lay<Task>) => {
    // Lays the status over the task as sent, then leaves the reply open until the copy is gone.
    lay({ id: 5, title: 'Audit', status: 1 });
    return new Promise((resolve) => (answer = resolve));
  };
  const saved = current.save({ change }, isStored);
  act(() => current.type((old) => ({ ...old, title: 'Audit 2026' })));
  // The copy is left while the save runs, so the reply has to correct what was kept and not what
  // is on screen.
  unmount();
  answer(stored);
  await saved;

  const again = open(5).result;
  await requests.at(-1)?.answer({ id: 5, title: 'Audit', status: 6 });
  // Status 2 was stored and is no longer unsaved, so the later 6 is shown; the title was typed
  // after the sending and comes back.
  expect(again.current.task).toMatchObject({ title: 'Audit 2026', status: 6 });
});

it('drops for good what its user has given up', async () => {
  const left = open(5);
  await requests[0]?.answer({ id: 5, title: 'Audit', status: 1 });
  act(() => left.result.current.type((old) => ({ ...old, status: 2 })));
  vi.mocked(confirmDialog).mockResolvedValue(true);
  // Agreeing to leave gives the changes up, so the unmount that follows must not keep them.
  await act(async () => expect(await mayLeave()).toBe(true));
  left.unmount();
  const again = open(5).result;
  await requests[1]?.answer({ id: 5, title: 'Audit', status: 6 });
  expect(again.current).toMatchObject({ isChanged: false, task: { status: 6 } });
});

it('gives back what was left unsaved, beside what others have changed, but to nobody else', async () => {
  const left = open(5);
  await requests[0]?.answer({ id: 5, title: 'Audit', status: 1 });
  act(() => left.result.current.type((old) => ({ ...old, title: 'Half typed' })));
  left.unmount();
  const readAgain = async () => {
    const { result, unmount } = open(5);
    // Answered with status 2, where the first read had 1, to show typed and changed fields side by
    // side.
    await requests.at(-1)?.answer({ id: 5, title: 'Audit', status: 2 });
    unmount();
    return result.current.task;
  };
  clearUserLoginData();
  // The same user with a new token, as after a session that ran out.
  setUserLoginData({ token: 't2', userId: lastUser } as LoginRecord);
  expect(await readAgain()).toMatchObject({ title: 'Half typed', status: 2 });
  // Told once, when the text was given back.
  expect(showInfoToast).toHaveBeenCalledOnce();
  setUserLoginData({ token: 't3', userId: ++lastUser } as LoginRecord);
  // Another user gets the task as stored, with nothing of the former one's text.
  expect(await readAgain()).toMatchObject({ title: 'Audit', status: 2 });
});

it('gives back a new task that was begun', () => {
  const left = open();
  act(() => left.result.current.type((old) => ({ ...old, title: 'Half typed', clientId: 8 })));
  left.unmount();
  // There is no id to keep it under, so a new form finds it among the begun tasks.
  expect(open().result.current).toMatchObject({
    isChanged: true,
    task: { title: 'Half typed', clientId: 8 },
  });
});

it('keeps a clone apart from the task it was made of', async () => {
  const { result } = open(5);
  await requests[0]?.answer({ id: 5, title: 'Audit' });
  // This read of the original is still open when the clone is made; its reply must not give the
  // clone the id 5.
  act(() => void result.current.fetchTask());
  act(() => result.current.cloneTask());
  await requests[1]?.answer({ id: 5, title: 'Audit' });
  act(() => void result.current.fetchTask());
  // A clone isn't stored anywhere, so asking to read it again sends no third request.
  expect(requests).toHaveLength(2);
  expect(result.current.task).not.toHaveProperty('id');
});

it('takes unsaved changes along into a clone, which is found again where new tasks are begun', async () => {
  const original = open(5);
  await requests[0]?.answer({ id: 5, title: 'Audit' });
  const type = (title: string) => act(() => original.result.current.type((old) => ({ ...old, title })));
  type('Audit 2026');
  act(() => original.result.current.cloneTask());
  type('Audit 2027');
  original.unmount();

  const { result } = open(5);
  await requests.at(-1)?.answer({ id: 5, title: 'Audit' });
  // The change went along with the clone, and the original is back to what is stored.
  expect(result.current.task.title).toBe('Audit');
  const begun = open();
  expect(begun.result.current.task.title).toBe('Audit 2027');
  let refuse: (reply: undefined) => void = () => undefined;
  // Holds the reply back; `refuse` later ends the save without success.
  const add = () => new Promise<undefined>((resolve) => (refuse = resolve));
  const sent = begun.result.current.save({ add }, isStored);
  const other = open();
  // While the begun task is being saved, a second new form starts blank. Handing out the same one
  // could store it twice.
  expect(other.result.current.isChanged).toBe(false);
  other.unmount();
  refuse(undefined);
  await act(() => sent);
  begun.unmount();
  // The save failed, so the task is offered again to the next new form.
  expect(open().result.current.task.title).toBe('Audit 2027');
});

it('opens a task whose clone was asked for while it was still read', async () => {
  const { result } = open(5);
  // There is nothing to copy yet, so the request has no effect and the read goes on.
  act(() => result.current.cloneTask());
  await requests[0]?.answer({ id: 5, title: 'Audit' });
  expect(result.current).toMatchObject({ status: 'ready', task: { id: 5 } });
});

it('leaves nothing of a clone in which nothing was typed', async () => {
  const { result, unmount } = open(5);
  await requests[0]?.answer({ id: 5, title: 'Audit', clientId: 8 });
  act(() => result.current.cloneTask());
  // The copied client alone doesn't count as a change, which is why the clone is not kept when it
  // is left.
  expect(result.current).toMatchObject({ isChanged: false, task: { clientId: 8 } });
  unmount();
  expect(open().result.current.task).not.toHaveProperty('clientId');
});

it('becomes the task that was created, with what was typed meanwhile, and never comes back as begun', async () => {
  const { result, unmount } = open();
  const type = (title: string) => act(() => result.current.type((old) => ({ ...old, title })));
  type('Audit');
  vi.mocked(showInfoToast).mockClear();
  // Noted before the save, to see that it stays the same when the new task gets its id.
  const { form } = result.current;
  let answer = (_reply: never) => {};
  const add = () => new Promise((resolve) => (answer = resolve));
  const saved = result.current.save({ add }, isStored);
  // Typed after the sending, so with "Audit" stored this title remains a change.
  type('Audit 2026');
  await act(async () => {
    answer(stored);
    await saved;
    result.current.markCreated(9);
  });
  expect(result.current).toMatchObject({ task: { id: 9, title: 'Audit 2026' }, isChanged: true, form });
  // A new task reads nothing, so the first request is the one for task 9 after it was created.
  await requests[0]?.answer({ id: 9, title: 'Audit', description: 'By the server' });
  expect(result.current.task).toMatchObject({ title: 'Audit 2026', description: 'By the server' });
  expect(showInfoToast).not.toHaveBeenCalled();
  unmount();
  // Once created it is no longer a begun task, even though it was left with changes.
  expect(open().result.current).toMatchObject({ isChanged: false, task: { title: '' } });
});

it('says when a task could not be read, and why, and reads it on request', async () => {
  const { result } = open(5);
  // The reason for a failed read is asked for separately; here the answer is that the task is
  // gone.
  vi.mocked(isTaskGone).mockResolvedValueOnce(true);
  await requests[0]?.answer(undefined);
  expect(result.current).toMatchObject({ status: 'failed', isGone: true });
  act(() => void result.current.fetchTask());
  await requests[1]?.answer({ id: 5, title: 'Audit' });
  expect(result.current).toMatchObject({ status: 'ready', task: { id: 5 } });
});

it('starts from the parent that the address names, and gives back what was begun there', async () => {
  const { result, unmount } = open(undefined, '/task?p_id=12');
  // The new task has no id, so the parent is what gets read.
  expect(requests[0]?.id).toBe('12');
  await requests[0]?.answer(undefined);
  expect(result.current.status).toBe('failed');
  // After a failure the same function tries the parent again.
  act(() => void result.current.fetchTask());
  await requests[1]?.answer({ id: 12, title: 'Parent', taskAssignees: [{ id: 1, assigneeId: 4 }] });
  // The parent's fields are taken over, but not its id, so a save creates a task. The parent's
  // number stays text, as it stood in the address.
  expect(result.current.task).toMatchObject({ title: 'Parent', parentTaskId: '12' });
  expect(result.current.task).not.toHaveProperty('id');
  act(() => result.current.type((old) => ({ ...old, title: 'Half typed' })));
  unmount();
  const again = open(undefined, '/task?p_id=12');
  await requests[2]?.answer({ id: 12, title: 'Parent' });
  // The parent is read again, yet the title typed earlier wins over the one it would give.
  expect(again.result.current).toMatchObject({
    isChanged: true,
    task: { title: 'Half typed', parentTaskId: '12' },
  });
});
