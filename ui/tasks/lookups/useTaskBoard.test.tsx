import type { ReactNode } from 'react';
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import { beforeEach, expect, it, vi } from 'vitest';
import { getTaskBoard } from '@/core/api/taskService';
import { emptyLookups, TaskBoardContext } from './TaskBoardContext';
import { useTaskBoard } from './useTaskBoard';

vi.mock('@/core/api/taskService', () => ({ getTaskBoard: vi.fn() }));

type Answer = (tasks: unknown[]) => void;
const answers: Answer[] = [];

beforeEach(() => {
  answers.length = 0;
  vi.mocked(getTaskBoard).mockImplementation(
    () => new Promise((resolve) => answers.push((data) => resolve({ data } as never))),
  );
});

const client = () => {
  const queryClient = new QueryClient();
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
  act(() => answers[1]?.([{ id: 6 }]));
  act(() => answers[0]?.([{ id: 1 }]));
  await waitFor(() => expect(result.current.isFetching).toBe(false));
  expect(result.current.data).toEqual([{ id: 6 }]);
  // The same day in a new date object is no new period.
  rerender({ from: new Date(2026, 5, 1) });
  expect(answers).toHaveLength(2);
});

it('asks again for lists that could not be read once the server answers', async () => {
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
  expect(readMissing).not.toHaveBeenCalled();
  act(() => answers[0]?.([]));
  await waitFor(() => expect(readMissing).toHaveBeenCalledOnce());
});
