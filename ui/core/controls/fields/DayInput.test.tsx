/*
 * Tests `DayInput` by typing as a user would and comparing what the field shows with what its
 * owner is given. `Field` is such an owner: it keeps the day in state, records each reported value
 * in `given`, and records in `saved` the day it holds when Enter or a submit reaches it. Tests
 * that need an owner who ignores changes, or who sets limits, render `DayInput` directly.
 */
import { useState } from 'react';
import { act, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { DayInput } from './DayInput';

const given = vi.fn();
const saved = vi.fn();
// Some tests compare the whole list of calls, so calls from an earlier test must not count.
// `saved` is not cleared: its list holds because a single test saves.
beforeEach(() => given.mockClear());
function Field({ start, isFilter }: { start: string; isFilter?: boolean }) {
  const [day, setDay] = useState(start);
  return (
    <form
      onKeyDown={({ key }) => key === 'Enter' && saved('row', day)}
      onSubmit={(event) => {
        event.preventDefault();
        saved('form', day);
      }}
    >
      <DayInput
        aria-label="Due"
        isFilter={isFilter}
        value={day}
        onChange={({ target }) => {
          given(target.value);
          setDay(target.value);
        }}
      />
      <button type="submit">Save</button>
      <button type="button" onClick={() => setDay('')}>
        Clear
      </button>
    </form>
  );
}

it('shows and takes the day before the month, and never an unfinished year', async () => {
  render(<Field start="2026-11-12" />);
  const field = screen.getByLabelText('Due');
  expect(field).toHaveValue('12/11/2026');
  await userEvent.clear(field);
  await userEvent.type(field, '1/4/2027');
  // "1/4/2", "1/4/20" and "1/4/202" on the way report nothing; only the four-digit year does.
  expect(given.mock.calls).toEqual([['2027-04-01']]);
  expect(field).toHaveValue('1/4/2027');
  await userEvent.keyboard('{ArrowUp}');
  // The step starts from the typed 1 April and drops the draft, so the next day appears in the
  // padded form.
  expect(field).toHaveValue('02/04/2027');
});

it('keeps what is no day to be mended, and reads a short form on leaving', async () => {
  render(<Field start="" />);
  const field = screen.getByLabelText('Due');
  await userEvent.type(field, '31/02/2026');
  await userEvent.tab();
  expect(field).toHaveValue('31/02/2026');
  expect(field).toBeInvalid();
  expect(given).not.toHaveBeenCalled();
  // Typing anew takes the mark of the wrong text away; "5.3.26" is then read on blur, not during
  // typing.
  await userEvent.clear(field);
  await userEvent.type(field, '5.3.26');
  await userEvent.tab();
  expect(given).toHaveBeenLastCalledWith('2026-03-05');
});

it('gives a filter what is no day, too, until the filter is cleared', async () => {
  render(<Field start="2026-11-12" isFilter />);
  const field = screen.getByLabelText('Due');
  await userEvent.clear(field);
  await userEvent.type(field, '12/11/0026');
  await userEvent.tab();
  // The raw text is given once, on leaving. The owner then holds that same text as its value,
  // which keeps the draft and its mark in place until Clear sets another value.
  expect(given.mock.calls).toEqual([['12/11/0026']]);
  expect(field).toHaveValue('12/11/0026');
  expect(field).toBeInvalid();
  await userEvent.click(screen.getByRole('button', { name: 'Clear' }));
  expect(field).toHaveValue('');
  expect(field).toBeValid();
});

it('shows the day that holds again when its owner takes no other', async () => {
  render(<DayInput aria-label="Until" value="2026-12-24" onChange={() => undefined} />);
  const field = screen.getByLabelText('Until');
  await userEvent.clear(field);
  await userEvent.type(field, '30/12/2026');
  expect(field).toHaveValue('30/12/2026');
  // The draft stands while the field is being typed in. Leaving drops it, and the unchanged
  // `value` shows through.
  await userEvent.tab();
  expect(field).toHaveValue('24/12/2026');
});

it('keeps a day out of its limits to be mended, and says why it does not count', async () => {
  render(<DayInput aria-label="From" value="2026-12-26" min="2026-12-25" onChange={given} />);
  const field = screen.getByLabelText('From');
  await userEvent.clear(field);
  await userEvent.type(field, '24/12/2026');
  await userEvent.tab();
  expect(given).not.toHaveBeenCalled();
  expect(field).toHaveValue('24/12/2026');
  // Matches only the limit, written day first, so the wording around it can change.
  expect(field).toHaveAccessibleDescription(/25\/12\/2026/);
});

it('counts a short form before Enter saves the row or the form around it', async () => {
  render(<Field start="2026-11-12" />);
  const field = screen.getByLabelText('Due');
  await userEvent.clear(field);
  await userEvent.type(field, '29/12/26{Enter}');
  // The order matters: the short form is settled while the key is still on its way down, so the
  // row's key handler already sees the new day, and the submit follows.
  expect(saved.mock.calls).toEqual([
    ['row', '2026-12-29'],
    ['form', '2026-12-29'],
  ]);
});

it('is typed over when the keyboard is brought to it, and mended where the mouse has pressed', async () => {
  render(<DayInput aria-label="Due" value="2026-12-26" onChange={vi.fn()} />);
  const field = screen.getByLabelText<HTMLInputElement>('Due');
  const chosen = () => field.selectionEnd! - field.selectionStart!;
  act(() => field.focus());
  // All ten characters of "26/12/2026" are selected.
  expect(chosen()).toBe(10);
  // Without leaving first, the click would bring no new focus event and would test nothing.
  act(() => field.blur());
  await userEvent.click(field);
  expect(chosen()).toBe(0);
});
