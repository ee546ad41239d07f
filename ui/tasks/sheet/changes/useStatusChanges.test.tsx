/*
 * Tests moving many tasks to one status, with the service, the toasts and the constraint prompt
 * mocked. `changeMany` sends twelve tasks to status 9 and returns the hook's result.
 */
import { act, renderHook } from '@testing-library/react';
import { beforeEach, expect, it, vi } from 'vitest';
import { moveTask } from '@/core/api/taskService';
import * as toasts from '@/core/feedback/toasts';
import { STATUS_CONSTRAINT_ERROR_CODE } from '@/core/types/statusConstraint';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useStatusChanges } from './useStatusChanges';

vi.mock('@/core/api/taskService', () => ({ moveTask: vi.fn() }));
vi.mock('@/core/feedback/toasts');
const handleFailure = vi.fn<(...values: unknown[]) => boolean>();
vi.mock('@/tasks/constraints/useStatusConstraintPrompt', () => ({
  useStatusConstraintPrompt: () => ({ handleFailure, prompt: null }),
}));

/**
 * Twelve tasks at five a time need more than one round, with a last one that is not full.
 */
const tasks = Array.from({ length: 12 }, (_, i): TaskListEntry => ({ id: i + 1, priorityId: 4 }));
const refetch = vi.fn(async () => undefined);
const onTaskUpdated = vi.fn();
const onDone = vi.fn();

beforeEach(() => {
  vi.clearAllMocks();
  handleFailure.mockReturnValue(true);
});

const changeMany = async () => {
  const { result } = renderHook(() => useStatusChanges(refetch, onTaskUpdated));
  await act(() => result.current.changeMany(tasks, 9, onDone));
  return result;
};

it('sends five at a time, reads the list once and sets back the refused rows', async () => {
  let running = 0;
  let most = 0;
  vi.mocked(moveTask).mockImplementation(async ({ id }) => {
    // Records the highest number of calls in flight; the await below lets calls overlap before the
    // count drops.
    most = Math.max(most, ++running);
    await Promise.resolve();
    running--;
    // One thrown error and one refusal: both count as failed, which leaves ten of the twelve as
    // updated.
    if (id === 3) throw new Error('offline');
    return { data: { success: id !== 4 } } as never;
  });
  const { current } = await changeMany();
  expect(most).toBe(5);
  expect(refetch).toHaveBeenCalledOnce();
  expect(onTaskUpdated).toHaveBeenCalledTimes(10);
  // Only the refused rows get an epoch.
  expect([...current.epochs.keys()]).toEqual([3, 4]);
  expect(toasts.showSuccessToast).toHaveBeenCalledWith('Updated 10 task(s)');
  expect(toasts.showErrorToast).toHaveBeenCalledWith('2 task(s) could not be updated');
  expect(handleFailure).not.toHaveBeenCalled();
});

it('asks for blocked tasks one after another, each after the one before has moved', async () => {
  vi.mocked(moveTask).mockResolvedValue({
    data: { success: false, errorCode: STATUS_CONSTRAINT_ERROR_CODE },
  } as never);
  await changeMany();
  expect(toasts.showInfoToast).toHaveBeenCalledOnce();
  expect(toasts.showErrorToast).not.toHaveBeenCalled();
  // The selection is given up while the first question is open.
  expect(onDone).toHaveBeenCalledOnce();
  // All twelve are blocked, yet only task 1 has been asked about.
  expect(handleFailure.mock.calls.map((call) => call[1])).toEqual([1]);
  // The fourth argument is the callback for a task that has moved. Calling it reports task 1 and
  // brings up the question for task 2.
  const moved = handleFailure.mock.calls[0]?.[3] as () => void;
  act(moved);
  expect(handleFailure.mock.calls.map((call) => call[1])).toEqual([1, 2]);
  expect(onTaskUpdated).toHaveBeenCalledExactlyOnceWith(1, { statusId: 9 });
});
