/*
 * Checks the cut at the length limit and that shorter rows pass through untouched.
 */
import { expect, it } from 'vitest';
import { TITLE_LENGTH, withShortTitles } from './taskTitle';

it('cuts only a title that would hold up the whole list', () => {
  const [usual, endless] = [{ title: 'Audit' }, { title: 'x'.repeat(1_000_000) }];
  const [first, second] = withShortTitles([usual, endless]);
  // The same object, so results remembered per row stay valid.
  expect(first).toBe(usual);
  expect(second?.title).toBe(`${'x'.repeat(TITLE_LENGTH)}…`);
});
