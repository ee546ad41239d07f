import type { ReactNode } from 'react';
import { act, renderHook, waitFor } from '@testing-library/react';
import { MemoryRouter } from 'react-router';
import { beforeEach, expect, it, vi } from 'vitest';
import { getTask, isTaskGone } from '@/core/api/taskService';
import { showInfoToast, showWarningToast } from '@/core/feedback/toasts';
import { clearUserLoginData, setUserLoginData, type LoginRecord } from '@/core/session/loginStore';
import type { Task } from '@/core/types/task';
import { useTaskCopy } from './useTaskCopy';

vi.mock('@/core/api/taskService', () => ({ getTask: vi.fn(), isTaskGone: vi.fn() }));
vi.mock('@/core/feedback/toasts', () => ({
  showInfoToast: vi.fn(),
  showWarningToast: vi.fn(),
}));
vi.mock('@/tasks/tags/taskTagService', () => ({ getTaskTags: async () => ({ data: [] }) }));

interface Request {
  id: string;
  answer: (task?: Partial<Task>) => Promise<void>;
}
let requests: Request[] = [];

let lastUser = 0;
beforeEach(() => {
  // Nothing that another test has left unsaved.
  setUserLoginData({ token: 't', userId: ++lastUser } as LoginRecord);
  requests = [];
  vi.clearAllMocks();
  vi.mocked(getTask).mockImplementation(
    (id) =>
      new Promise((resolve) => {
        const answer = (task?: Partial<Task>) =>
          act(async () => resolve((task && { data: { title: '', ...task } }) as never));
        requests.push({ id: String(id), answer });
      }),
  );
});

const at =
  (address: string) =>
  ({ children }: { children: ReactNode }) => (
    <MemoryRouter initialEntries={[address]}>{children}</MemoryRouter>
  );
const open = (id?: number, address = '/board') =>
  renderHook((props: { id?: number }) => useTaskCopy(props.id), {
    wrapper: at(address),
    initialProps: { id },
  });

/** As a save does with the task that it has read. */
function takeIn({ current }: { current: ReturnType<typeof useTaskCopy> }, read: Task): Task | undefined {
  const lay = current.takeInChanges();
  let taken: Task | undefined;
  act(() => void (taken = lay(read)));
  return taken;
}

it('shows only the task of the id chosen last, whatever comes late', async () => {
  const { result, rerender } = open(5);
  const { setTask: changeFive } = result.current;
  rerender({ id: 6 });
  await waitFor(() => expect(requests).toHaveLength(2));
  await requests[1]?.answer({ id: 6, title: 'Six' });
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
  const { task, markSaved } = result.current;
  rerender({ id: 6 });
  act(() => void markSaved(task));
  await requests[1]?.answer({ id: 6, title: 'Six' });
  expect(result.current).toMatchObject({ status: 'ready', task: { id: 6 } });
});

it('loses nothing typed to a re-read, nor to the one after a save', async () => {
  const { result } = open(5);
  await requests[0]?.answer({ id: 5, title: 'Audit', status: 1 });
  act(() => result.current.setTask((old) => ({ ...old, title: 'Audit 2026' })));
  act(() => void result.current.fetchTask());
  await requests[1]?.answer({ id: 5, title: 'Audit', status: 2 });
  expect(result.current.task).toMatchObject({ title: 'Audit 2026', status: 2 });

  const saved = result.current.task;
  act(() => result.current.setTask((old) => ({ ...old, description: 'typed while saving' })));
  act(() => void result.current.markSaved(saved));
  await requests[2]?.answer({ id: 5, title: 'Audit 2026 (checked)', status: 2 });
  expect(result.current.task).toMatchObject({
    title: 'Audit 2026 (checked)',
    description: 'typed while saving',
  });
});

it('saves over nothing that a colleague has changed meanwhile, and a text of theirs only when asked twice', async () => {
  const { result } = open(5);
  await requests[0]?.answer({ id: 5, title: 'Audit', description: 'Old', completedMinutes: 0 });
  act(() => result.current.setTask((old) => ({ ...old, title: 'Audit 2026' })));
  const take = (read: Partial<Task>) => takeIn(result, { id: 5, title: '', ...read });
  const theirs = { description: 'Theirs', completedMinutes: 25 };
  expect(take({ title: 'Audit', ...theirs })).toMatchObject({ title: 'Audit 2026', ...theirs });

  expect(take({ title: 'Their audit', ...theirs })).toBeUndefined();
  expect(showWarningToast).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('the title'));
  expect(take({ title: 'Their audit', ...theirs })).toMatchObject({ title: 'Audit 2026' });
});

