/*
 * Checks that an entry interrupted by a look into another window goes on where it stopped, for a
 * field that settles on blur and for one that selects its text on focus.
 */
import { useState } from 'react';
import { fireEvent, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { DayInput } from './DayInput';
import { keepFieldWhileAway } from './keepFieldWhileAway';
import { NumberField } from './NumberField';

// The listeners sit on the window and serve both cases.
keepFieldWhileAway();

function Entry() {
  const [day, setDay] = useState('2026-12-01');
  const [amount, setAmount] = useState(0);
  return (
    <>
      <DayInput aria-label="Day" value={day} onChange={({ target }) => setDay(target.value)} />
      <NumberField ariaLabel="Amount" value={amount} onChange={setAmount} />
    </>
  );
}

// Were "15" selected on coming back, "00" would replace it and leave 0 instead of 1500.
it.each([
  ['Day', '05/01', '/2027', '05/01/2027'],
  ['Amount', '15', '00', 1500],
])('goes on with a begun entry after a look into another window: %s', async (name, begun, rest, whole) => {
  render(<Entry />);
  const field = screen.getByLabelText(name);
  const user = userEvent.setup();
  await user.tab();
  if (name === 'Amount') await user.tab();
  await user.keyboard(begun);
  // The field stays the active element while the document has no focus, which is how a change of
  // window looks.
  const hasFocus = vi.spyOn(document, 'hasFocus').mockReturnValue(false);
  fireEvent.blur(field);
  hasFocus.mockRestore();
  fireEvent.focus(field);
  await user.keyboard(rest);
  await user.tab();
  expect(field).toHaveValue(whole);
});
