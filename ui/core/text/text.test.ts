/*
 * Follows foreign markup and addresses to what is finally shown, opened or exported. Markup is
 * compared as the exact string that comes out, so a change in how it is serialised also fails
 * here. Window opening is mocked, and no page is loaded.
 */
import { describe, expect, it, vi } from 'vitest';
import { csvCell } from '../files/csv';
import { htmlToText } from './htmlToText';
import { openFileUrl } from './openFileUrl';
import { safeHref, typedWebUrl } from './safeHref';
import { sanitizeHtml } from './sanitizeHtml';

/**
 * The third entry hides a tab, written as an entity, inside the scheme; URL parsing drops tabs.
 */
const HOSTILE = [
  '<img src=x onerror="alert(1)">',
  '<a href="javascript:alert(1)">x</a>',
  '<a href="java&#9;script:alert(1)">x</a>',
  '<iframe src="https://example.com"></iframe>',
  '<svg><script>alert(1)</script></svg>',
  '<form action="https://example.com"><button>x</button></form>',
  '<object data="x"></object><style>*{display:none}</style>',
];

describe('markup of others', () => {
  it.each(HOSTILE)('cannot act: %s', (html) => {
    expect(sanitizeHtml(html)).not.toMatch(/onerror|javascript|script|iframe|<form|<object|<style|<button/i);
  });

  it('neither leaves its place nor fetches anything, and loses no picture by that', () => {
    const own = '<img src="data:image/png;base64,AA==">';
    expect(sanitizeHtml(own)).toBe(own);
    // The picture becomes a link before the purifier runs, with its alt text as the words.
    expect(sanitizeHtml('<img src="https://a.in/x.png" alt="Notice">')).toBe(
      '<a href="https://a.in/x.png">Notice</a>',
    );
    // Only the colour is on the list of kept styles, so the attribute is rewritten from that one
    // declaration.
    expect(
      sanitizeHtml('<p style="position: fixed; color: red; background-image: url(https://a.in/x)">x</p>'),
    ).toBe('<p style="color: red">x</p>');
  });

  it('keeps the formatting of a stored description', () => {
    const stored =
      '<table><tbody><tr><td style="color: red">₹ 5</td></tr></tbody></table><p><b>வணக்கம்</b></p>';
    // Every style here is kept, so the attribute is left exactly as written.
    expect(sanitizeHtml(stored)).toBe(stored);
    expect(sanitizeHtml('<b>x</b> <a href="https://a.in/">a</a>')).toBe(
      '<b>x</b> <a href="https://a.in/">a</a>',
    );
  });
});

it('keeps the numbers of lists in plain text', () => {
  const terms =
    '<p>Terms:</p><ol><li>Pay in 15 days</li><li><p>Interest:</p><ul><li>18%</li></ul></li></ol><p>A<br>B</p>';
  // The nested list gets no extra line break because the paragraph before it already ends the
  // line. Its item is indented for lying within another item.
  expect(htmlToText(terms)).toBe('Terms:\n1. Pay in 15 days\n2. Interest:\n   • 18%\nA\nB');
});

it('links and opens only what is safe', () => {
  // Null is what a browser returns for a blocked window; the address still counts as opened.
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  // The first three parse but have other schemes; the empty text and null don't parse at all.
  expect(['javascript:alert(1)', 'file:///etc/passwd', 'data:text/html,x', '', null].map(safeHref)).toEqual(
    Array.from({ length: 5 }, () => undefined),
  );
  expect(safeHref('tel:+914422')).toBe('tel:+914422');
  expect(openFileUrl('javascript:alert(1)')).toBe(false);
  expect(open).not.toHaveBeenCalled();
  expect(openFileUrl('https://files.in/a.pdf')).toBe(true);
  // The digit after the colon makes "localhost:80x" no scheme, and without a dot it is no host
  // either. The blank rules out the last.
  expect([
    typedWebUrl('services.gst.gov.in/login'),
    typedWebUrl('localhost:80x'),
    typedWebUrl('ask Ravi'),
  ]).toEqual(['https://services.gst.gov.in/login', undefined, undefined]);
});

// An apostrophe is expected before a formula, but not before a telephone number or dashes.
it.each([
  ['=HYPERLINK("x")', `"'=HYPERLINK(""x"")"`],
  ['+91 44', '"+91 44"'],
  ['--', '"--"'],
  ['+1+A1', `"'+1+A1"`],
  ['GST, "Q1"', '"GST, ""Q1"""'],
  [null, '""'],
])('writes the cell %s as %s', (value, cell) => expect(csvCell(value)).toBe(cell));
