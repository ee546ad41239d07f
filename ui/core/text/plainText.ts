/** Whether a stored text has formatting that a plain text box could not keep. */
export const isFormatted = (html: string): boolean => /<(?!br>)\/?[a-z]/i.test(html);

/** The signs that the editor writes in markup, in its own way. */
const signs: readonly [sign: string, markup: string][] = [
  ['&', '&amp;'],
  ['<', '&lt;'],
  ['>', '&gt;'],
  ['\n', '<br>'],
];

/** Typed text as the editor would store it: a wide window shows the same lines and signs. */
export const htmlOfPlainText = (text: string): string =>
  signs.reduce((html, [sign, markup]) => html.replaceAll(sign, markup), text);

/** A stored text without formatting, as a text box shows it. */
export const plainTextOf = (html: string): string =>
  signs.reduceRight((text, [sign, markup]) => text.replaceAll(markup, sign), html.replaceAll('&nbsp;', ' '));
