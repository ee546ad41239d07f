import { act, renderHook } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { useOneAtATime } from './useOneAtATime';

it('drops a second press on the same row only, and is busy until the last one ends', async () => {
  const ends: (() => void)[] = [];
  const action = vi.fn(() => new Promise<void>((resolve) => ends.push(resolve)));
  const { result } = renderHook(() => useOneAtATime());
  act(() => [1, 1, 2].forEach((row) => void result.current.run(action, row)));
  expect(action).toHaveBeenCalledTimes(2);
  await act(async () => ends[0]?.());
  expect(result.current.busy).toBe(true);
  await act(async () => ends[1]?.());
  expect(result.current.busy).toBe(false);
  act(() => void result.current.run(action, 1));
  expect(action).toHaveBeenCalledTimes(3);
});
