/*
 * Drives the clock by hand over two midnights and counts the reads. The first midnight passes with
 * the window awake, so one read comes with the day and one with the first movement after ten past
 * twelve.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { useOnNewDay } from './useOnNewDay';

it('acts when the new day begins, and once more for whoever comes to work on it', () => {
  vi.useFakeTimers({ now: new Date(2027, 2, 31, 23, 50), toFake: ['Date', 'setInterval', 'clearInterval'] });
  const read = vi.fn();
  renderHook(() => useOnNewDay(read));
  const wait = (minutes: number) => act(() => void vi.advanceTimersByTime(minutes * 60_000));
  const move = () => window.dispatchEvent(new Event('pointermove'));
  move();
  expect(read).not.toHaveBeenCalled();
  wait(15);
  move();
  expect(read).toHaveBeenCalledTimes(1);
  wait(9 * 60);
  // At 9:05 the first movement reads and takes the listeners away, so the second finds none.
  move();
  move();
  expect(read).toHaveBeenCalledTimes(2);
  // The computer sleeps until the next morning.
  vi.setSystemTime(new Date(2027, 3, 2, 9));
  wait(1);
  expect(read).toHaveBeenCalledTimes(3);
  wait(30);
  move();
  expect(read).toHaveBeenCalledTimes(3);
  vi.useRealTimers();
});
