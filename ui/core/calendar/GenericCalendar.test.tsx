/*
 * Checks the calendar from both sides: the pure computation of the days, and the drawn component
 * with clicks and a change of window width. The tests share the translations loaded once and the
 * global window width, which is put back after each.
 */
import { act, render, screen, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { afterEach, expect, it, vi } from 'vitest';
import { setUpTranslation } from '@/catalogue/translation';
import { formatToDateString } from '../format/dates';
import { GenericCalendar } from './GenericCalendar';
import { generateCalendarDays } from './generateCalendarDays';

void setUpTranslation();
afterEach(() => {
  window.innerWidth = 1024;
});

const entriesOn = (date: string, count: number) =>
  Array.from({ length: count }, (_, i) => ({ id: `${date} ${i}`, date, title: `${date} no. ${i + 1}` }));

// The three months cover the edges: one that starts on a Monday, one that starts on a Sunday and
// needs six leading days, and a February of exactly four weeks that still gets 42 days.
it.each([
  ['2025-09', '2025-09-01', '2025-10-12'],
  ['2026-03', '2026-02-23', '2026-04-05'],
  ['2027-02', '2027-02-01', '2027-03-14'],
])('shows the weeks around %s from Monday to Sunday', (month, first, last) => {
  const days = generateCalendarDays(new Date(`${month}-17T10:00`), []).map(({ date }) =>
    formatToDateString(date),
  );
  expect([days.length, days[0], days.at(-1)]).toEqual([42, first, last]);
});

it('lists an entry on the day that it falls on here', () => {
  // The third entry moves to the 10th only where local time is at least four hours ahead of UTC,
  // so the test depends on the time zone it runs in. The last two have no usable date and must
  // appear on no day.
  const dates = ['2026-03-09', '2026-03-09T23:30:00', '2026-03-09T20:00:00Z', 'soon', null];
  const days = generateCalendarDays(
    new Date(2026, 2, 1),
    dates.map((date, id) => ({ id, date, title: '' })),
  );
  const found = days.filter(({ events }) => events.length > 0);
  // In India the evening in UTC is the next morning.
  expect(found.map(({ date, events }) => [date.getDate(), events.map(({ id }) => id)])).toEqual([
    [9, [0, 1]],
    [10, [2]],
  ]);
});

it('opens an entry, or all of a day, also as a badge in a narrow window', async () => {
  const [onEventClick, onMoreClick] = [vi.fn(), vi.fn()];
  const busy = entriesOn('2026-01-08', 5);
  // 1 February falls within the six weeks drawn for January, so its entry is shown, but inert.
  const events = [...busy, ...entriesOn('2026-01-09', 1), ...entriesOn('2026-02-01', 1)];
  const actions = { events, onEventClick, onMoreClick };
  render(<GenericCalendar currentDate={new Date(2026, 0, 1)} {...actions} />);

  await userEvent.click(screen.getByText('2026-01-08 no. 3'));
  expect(onEventClick).toHaveBeenCalledWith(busy[2]);
  expect(screen.queryByText('2026-01-08 no. 4')).not.toBeInTheDocument();
  await userEvent.click(screen.getByText('+2 More'));
  expect(onMoreClick).toHaveBeenCalledWith(busy, new Date(2026, 0, 8));
  expect(screen.getByText('2026-02-01 no. 1').closest('[inert]')).not.toBeNull();

  // 767 is one pixel under the compact limit; the event is needed because setting the width alone
  // tells no listener.
  act(() => {
    window.innerWidth = 767;
    window.dispatchEvent(new Event('resize'));
  });
  expect(screen.queryByText('2026-01-08 no. 1')).not.toBeInTheDocument();
  // Only the badge matches: the day number 5 is plain text, not a button.
  await userEvent.click(screen.getByRole('button', { name: '5' }));
  expect(onMoreClick).toHaveBeenCalledTimes(2);
});

it('steps on its own, or waits for the caller who gives the month', async () => {
  const onMonthChange = vi.fn();
  // Looks inside one container, because both calendars of this test are on the page at once.
  const monthOf = (box: HTMLElement) => within(box).getByRole('heading').textContent;
  // Starting on the 31st shows that a step goes to the first of the month, whatever day was given.
  const { container } = render(
    <GenericCalendar events={[]} currentDate={new Date(2026, 0, 31)} onMonthChange={onMonthChange} />,
  );
  const before = monthOf(container);
  await userEvent.click(within(container).getByRole('button', { name: 'Previous' }));
  expect(onMonthChange).toHaveBeenCalledWith(new Date(2025, 11, 1));
  expect(monthOf(container)).toBe(before);

  const own = render(<GenericCalendar events={[]} />).container;
  const today = monthOf(own);
  await userEvent.click(within(own).getByRole('button', { name: 'Next' }));
  expect(monthOf(own)).not.toBe(today);
});
