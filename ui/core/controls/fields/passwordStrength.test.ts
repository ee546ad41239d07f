/*
 * Runs passwordStrength over a table of passwords and user names and compares score and label; the
 * colour it also returns is not compared.
 */
import { expect, it } from 'vitest';
import { passwordStrength } from './passwordStrength';

// The cap shows in "Abcdefg1abcdefg1": it would earn 5 points, but its 16 characters exceed the
// limit of 15, so it scores 2.
it.each([
  ['abc', undefined, 2, 'Weak'],
  ['Abcdefg1', undefined, 5, 'Strong'],
  ['Abcdefg1', '', 5, 'Strong'],
  ['xMEERA1', 'Meera', 2, 'Weak'],
  ['Ab1!cdefg', 'meera', 6, 'Strong'],
  ['ab-cd_ef+', undefined, 2, 'Weak'],
  ['Abcdefg1abcdefg1', undefined, 2, 'Weak'],
  ['ABCDEFG1', undefined, 4, 'Medium'],
])('scores %s for the user %s with %i', (password, username, score, label) => {
  expect(passwordStrength(password, username)).toMatchObject({ score, label });
});
