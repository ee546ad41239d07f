/*
 * Checks under a faked clock that the default period follows the calendar while a chosen one stays
 * until the reset.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { useBoardFilters } from './useBoardFilters';

it('moves its usual period on with the month, but not a chosen one', () => {
  // Months count from 0, so this is the evening of 31 May; one day later it is June, and the start
  // goes from 1 April to 1 May.
  vi.useFakeTimers({ now: new Date(2026, 4, 31, 20), toFake: ['Date', 'setInterval', 'clearInterval'] });
  const { result } = renderHook(useBoardFilters);
  const start = () => result.current.filterCurrentValues.StartDate;
  const wait = (days: number) => act(() => void vi.advanceTimersByTime(days * 24 * 3_600_000));
  expect(start()).toEqual(new Date(2026, 3, 1));
  wait(1);
  expect(start()).toEqual(new Date(2026, 4, 1));
  const chosen = new Date(2026, 0, 1);
  act(() => result.current.onDateRangeChange(chosen, new Date(2026, 5, 1)));
  // This leads to 2 July, when the default start would be 1 June.
  wait(31);
  expect(start()).toEqual(chosen);
  act(() => result.current.resetFilterValues());
  expect(start()).toEqual(new Date(2026, 5, 1));
  vi.useRealTimers();
});
