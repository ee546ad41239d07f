/*
 * Folding both the text and the question is what makes these cases match; the results are then
 * ranked by where the match starts.
 */
import { expect, it } from 'vitest';
import { matchesText, matchingOptions } from './matchesText';

it('takes each spelling of a letter for the same letter', () => {
  // "Komathi" in Tamil, its first vowel as one sign and as two.
  const [oneSign, twoSigns] = ['\u0B95\u0BCB\u0BAE\u0BA4\u0BBF', '\u0B95\u0BC7\u0BBE\u0BAE\u0BA4\u0BBF'];
  expect(matchesText(`${oneSign} & Co`, twoSigns)).toBe(true);
  expect(matchesText(`${twoSigns} & Co`, oneSign)).toBe(true);
  expect(matchingOptions([{ label: twoSigns }, { label: 'Ravi' }], oneSign)).toHaveLength(1);
  expect(matchesText('CAFE\u0301', 'caf\u00E9')).toBe(true);
  expect(matchesText(undefined, '')).toBe(true);
});

it('offers the very name first, then the names that begin with the text', () => {
  // "completed" starts at 7 in the first label, so it ranks last; "To Do" lacks it and drops out.
  const options = ['Review Completed', 'Completed Late', 'Completed', 'To Do'].map((label) => ({ label }));
  expect(matchingOptions(options, 'completed').map(({ label }) => label)).toEqual([
    'Completed',
    'Completed Late',
    'Review Completed',
  ]);
});
