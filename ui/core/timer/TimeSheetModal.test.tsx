/*
 * Checks that unfinished hours come back with their own day after the session ended, and that they
 * stay out of a dialog opened with a timer's time.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { clearUserLoginData, setUserLoginData } from '@/core/session/loginStore';
import { TimeSheetModal, type TimeSheetPrefill } from './TimeSheetModal';

vi.mock('@/core/feedback/toasts');
afterEach(() => vi.useRealTimers());

it('gives hours back with the day of their work, and not to what a timer has measured', () => {
  // Just the date is faked, ten minutes before midnight, so the later reopening falls on the next
  // day.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-26T23:50') });
  const open = (measured?: TimeSheetPrefill) => {
    setUserLoginData({ token: 't', userId: 3 } as never);
    return render(<TimeSheetModal selectedTaskId={5} timeSheetVal={measured} closeModal={vi.fn()} />);
  };
  const { unmount } = open();
  fireEvent.change(screen.getByPlaceholderText('hours'), { target: { value: '5' } });
  // The session ends while the form is still open, so the typed hours must outlive both.
  clearUserLoginData();
  unmount();

  vi.setSystemTime(new Date('2026-12-27T10:00'));
  const timer = open({ hours: 1, minutes: 2, description: '', startDate: '2026-12-27' });
  // A measured entry is kept under another kind than a typed one, so the 5 doesn't replace the 1.
  expect(screen.getByPlaceholderText('hours')).toHaveValue(1);
  timer.unmount();
  open();
  expect(screen.getByPlaceholderText('hours')).toHaveValue(5);
  expect(screen.getByLabelText('Date')).toHaveValue('26/12/2026');
});
