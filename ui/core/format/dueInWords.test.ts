/*
 * Checks which due texts are worded anew in Tamil and which stay as the server wrote them. The
 * language is global to i18next, so it is set back to English after each test.
 */
import i18next from 'i18next';
import { afterEach, expect, test } from 'vitest';
import { dueInWords } from './dueInWords';

afterEach(() => i18next.changeLanguage('en'));

test('words the days in the chosen language, and keeps the English words of the server', async () => {
  expect(dueInWords('Due in 3 days', 3)).toBe('Due in 3 days');
  await i18next.changeLanguage('ta');
  expect(dueInWords('Due in 3 days', 3)).toBe('இன்னும் 3 நாட்கள்');
  expect(dueInWords('Overdue by 1 day', -1)).toBe('1 நாள் தாமதம்');
  expect(dueInWords('Due today', 0)).toBe('இன்று முடிக்க');
  // Without the number 4 in it, the text doesn't tell the days and stays.
  expect(dueInWords('Completed', -4)).toBe('Completed');
  expect(dueInWords('Completed', 0)).toBe('Completed');
  expect(dueInWords('Soon', undefined)).toBe('Soon');
  expect(dueInWords(undefined, 4)).toBe('');
});
