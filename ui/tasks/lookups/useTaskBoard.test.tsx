/*
 * `useTaskBoard` runs against a mocked `getTaskBoard` whose replies wait in `answers`, in the
 * order of the calls, until a test releases them. The length of `answers` therefore counts the
 * requests, and an index picks the one to settle. Query clients are made per test, so no board
 * carries over from one test to the next, while mounts that share a wrapper share what is known.
 */
import type { ReactNode } from 'react';
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import { beforeEach, expect, it, vi } from 'vitest';
import { getTaskBoard } from '@/core/api/taskService';
import { setUserLoginData } from '@/core/session/loginStore';
import { emptyLookups, TaskBoardContext } from './TaskBoardContext';
import { useTaskBoard } from './useTaskBoard';

vi.mock('@/core/api/taskService', () => ({ getTaskBoard: vi.fn() }));

type Answer = (tasks: unknown[]) => void;
const answers: Answer[] = [];

beforeEach(() => {
  // Emptied in place, because the mock pushes into this same array.
  answers.length = 0;
  vi.mocked(getTaskBoard).mockImplementation(
    () => new Promise((resolve) => answers.push((data) => resolve({ data } as never))),
  );
});

/**
 * Every call makes a separate cache, so a test that mounts twice has to keep the wrapper it got.
 * The short retry delay lets failing reads reach their error state quickly.
 */
const client = () => {
  const queryClient = new QueryClient({ defaultOptions: { queries: { retryDelay: 1 } } });
  return ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
  );
};

it('shows the tasks of the period chosen last, in whatever order the replies come', async () => {
  const january = new Date(2026, 0, 1);
  const { result, rerender } = renderHook(({ from }) => useTaskBoard(from, new Date(2026, 11, 31)), {
    wrapper: client(),
    initialProps: { from: january },
  });
  await waitFor(() => expect(answers).toHaveLength(1));
  rerender({ from: new Date(2026, 5, 1) });
  await waitFor(() => expect(answers).toHaveLength(2));
  // The newer request is answered first and the outdated one after it; the late January reply must
  // not replace June.
  act(() => answers[1]?.([{ id: 6 }]));
  act(() => answers[0]?.([{ id: 1 }]));
  await waitFor(() => expect(result.current.isFetching).toBe(false));
  expect(result.current.data).toEqual([{ id: 6 }]);
  // The same day in a new date object is no new period.
  rerender({ from: new Date(2026, 5, 1) });
  expect(answers).toHaveLength(2);
});

it('asks again for lists that could not be read once the server answers', async () => {
  // Made outside the wrapper: a call inside it would give a new component and an empty cache on
  // each render.
  const Query = client();
  const readMissing = vi.fn();
  const day = new Date(2026, 0, 1);
  renderHook(() => useTaskBoard(day, day), {
    wrapper: ({ children }: { children: ReactNode }) => (
      <TaskBoardContext value={{ ...emptyLookups, isList: false, readMissing }}>
        <Query>{children}</Query>
      </TaskBoardContext>
    ),
  });
  await waitFor(() => expect(answers).toHaveLength(1));
  // The request is out but unanswered, so nothing may be asked again yet. The empty board released
  // next counts as a successful read too.
  expect(readMissing).not.toHaveBeenCalled();
  act(() => answers[0]?.([]));
  await waitFor(() => expect(readMissing).toHaveBeenCalledOnce());
});

it('shows at once what is known of these very days, and nothing else in place of a failed read', async () => {
  setUserLoginData({ token: 'token', userId: 1, companyId: 1 } as never);
  const wrapper = client();
  const [june, july] = [new Date(2026, 5, 1), new Date(2026, 6, 1)];
  const open = (from: Date) => renderHook(() => useTaskBoard(from, new Date(2026, 11, 31)), { wrapper });
  const shown = ({ data, isKnown, isError }: ReturnType<typeof useTaskBoard>) => ({ data, isKnown, isError });
  const tasks = [{ id: 6 }];
  const first = open(june);
  await waitFor(() => expect(answers).toHaveLength(1));
  act(() => answers[0]?.(tasks));
  await waitFor(() => expect(first.result.current.data).toEqual(tasks));
  first.unmount();

  const again = open(june);
  // There is no waiting here: the tasks have to be present right after mounting, before the
  // repeated read is answered.
  expect(shown(again.result.current)).toEqual({ data: tasks, isKnown: true, isError: false });
  // A reply of `undefined` counts as a failed read. The refetch then sets `isError` while the
  // tasks read earlier stay in place.
  vi.mocked(getTaskBoard).mockResolvedValue(undefined);
  act(() => void again.result.current.refetch());
  await waitFor(() => expect(again.result.current.isError).toBe(true));
  expect(shown(again.result.current)).toEqual({ data: tasks, isKnown: true, isError: true });
  again.unmount();

  const other = open(july);
  expect(other.result.current.isKnown).toBe(false);
  await waitFor(() => expect(other.result.current.isError).toBe(true));
  // July was never read, so its failure leaves no data; the tasks known for June must not fill the
  // gap.
  expect(shown(other.result.current)).toEqual({ data: undefined, isKnown: false, isError: true });
  other.unmount();

  setUserLoginData({ token: 'token', userId: 2, companyId: 1 } as never);
  // The cache and the days are the same, but the user is another, so the first user's board must
  // not be offered.
  expect(open(june).result.current.isKnown).toBe(false);
});

it('reads again when a new day begins', async () => {
  // Only the clock and intervals are faked; `setTimeout` stays real, so delays that rely on it
  // still run out by themselves.
  vi.useFakeTimers({ now: new Date(2026, 4, 5, 20), toFake: ['Date', 'setInterval', 'clearInterval'] });
  const day = new Date(2026, 4, 1);
  renderHook(() => useTaskBoard(day, day), { wrapper: client() });
  await vi.waitFor(() => expect(answers).toHaveLength(1));
  // One hour leads from 20:00 to 21:00 on the same day, so no second request is due. Four more
  // lead to 01:00 on the next day, which brings one.
  act(() => void vi.advanceTimersByTime(3_600_000));
  expect(answers).toHaveLength(1);
  act(() => void vi.advanceTimersByTime(4 * 3_600_000));
  await vi.waitFor(() => expect(answers).toHaveLength(2));
  vi.useRealTimers();
});
