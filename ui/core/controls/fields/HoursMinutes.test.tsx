/*
 * Checks how two texts become minutes, and that the boxes keep the typed texts until the focus
 * leaves both of them.
 */
import { useState } from 'react';
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { HoursMinutes, toMinutes } from './HoursMinutes';

// Two empty boxes are no time at all, but a single "0" is a time of 0. Fractions of a minute are
// rounded: 1.33 hours are 79.8 minutes, so 80.
it.each([
  ['1', '30', 90],
  ['two', '15', 15],
  ['', '', undefined],
  ['0', '', 0],
  ['1', '90', 150],
  ['1.5', '0', 90],
  ['1.33', '0', 80],
])('takes %j hours and %j minutes for %s minutes', (hours, minutes, total) => {
  expect(toMinutes([hours, minutes])).toBe(total);
});

it('changes nothing under the hand, and shows what counts once it is left', async () => {
  function Estimate() {
    const [minutes, setMinutes] = useState<number>();
    // Of a schedule only whole hours count: "1.5" became 15 on the way.
    const add = ([hours, rest]: readonly string[]) => parseInt(hours!) * 60 + Number(rest);
    return (
      <HoursMinutes id="e" name="e" label="Estimate" add={add} minutes={minutes} onChange={setMinutes} />
    );
  }
  render(<Estimate />);
  const shown = () => screen.getAllByRole<HTMLInputElement>('textbox').map(({ value }) => value);
  await userEvent.type(screen.getByLabelText('Estimate HH'), '1.5');
  await userEvent.tab();
  await userEvent.keyboard('75');
  expect(shown()).toEqual(['1.5', '75']);
  await userEvent.tab();
  // This `add` takes "1.5" as 1 hour, so with "75" the total is 135 minutes, shown as 2 and 15
  // after the second box is left.
  expect(shown()).toEqual(['2', '15']);
});
