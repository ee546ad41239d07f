import { htmlOfPlainText, isFormatted, plainTextOf } from '@/core/text/plainText';
import { MARKS } from '@/core/text/sanitizeHtml';

/** A person whom a comment can mention; `display` is the login name. */
export interface MentionEntry {
  id: number;
  display: string;
}

// A "[" ends the search, so that a text full of them costs no more than any other.
const MENTION = /\[([^[]+?)\]\(\d+\)/g;

/** Each "<", with the whole mark where it begins one. */
const MARK = /<(?!!--)(\/?([a-z][a-z0-9]*)(?:\s+[\w:-]+\s*=\s*(?:"[^"<]*"|'[^'<]*'|[^\s"'<>]+))*\s*\/?>)?/gi;
const DROPPED = 'script style iframe object embed form input button svg math link meta base'.split(' ');
const known = new Set([...MARKS, ...DROPPED]);
const isKnown = (name: string): boolean => known.has(name.toLowerCase());

/** A "<" that begins no mark, as in "Ravi <ravi@example.com>", stands for itself. */
const keepTypedSigns = (comment: string): string =>
  comment.replace(MARK, (found: string, rest = '', name = '') => (isKnown(name) ? found : `&lt;${rest}`));

const withLines = (comment: string): string =>
  isFormatted(comment) ? comment : comment.replaceAll('\n', '<br>');

/** The comment's markup with each mentioned name in bold after its "@"; still to be sanitised. */
export const boldMentions = (comment: string | null | undefined): string =>
  withLines(keepTypedSigns(comment ?? '')).replace(MENTION, '<b>$1</b>');

/** A comment as the plain field shows it; what was formatted shows its marks. */
export const typedComment = (comment: string): string =>
  isFormatted(comment) ? comment : plainTextOf(comment);

/** What the plain field holds now, as a comment is stored. Text that was formatted `before` keeps its marks. */
export const commentOfTyped = (typed: string, before: string): string =>
  isFormatted(before) ? typed : htmlOfPlainText(typed);

/** Whether a text holds nothing but blanks and tags, as an empty paragraph of the editor does. */
export const isBlankComment = (text: string): boolean =>
  plainTextOf(text)
    .replace(MARK, (found: string, _rest, name = '') => (isKnown(name) ? '' : found))
    .trim() === '';

/** What was written on while `sent` was being saved: the next comment, which doesn't begin with the stored one. */
export const writtenSince = (sent: string, now: string): string =>
  now.startsWith(sent) ? now.slice(sent.length).replace(/^(\s|<br>)+/, '') : now;

/** The ids to notify after one more pick; "All Users" (0) stands for everybody on the list. */
export const addMentionedId = (
  ids: readonly number[],
  picked: number,
  entries: readonly MentionEntry[],
): number[] => (picked === 0 ? entries.map(({ id }) => id) : [...ids, picked]);
