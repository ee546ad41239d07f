import DOMPurify, { type Config } from 'dompurify';
import { apiURLs } from '../settings';

/** What a written text may hold, wherever it is written, pasted or shown: formatting, lists, tables, links. */
export const MARKS: readonly string[] = (
  'a b blockquote br caption code col colgroup del div em font h1 h2 h3 h4 h5 h6 hr i img li ol p pre s span ' +
  'strike strong sub sup table tbody td tfoot th thead tr u ul'
).split(' ');

/** Nothing that places an element, or that fetches anything. */
const STYLES = [
  'color',
  'background-color',
  'font-weight',
  'font-style',
  'text-align',
  'text-decoration',
  'vertical-align',
  'width',
];

const config: Config = {
  ALLOWED_TAGS: [...MARKS],
  ALLOWED_ATTR: ['href', 'title', 'alt', 'src', 'style', 'color', 'colspan', 'rowspan', 'start'],
  ALLOWED_URI_REGEXP: /^(?:https?|mailto|tel):|^data:image\/(?:png|jpe?g|gif|webp);/i,
  ALLOW_DATA_ATTR: false,
};

/** A picture of another server would tell it who reads the text, and when. */
function isOwnPicture(src: string): boolean {
  if (/^data:/i.test(src)) return true;
  try {
    return new URL(src).origin === new URL(apiURLs.BaseUrl).origin;
  } catch {
    return false;
  }
}

const purifier = DOMPurify(window);
purifier.addHook('afterSanitizeAttributes', (node) => {
  const { style } = node as HTMLElement;
  if (node.getAttribute('style')) {
    const kept = STYLES.map((name) => [name, style.getPropertyValue(name)] as const).filter(
      ([, value]) => value && !/url|image|expression/i.test(value),
    );
    if (kept.length !== style.length) {
      if (kept.length)
        node.setAttribute('style', kept.map(([name, value]) => `${name}: ${value}`).join('; '));
      else node.removeAttribute('style');
    }
  }
});

/** Pictures of other servers as links, so that they are neither fetched nor lost when the text is saved again. */
function linkForeignPictures(html: string): string {
  if (!/<img/i.test(html)) return html;
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  for (const picture of body.querySelectorAll('img')) {
    const src = picture.getAttribute('src') ?? '';
    if (isOwnPicture(src)) continue;
    const link = body.ownerDocument.createElement('a');
    link.href = src;
    link.textContent = picture.alt || 'Picture';
    if (/^https?:/i.test(src)) picture.replaceWith(link);
    else picture.remove();
  }
  return body.innerHTML;
}

/** Markup that somebody else wrote, with nothing in it that could act, fetch or leave its place. */
export const sanitizeHtml = (html: string | null | undefined): string =>
  purifier.sanitize(linkForeignPictures(html ?? ''), config);
