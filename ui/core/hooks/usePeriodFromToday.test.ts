/*
 * Holds a list open from 23:00 on 31 March until 1:00 on 1 April. While in use it keeps month 3,
 * and the first render after that moves it to 4, with no further tick of the clock.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { usePeriodFromToday } from './usePeriodFromToday';

it('stays over the end of the month while something is being typed in its rows', () => {
  vi.useFakeTimers({ now: new Date(2027, 2, 31, 23), toFake: ['Date', 'setInterval', 'clearInterval'] });
  const monthOf = (today: Date) => today.getMonth() + 1;
  const { result, rerender } = renderHook((isInUse) => usePeriodFromToday(monthOf, { isInUse })[0], {
    initialProps: true,
  });
  act(() => void vi.advanceTimersByTime(2 * 3_600_000));
  expect(result.current).toBe(3);
  rerender(false);
  expect(result.current).toBe(4);
  vi.useRealTimers();
});
