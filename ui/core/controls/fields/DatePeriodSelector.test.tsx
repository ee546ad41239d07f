/*
 * Drives the period field by clicks, keys and typed text, and checks which range the caller gets:
 * whole days, from 00:00:00 to 23:59:59. The tests that use the field begin with `setUp`, which
 * shows March 2026 and opens the calendars. Its spy doesn't feed a chosen range back, so the field
 * returns to March unless the component itself holds another period. Toasts are mocked so that
 * refusals can be counted.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { format } from 'date-fns';
import { expect, it, vi } from 'vitest';
import { showErrorToast } from '@/core/feedback/toasts';
import type { DateRange } from '@/core/types/dateRange';
import { DatePeriodSelector } from './DatePeriodSelector';
import { periodShortcuts } from './periodShortcuts';

vi.mock('@/core/feedback/toasts');

const text = (range: DateRange | null | undefined) =>
  range?.map((date) => format(date, 'yyyy-MM-dd HH:mm:ss')).join(' to ');

// The financial year begins in April: 10 February 2026 still belongs to the one from April 2025,
// 10 May to the next. "This Year" ends with the current month, not with December.
it.each([
  ['Last 7 Days', '2026-02-10', '2026-02-04 00:00:00 to 2026-02-10 23:59:59'],
  ['This Month', '2026-02-10', '2026-02-01 00:00:00 to 2026-02-28 23:59:59'],
  ['This Year', '2026-02-10', '2026-01-01 00:00:00 to 2026-02-28 23:59:59'],
  ['Current FY', '2026-02-10', '2025-04-01 00:00:00 to 2026-03-31 23:59:59'],
  ['Current FY', '2026-05-10', '2026-04-01 00:00:00 to 2027-03-31 23:59:59'],
])('gives %s on %s', (label, day, expected) => {
  const shortcut = periodShortcuts(new Date(`${day}T15:00`)).find((one) => one.label === label);
  expect(text(shortcut?.value)).toBe(expected);
});

const march: DateRange = [new Date(2026, 2, 1), new Date(2026, 2, 31)];

function setUp() {
  const onDateChange = vi.fn<(range: DateRange | null) => void>();
  const view = render(<DatePeriodSelector dateRange={march} onDateChange={onDateChange} />);
  const field = () => screen.getByRole<HTMLInputElement>('textbox');
  // Both calendars may show the same number, and the first match is taken. A number near a month's
  // end could belong to a neighbouring month; 12 and 15 can't.
  const click = (day: number) =>
    fireEvent.click(screen.getAllByText(String(day), { selector: '.rs-calendar-table-cell-day' })[0]!);
  fireEvent.click(field());
  return { onDateChange, field, click, view };
}

it('takes one day by two clicks on it, until the caller gives another period', () => {
  const { onDateChange, field, click, view } = setUp();
  click(12);
  expect(onDateChange).not.toHaveBeenCalled();
  // A caller that draws again must not undo the first click.
  view.rerender(<DatePeriodSelector dateRange={[...march]} onDateChange={onDateChange} />);
  click(12);
  expect(text(onDateChange.mock.lastCall?.[0])).toBe('2026-03-12 00:00:00 to 2026-03-12 23:59:59');
  expect(field().value).toBe('2026-03-12 ~ 2026-03-12');
  // The one-day period lasts while the given range stays the same. Passing null changes it, so
  // March shows again when it comes back.
  view.rerender(<DatePeriodSelector dateRange={null} onDateChange={onDateChange} />);
  view.rerender(<DatePeriodSelector dateRange={march} onDateChange={onDateChange} />);
  expect(field().value).toBe('2026-03-01 ~ 2026-03-31');
});

it('takes whole days when two days are confirmed', () => {
  const { onDateChange, click } = setUp();
  // The later day is clicked first, yet the range must come out in order.
  click(15);
  click(12);
  fireEvent.click(screen.getByRole('button', { name: 'OK' }));
  expect(onDateChange.mock.calls.map(([range]) => text(range))).toEqual([
    '2026-03-12 00:00:00 to 2026-03-15 23:59:59',
  ]);
});

it('offers its shortcuts to the keyboard', async () => {
  const { field, onDateChange } = setUp();
  field().focus();
  await userEvent.tab();
  expect(screen.getByRole('button', { name: 'Today' })).toHaveFocus();
  await userEvent.tab({ shift: true });
  expect(field()).toHaveFocus();
  await userEvent.tab();
  await userEvent.keyboard('{Enter}');
  expect(onDateChange).toHaveBeenCalledOnce();
  // Choosing a shortcut closes the panel that held the focus, so the focus has to return to the
  // field.
  expect(field()).toHaveFocus();
});

it('takes typed days only once they are whole', () => {
  const { field, onDateChange } = setUp();
  field().focus();
  // Selects the year of the first day. While "2025" is typed figure by figure the year is
  // incomplete, so the caller hears nothing before Enter.
  field().setSelectionRange(0, 4);
  fireEvent.click(field());
  for (const key of '2025') fireEvent.keyDown(field(), { key });
  expect(field().value).toContain('2025-03-01');
  expect(onDateChange).not.toHaveBeenCalled();
  fireEvent.keyDown(field(), { key: 'Enter' });
  expect(text(onDateChange.mock.lastCall?.[0])).toBe('2025-03-01 00:00:00 to 2026-03-31 23:59:59');
});

it.each(['2025-06-01 ~ 2025-06-30', '2025-6-1 ~ 2025-6-30', '2025-06-30 ~ 2025-06-01'])(
  'can be typed over as it is written: %s',
  async (typed) => {
    const { field, onDateChange } = setUp();
    field().focus();
    field().setSelectionRange(0, field().value.length);
    // Each key gets its own `act`, so that the field has settled one figure before the next
    // arrives.
    for (const key of typed) await act(async () => void fireEvent.keyDown(field(), { key }));
    fireEvent.keyDown(field(), { key: 'Enter' });
    const days = onDateChange.mock.lastCall?.[0]?.map((day) => format(day, 'yyyy-MM-dd'));
    // Sorted because one case types the later day first, and only the two days matter here.
    expect(days?.toSorted()).toEqual(['2025-06-01', '2025-06-30']);
  },
);

it('is emptied by keyboard as by its button', () => {
  const { field, onDateChange } = setUp();
  field().focus();
  field().setSelectionRange(0, field().value.length);
  fireEvent.keyDown(field(), { key: 'Delete' });
  expect(onDateChange.mock.calls).toEqual([[null]]);
  expect(field()).toHaveFocus();
});

it('takes a period written day first, and after a refused one the next as it is typed', async () => {
  const { field, onDateChange } = setUp();
  const type = async (text: string) => {
    field().focus();
    field().setSelectionRange(0, field().value.length);
    await userEvent.keyboard(text);
    await userEvent.keyboard('{Enter}');
  };
  // Read day first, this would need a thirteenth month.
  await type('1/13/26');
  expect(onDateChange).not.toHaveBeenCalled();
  expect(showErrorToast).toHaveBeenCalledTimes(1);
  expect(field().value).toBe('2026-03-01 ~ 2026-03-31');
  // Nothing of the refused entry may remain. Day comes before month, so 10/12/26 is 10 December;
  // the single day typed next serves as both ends.
  await type('10/12/26-15/12/26');
  expect(text(onDateChange.mock.lastCall?.[0])).toBe('2026-12-10 00:00:00 to 2026-12-15 23:59:59');
  await type('1.6.25');
  expect(text(onDateChange.mock.lastCall?.[0])).toBe('2025-06-01 00:00:00 to 2025-06-01 23:59:59');
});

it.each(['2026-11-31', '2026-02-30 ~ 2026-12-05', 'abc'])(
  'says of %s that it is no period',
  async (typed) => {
    // The cases share one mock, so the calls of the case before must go.
    vi.mocked(showErrorToast).mockClear();
    const { field, onDateChange } = setUp();
    field().focus();
    field().setSelectionRange(0, field().value.length);
    for (const key of typed) await act(async () => void fireEvent.keyDown(field(), { key }));
    // Leaving the field settles the entry as Enter does, and must complain once only.
    await userEvent.tab();
    expect(onDateChange).not.toHaveBeenCalled();
    expect(showErrorToast).toHaveBeenCalledOnce();
    expect(field().value).toBe('2026-03-01 ~ 2026-03-31');
  },
);
