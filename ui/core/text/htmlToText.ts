const BLOCKS = 'p, div, li, tr, h1, h2, h3, h4, h5, h6, blockquote, pre';

/** Parsed as a document of its own: no picture loads and no handler runs. */
const parse = (html: string | null | undefined) =>
  new DOMParser().parseFromString(html ?? '', 'text/html').body;

/** The words of stored HTML in one run, without breaks between its blocks. */
export const wordsOfHtml = (html: string | null | undefined): string =>
  (parse(html).textContent ?? '').trim();

/** Stored HTML as lines of plain text. */
export function htmlToText(html: string | null | undefined): string {
  const body = parse(html);
  body.querySelectorAll('br').forEach((element) => element.replaceWith('\n'));
  body.querySelectorAll(BLOCKS).forEach((element) => element.append('\n'));
  return (body.textContent ?? '')
    .replace(/\u00a0/g, ' ')
    .replace(/[ \t]+\n/g, '\n')
    .replace(/\n{3,}/g, '\n\n')
    .trim();
}
