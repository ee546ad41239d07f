/*
 * Runs the save hook on a real task copy, with only HTTP and the toasts replaced. A variable plays
 * the server's record in the first test, so what counts is the task that ends up stored and not
 * just the calls made.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { MemoryRouter } from 'react-router';
import { expect, it, vi } from 'vitest';
import { showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { httpHelper } from '@/core/http/httpHelper';
import type { Task } from '@/core/types/task';
import { useSaveTask } from './useSaveTask';
import { useTaskCopy } from './useTaskCopy';

vi.mock('@/core/http/httpHelper');
vi.mock('@/core/feedback/toasts');

/**
 * Both hooks live in one render, so what is typed through `copy` is what the save sends.
 */
const openTask = (id?: number) =>
  renderHook(
    () => {
      const copy = useTaskCopy(id);
      return { copy, ...useSaveTask(copy) };
    },
    { wrapper: ({ children }) => <MemoryRouter>{children}</MemoryRouter> },
  );

it('lets each save wait for the one before and start from what that one has stored', async () => {
  let stored: Task = { id: 5, title: 'Audit', isBillable: true, completedMinutes: 0 };
  // The answer is worked out after the 20 ms, so a read gives what is stored by then and not what
  // was stored when it was asked for.
  const late = <T,>(answer: () => T) =>
    new Promise<T>((resolve) => setTimeout(() => resolve(answer()), 20)) as never;
  vi.mocked(httpHelper.get).mockImplementation((url) =>
    late(() => ({ data: url.endsWith('tags') ? [] : stored })),
  );
  vi.mocked(httpHelper.put).mockImplementation((_, sent) => {
    // Trims as a server may: the first title comes back without its last space, which the second
    // save must not take for a colleague's change.
    stored = { ...(sent as Task), title: (sent as Task).title.trim() };
    return late(() => ({ data: { success: true } }));
  });
  const { result } = openTask(5);
  await waitFor(() => expect(result.current.copy.status).toBe('ready'));
  // Gives the promise without waiting for it, so that the second save begins while the first still
  // runs.
  const save = (fields: Partial<Task>) => {
    act(() => result.current.copy.type((old) => ({ ...old, ...fields })));
    let saved: Promise<boolean> | undefined;
    act(() => void (saved = result.current.saveOrUpdateTask()));
    return saved;
  };

  const first = save({ isBillable: false, title: 'Audit 2026 ' });
  const second = save({ isBillable: true, title: 'Audit 2027' });
  // A colleague books time before either is on its way.
  stored = { ...stored, completedMinutes: 90 };
  await act(() => Promise.all([first, second]));
  // Billable ends as it was loaded. A second save that compared with the loaded task would see no
  // change and leave the first one's false.
  expect(stored).toMatchObject({ isBillable: true, title: 'Audit 2027', completedMinutes: 90 });
  expect(showSuccessToast).toHaveBeenCalledTimes(2);
  expect(showWarningToast).not.toHaveBeenCalled();
});

it('begins another task when nobody knows the number of the one just stored', async () => {
  vi.mocked(httpHelper.get).mockResolvedValue(undefined);
  vi.mocked(httpHelper.post).mockResolvedValue({ data: { success: true } } as never);
  const { result } = openTask();
  act(() => result.current.copy.type((old) => ({ ...old, title: 'Audit' })));
  await act(() => result.current.saveOrUpdateTask());
  // A correction would store it a second time.
  expect(result.current.copy.task).toMatchObject({ title: '' });
});