it.each(['left and opened again', 'read again in between'])(
  'warns of a text that a colleague has rewritten while the same one was %s',
  async (how) => {
    const first = open(5);
    await requests[0]?.answer({ id: 5, description: 'Old' });
    act(() => first.result.current.setTask((old) => ({ ...old, description: 'Mine' })));
    let { result } = first;
    if (how.startsWith('left')) {
      first.unmount();
      ({ result } = open(5));
    } else act(() => void result.current.fetchTask());
    await requests[1]?.answer({ id: 5, description: 'Theirs' });
    expect(result.current.task.description).toBe('Mine');

    const save = () => takeIn(result, { id: 5, title: '', description: 'Theirs' });
    expect(save()).toBeUndefined();
    expect(save()).toMatchObject({ description: 'Mine' });
  },
);

it.each(['stays open', 'is left before it is sent'])(
  'takes a title that it has sent for its own when the answer was lost and the task %s',
  async (how) => {
    const first = open(5);
    await waitFor(() => expect(requests).toHaveLength(1));
    await requests[0]?.answer({ id: 5, title: 'Audit' });
    act(() => first.result.current.setTask((old) => ({ ...old, title: 'Audit 2026' })));
    const lay = first.result.current.takeInChanges();
    act(() => first.result.current.setTask((old) => ({ ...old, title: 'Audit 2026-27' })));
    let { result } = first;
    if (how !== 'stays open') first.unmount();
    act(() => void lay({ id: 5, title: 'Audit' }));
    if (how !== 'stays open') {
      ({ result } = open(5));
      await requests[1]?.answer({ id: 5, title: 'Audit 2026' });
    }
    expect(takeIn(result, { id: 5, title: 'Audit 2026' })?.title).toBe('Audit 2026-27');
    expect(showWarningToast).not.toHaveBeenCalled();
  },
);

it('gives back only what was typed since the save when the task is left before the answer', async () => {
  const { result, unmount } = open(5);
  await requests[0]?.answer({ id: 5, title: 'Audit', status: 1 });
  act(() => result.current.setTask((old) => ({ ...old, status: 2 })));
  const { task, markSaved } = result.current;
  const stored = takeIn(result, { id: 5, title: 'Audit', status: 1 })!;
  act(() => result.current.setTask((old) => ({ ...old, title: 'Audit 2026' })));
  unmount();
  act(() => void markSaved(stored, task));

  const again = open(5).result;
  await requests.at(-1)?.answer({ id: 5, title: 'Audit', status: 6 });
  expect(again.current.task).toMatchObject({ title: 'Audit 2026', status: 6 });
});

it('leaves a status as a colleague has set it after one from here was sent, whose answer was lost', async () => {
  const { result, unmount } = open(5);
  await requests[0]?.answer({ id: 5, title: 'Audit', status: 1 });
  act(() => result.current.setTask((old) => ({ ...old, title: 'Audit 2026', status: 2 })));
  takeIn(result, { id: 5, title: 'Audit', status: 1 });
  unmount();
  const again = open(5).result;
  await requests[1]?.answer({ id: 5, title: 'Audit', status: 6 });
  expect(again.current.task).toMatchObject({ title: 'Audit 2026', status: 6 });
});

it('gives back what was left unsaved, beside what others have changed, but to nobody else', async () => {
  const left = open(5);
  await requests[0]?.answer({ id: 5, title: 'Audit', status: 1 });
  act(() => left.result.current.setTask((old) => ({ ...old, title: 'Half typed' })));
  left.unmount();
  const readAgain = async () => {
    const { result, unmount } = open(5);
    await requests.at(-1)?.answer({ id: 5, title: 'Audit', status: 2 });
    unmount();
    return result.current.task;
  };
  clearUserLoginData();
  setUserLoginData({ token: 't2', userId: lastUser } as LoginRecord);
  expect(await readAgain()).toMatchObject({ title: 'Half typed', status: 2 });
  expect(showInfoToast).toHaveBeenCalledOnce();
  setUserLoginData({ token: 't3', userId: ++lastUser } as LoginRecord);
  expect(await readAgain()).toMatchObject({ title: 'Audit', status: 2 });
});

