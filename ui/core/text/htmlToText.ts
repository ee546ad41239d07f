const BLOCKS = 'p, div, li, tr, h1, h2, h3, h4, h5, h6, blockquote, pre';

/** Parsed as a document of its own: no picture loads and no handler runs. */
const parse = (html: string | null | undefined) =>
  new DOMParser().parseFromString(html ?? '', 'text/html').body;

/** The words of stored HTML in one run, without breaks between its blocks. */
export const wordsOfHtml = (html: string | null | undefined): string =>
  (parse(html).textContent ?? '').trim();

/** "2. " or "• ", as a browser shows it before an item, further in for a list within another. */
function markOf(item: Element): string {
  const list = item.parentElement;
  const number = Number(list?.getAttribute('start') ?? 1) + Array.from(list?.children ?? []).indexOf(item);
  return `${list?.closest('li') ? '   ' : ''}${list?.matches('ol') ? `${number}.` : '•'} `;
}

/** Stored HTML as lines of plain text. */
export function htmlToText(html: string | null | undefined): string {
  const body = parse(html);
  body.querySelectorAll('br').forEach((element) => element.replaceWith('\n'));
  body.querySelectorAll('li > :is(ol, ul):not(:is(p, div) + *)').forEach((list) => list.before('\n'));
  body.querySelectorAll('li').forEach((item) => item.prepend(markOf(item)));
  // From the innermost on: a block whose last part has ended its line needs no other end.
  for (const block of Array.from(body.querySelectorAll(BLOCKS)).reverse())
    if (!block.textContent.endsWith('\n')) block.append('\n');
  return (body.textContent ?? '')
    .replace(/\u00a0/g, ' ')
    .replace(/[ \t]+\n/g, '\n')
    .replace(/\n{3,}/g, '\n\n')
    .trim();
}
