/*
 * Sends typed text to markup and back, since a stored text may be opened in either the text box or
 * the editor.
 */
import { expect, it } from 'vitest';
import { htmlOfPlainText, isFormatted, plainTextOf } from './plainText';

it.each(['Two\nlines\n', 'a <b and c> d', `"R&D" isn't &lt; or &amp;nbsp;`])(
  'keeps %j between the text box and the editor',
  (typed) => {
    // "&" is replaced first and restored last, so a typed "&lt;" survives as "&amp;lt;".
    const stored = htmlOfPlainText(typed);
    expect(isFormatted(stored)).toBe(false);
    expect(plainTextOf(stored)).toBe(typed);
    const editor = document.createElement('div');
    editor.innerHTML = stored;
    expect(editor.innerHTML).toBe(stored);
  },
);

it.each(['<p>One</p>', 'a <b>bold</b> word', '<table></table>'])('leaves %j to the editor', (stored) => {
  expect(isFormatted(stored)).toBe(true);
});
