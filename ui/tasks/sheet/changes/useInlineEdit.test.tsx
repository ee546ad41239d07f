import { act, renderHook } from '@testing-library/react';
import { beforeEach, expect, it, vi } from 'vitest';
import { showErrorToast, showWarningToast } from '@/core/feedback/toasts';
import { httpHelper } from '@/core/http/httpHelper';
import type { Task } from '@/core/types/task';
import { toEditRow } from '@/tasks/sheet/list/rowStates';
import { keepOpenRow } from './openRow';
import { useInlineEdit } from './useInlineEdit';

vi.mock('@/core/http/httpHelper');
vi.mock('@/core/feedback/toasts');
beforeEach(() => {
  vi.clearAllMocks();
  keepOpenRow(5);
});

it('saves only what was changed in the row, and over a new title of a colleague only when asked twice', async () => {
  const task: Task = {
    id: 5,
    title: 'Audit',
    clientId: 3,
    projectId: 4,
    startDate: '2026-04-01T00:00:00',
    targetDate: '2026-04-30T00:00:00',
    taskAssignees: [{ id: 70, assigneeId: 7 }],
  };
  const theirs: Task = {
    ...task,
    targetDate: '2026-05-15T00:00:00',
    taskAssignees: [{ id: 80, assigneeId: 8 }],
    description: 'Theirs',
  };
  const serve = (served: Task) => vi.mocked(httpHelper.get).mockResolvedValue({ data: served } as never);
  vi.mocked(httpHelper.put).mockResolvedValue({ data: { success: true } } as never);
  const settings = { refetchTasks: async () => undefined, highlight: vi.fn() };
  const { result } = renderHook(() => useInlineEdit(settings));
  const save = () =>
    act(() => {
      const from = toEditRow(task);
      return result.current.saveEdit({ now: { ...from, title: 'Audit 2026', startDate: '' }, from });
    });

  serve(task);
  await act(() => result.current.startEdit(5));
  serve({ ...theirs, title: 'Their audit' });
  await save();
  expect(showWarningToast).toHaveBeenCalledOnce();
  expect(httpHelper.put).not.toHaveBeenCalled();
  await save();
  expect(httpHelper.put).toHaveBeenCalledExactlyOnceWith('tasks', {
    ...theirs,
    title: 'Audit 2026',
    startDate: null,
  });
});

it('saves nothing and keeps the row open when the newest task cannot be read first', async () => {
  const task: Task = { id: 5, title: 'Audit', clientId: 3, projectId: 4 };
  const { result } = renderHook(() =>
    useInlineEdit({ refetchTasks: async () => undefined, highlight: vi.fn() }),
  );
  vi.mocked(httpHelper.get).mockResolvedValueOnce({ data: task } as never);
  await act(() => result.current.startEdit(5));
  vi.mocked(httpHelper.get).mockResolvedValue(undefined as never);
  const from = toEditRow(task);
  await act(() => result.current.saveEdit({ now: { ...from, title: 'Audit 2026' }, from }));
  expect(httpHelper.put).not.toHaveBeenCalled();
  expect(showErrorToast).toHaveBeenCalledOnce();
  expect(result.current.edit?.taskId).toBe(5);
});

it('saves what was typed before the task had arrived, over what colleagues have changed in it', async () => {
  const from = toEditRow({ title: 'Audit', clientId: 3, projectId: 4 });
  const settings = { refetchTasks: async () => undefined, highlight: vi.fn() };
  const { result } = renderHook(() => useInlineEdit(settings));
  vi.mocked(httpHelper.get).mockReturnValueOnce(new Promise(() => undefined));
  act(() => void result.current.startEdit(5));
  expect(result.current.edit?.taskId).toBe(5);
  const theirs: Task = { id: 5, title: 'Audit', clientId: 3, projectId: 9, description: 'Theirs' };
  vi.mocked(httpHelper.get).mockResolvedValue({ data: theirs } as never);
  vi.mocked(httpHelper.put).mockResolvedValue({ data: { success: true } } as never);
  await act(() => result.current.saveEdit({ now: { ...from, title: 'Audit 2026' }, from }));
  expect(httpHelper.put).toHaveBeenCalledExactlyOnceWith('tasks', {
    ...theirs,
    title: 'Audit 2026',
    startDate: null,
    targetDate: null,
  });
});

it('leaves the next row open when the former is saved, and gives a refused one back after it', async () => {
  const settings = { refetchTasks: async () => undefined, highlight: vi.fn() };
  const { result } = renderHook(() => useInlineEdit(settings));
  vi.mocked(httpHelper.get).mockImplementation(
    async (address) =>
      ({
        data: { id: Number(address.split('/').at(-1)), title: 'Audit', clientId: 3, projectId: 4 },
      }) as never,
  );
  const from = toEditRow({ title: 'Audit', clientId: 3, projectId: 4 });
  const typed = { now: { ...from, title: 'Audit 2026' }, from };
  for (const success of [true, false]) {
    let answer = (_reply: never) => {};
    vi.mocked(httpHelper.put).mockReturnValueOnce(new Promise((resolve) => (answer = resolve)) as never);
    await act(() => result.current.startEdit(5));
    // As the row does with what is typed.
    keepOpenRow(5, typed);
    act(() => void result.current.saveEdit(typed));
    await vi.waitFor(() => expect(httpHelper.put).toHaveBeenCalled());
    await act(() => result.current.startEdit(6));
    expect(result.current.isSaving).toBe(false);
    await act(async () => answer({ data: { success } } as never));
    expect(result.current.edit?.taskId).toBe(6);
    act(() => result.current.cancelEdit());
    expect(result.current.edit?.typed.current).toEqual(success ? undefined : typed);
    vi.mocked(httpHelper.put).mockClear();
  }
});

it.each(['Audit 2026-27', 'Audit'])(
  'stores the title %s over its own one, whose answer was lost',
  async (last) => {
    const settings = { refetchTasks: async () => undefined, highlight: vi.fn() };
    const { result } = renderHook(() => useInlineEdit(settings));
    const task: Task = { id: 5, title: 'Audit', clientId: 3, projectId: 4 };
    const from = toEditRow(task);
    const save = (title: string) => act(() => result.current.saveEdit({ now: { ...from, title }, from }));
    vi.mocked(httpHelper.get).mockResolvedValue({ data: task } as never);
    await act(() => result.current.startEdit(5));
    vi.mocked(httpHelper.put).mockResolvedValueOnce(undefined as never);
    await save('Audit 2026');
    vi.mocked(httpHelper.get).mockResolvedValue({ data: { ...task, title: 'Audit 2026' } } as never);
    await save(last);
    expect(showWarningToast).not.toHaveBeenCalled();
    expect(httpHelper.put).toHaveBeenLastCalledWith('tasks', expect.objectContaining({ title: last }));
  },
);
