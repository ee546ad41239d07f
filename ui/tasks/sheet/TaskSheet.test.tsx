/*
 * Renders the task sheet over a mocked board read and checks what it shows after a failed read,
 * after a failed read with older tasks at hand, and after midnight. The mock answers at once, so
 * each test sets the state of the read directly.
 */
import { act, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { useTaskBoard } from '@/tasks/lookups/useTaskBoard';
import { TaskSheet } from './TaskSheet';
import { Allowed } from '../../../tests/Allowed';

vi.mock('@/tasks/lookups/useTaskBoard');

it('does not pass a failed read off as an empty list', async () => {
  const refetch = vi.fn(async () => ({ isError: true }));
  // With readAt at Infinity the read counts as later than the opening of the sheet, so the sheet
  // is ready from the first render.
  vi.mocked(useTaskBoard).mockReturnValue({ isError: true, readAt: Infinity, refetch } as never);
  render(<TaskSheet />, { wrapper: Allowed });
  expect(screen.queryByText('No tasks match the current filters')).not.toBeInTheDocument();
  await userEvent.click(screen.getByRole('button', { name: 'Try again' }));
  expect(refetch).toHaveBeenCalledOnce();
});

it('says that the tasks shown are those of an earlier read', () => {
  // Here data and isError come together: the tasks must stay in view with a warning, unlike the
  // case above without data.
  const tasks = { data: [{ id: 7, title: 'Audit' }], readAt: Infinity, refetch: vi.fn() };
  vi.mocked(useTaskBoard).mockReturnValue({ ...tasks, isError: true, isFetching: false } as never);
  render(<TaskSheet />, { wrapper: Allowed });
  expect(screen.getByRole('alert')).toHaveTextContent('Failed to load tasks. This is how it was last read.');
  expect(screen.getByText('Audit')).toBeInTheDocument();
});

it('counts a task as overdue when its day has passed while the sheet was open', () => {
  // Starts at 20:00 on 5 May 2026. Only the date and intervals are faked; timeouts stay real.
  vi.useFakeTimers({ now: new Date(2026, 4, 5, 20), toFake: ['Date', 'setInterval', 'clearInterval'] });
  const tasks = [{ id: 7, title: 'Audit', targetDate: '2026-05-05T00:00:00' }];
  vi.mocked(useTaskBoard).mockReturnValue({ data: tasks, readAt: Infinity, refetch: vi.fn() } as never);
  render(<TaskSheet />, { wrapper: Allowed });
  const date = screen.getByText('05 May');
  expect(date).toHaveClass('is-today');
  // Twelve hours on it is 08:00 on 6 May, so the task due on the 5th is late without a new read.
  act(() => void vi.advanceTimersByTime(12 * 3_600_000));
  expect(date).toHaveClass('is-overdue');
  expect(screen.getByTitle('Filter by Overdue')).toHaveTextContent('1');
  // In June the sheet looks back to May.
  act(() => void vi.advanceTimersByTime(30 * 24 * 3_600_000));
  expect(vi.mocked(useTaskBoard)).toHaveBeenLastCalledWith(
    new Date(2026, 4, 1),
    new Date(2026, 5, 30),
    false,
  );
  vi.useRealTimers();
});
