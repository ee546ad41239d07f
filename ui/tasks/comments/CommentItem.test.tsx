/*
 * Checks what a single comment puts on the page: bold mentions, filtered markup, escaped angle
 * brackets, links that open in a new window, and a player for voice notes only. The helpers render
 * a comment, of type text unless told otherwise, and read back its container or the HTML of its
 * formatted body.
 */
import { render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import type { TaskComment } from '@/core/types/taskComment';
import { CommentItem } from './CommentItem';

const show = (comment: string, contentType: TaskComment['contentType'] = 'text') =>
  render(<CommentItem comment={{ id: 1, commentedBy: 'meera', createdDate: '', comment, contentType }} />)
    .container;

/**
 * Read as innerHTML, so a literal "<" in the text shows up as "&lt;" in the expected values.
 */
const bodyOf = (comment: string) => show(comment).querySelector('.formatted-text')?.innerHTML;

it.each([
  ['@[meera](4) and @[All Users](0)', '@<b>meera</b> and @<b>All Users</b>'],
  ['see [1], @[meera](4)', 'see [1], @<b>meera</b>'],
  ['<p onclick="x()">a<script>x()</script><b>b</b></p>', '<p>a<b>b</b></p>'],
  ['@[<img src=x onerror=x()>](4)<iframe src="https://a.in"></iframe>', '@<b></b>'],
  ['mail from Ravi <ravi@example.com> came', 'mail from Ravi &lt;ravi@example.com&gt; came'],
  ['GSTR2B<GSTR3B by 500\nask <Ravi>', 'GSTR2B&lt;GSTR3B by 500<br>ask &lt;Ravi&gt;'],
  ['GSTR2B &lt;b&gt;<br>5 < 6 <b and c> d', 'GSTR2B &lt;b&gt;<br>5 &lt; 6 &lt;b and c&gt; d'],
  ['<a href="javascript:x()">a</a>', '<a>a</a>'],
])('shows %s harmless and formatted', (comment, html) => expect(bodyOf(comment)).toBe(html));

it('is quick with a text full of brackets', () => {
  const start = performance.now();
  // Opening brackets that never close are the costly case for a search that starts again at each
  // one; the time limit catches that.
  bodyOf('['.repeat(50_000));
  expect(performance.now() - start).toBeLessThan(1000);
});

it('opens a link beside the application', () => {
  // Replaces the real call, so the test can read its arguments without opening a window.
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  show('<a href="https://gst.gov.in/">portal</a>');
  screen.getByText('portal').click();
  expect(open).toHaveBeenCalledWith('https://gst.gov.in/', '_blank', 'noopener,noreferrer');
});

it('plays only what is marked as a voice note', () => {
  expect(show('https://files.in/a.wav', 'audio').querySelector('source')?.src).toBe('https://files.in/a.wav');
  // The same address with the default type is shown as text, so the type decides and not the file
  // ending.
  expect(show('https://files.in/a.wav').querySelector('audio')).toBeNull();
});