it('gives back a new task that was begun', () => {
  const left = open();
  act(() => left.result.current.setTask((old) => ({ ...old, title: 'Half typed', clientId: 8 })));
  left.unmount();
  expect(open().result.current).toMatchObject({ isBegun: true, task: { title: 'Half typed', clientId: 8 } });
});

it('keeps a clone apart from the task it was made of', async () => {
  const { result } = open(5);
  await requests[0]?.answer({ id: 5, title: 'Audit' });
  act(() => void result.current.fetchTask());
  act(() => result.current.cloneTask());
  await requests[1]?.answer({ id: 5, title: 'Audit' });
  act(() => void result.current.fetchTask());
  expect(requests).toHaveLength(2);
  expect(result.current.task).not.toHaveProperty('id');
});

it('takes unsaved changes along into a clone, which is found again where new tasks are begun', async () => {
  const original = open(5);
  await requests[0]?.answer({ id: 5, title: 'Audit' });
  const type = (title: string) => act(() => original.result.current.setTask((old) => ({ ...old, title })));
  type('Audit 2026');
  act(() => original.result.current.cloneTask());
  type('Audit 2027');
  original.unmount();

  const { result } = open(5);
  await requests.at(-1)?.answer({ id: 5, title: 'Audit' });
  expect(result.current.task.title).toBe('Audit');
  const begun = open();
  expect(begun.result.current.task.title).toBe('Audit 2027');
  let refuse: (reply: undefined) => void = () => undefined;
  const sent = begun.result.current.sendBegun(() => new Promise((resolve) => (refuse = resolve)));
  const other = open();
  expect(other.result.current.isBegun).toBe(false);
  other.unmount();
  refuse(undefined);
  await sent;
  begun.unmount();
  expect(open().result.current.task.title).toBe('Audit 2027');
});

it('becomes the task that was created, with what was typed meanwhile, and never comes back as begun', async () => {
  const { result, unmount } = open();
  const type = (title: string) => act(() => result.current.setTask((old) => ({ ...old, title })));
  type('Audit');
  const sent = result.current.task;
  vi.mocked(showInfoToast).mockClear();
  const { sendBegun, markCreated, form } = result.current;
  const answered = sendBegun(async () => ({ data: { success: true } }) as never);
  type('Audit 2026');
  await answered;
  act(() => markCreated(sent, 9));
  expect(result.current).toMatchObject({ task: { id: 9, title: 'Audit 2026' }, isUnsaved: true, form });
  await requests[0]?.answer({ id: 9, title: 'Audit', description: 'By the server' });
  expect(result.current.task).toMatchObject({ title: 'Audit 2026', description: 'By the server' });
  expect(showInfoToast).not.toHaveBeenCalled();
  unmount();
  expect(open().result.current).toMatchObject({ isBegun: false, task: { title: '' } });
});

it('says when a task could not be read, and why, and reads it on request', async () => {
  const { result } = open(5);
  vi.mocked(isTaskGone).mockResolvedValueOnce(true);
  await requests[0]?.answer(undefined);
  expect(result.current).toMatchObject({ status: 'failed', isGone: true });
  act(() => void result.current.fetchTask());
  await requests[1]?.answer({ id: 5, title: 'Audit' });
  expect(result.current).toMatchObject({ status: 'ready', task: { id: 5 } });
});

it('starts from the parent that the address names, and gives back what was begun there', async () => {
  const { result, unmount } = open(undefined, '/task?p_id=12');
  expect(requests[0]?.id).toBe('12');
  await requests[0]?.answer(undefined);
  expect(result.current.status).toBe('failed');
  act(() => void result.current.fetchTask());
  await requests[1]?.answer({ id: 12, title: 'Parent', taskAssignees: [{ id: 1, assigneeId: 4 }] });
  expect(result.current.task).toMatchObject({ title: 'Parent', parentTaskId: '12' });
  expect(result.current.task).not.toHaveProperty('id');
  act(() => result.current.setTask((old) => ({ ...old, title: 'Half typed' })));
  unmount();
  const again = open(undefined, '/task?p_id=12');
  await requests[2]?.answer({ id: 12, title: 'Parent' });
  expect(again.result.current).toMatchObject({
    isBegun: true,
    task: { title: 'Half typed', parentTaskId: '12' },
  });
});
