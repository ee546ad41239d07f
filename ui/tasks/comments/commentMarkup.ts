/** A person whom a comment can mention; `display` is the login name. */
export interface MentionEntry {
  id: number;
  display: string;
}

// A "[" ends the search, so that a text full of them costs no more than any other.
const MENTION = /\[([^[]+?)\]\(\d+\)/g;
const TAG = /<[^>]*>/g;

/** The comment's markup with each mentioned name in bold after its "@"; still to be sanitised. */
export const boldMentions = (comment: string | null | undefined): string =>
  (comment ?? '').replace(MENTION, '<b>$1</b>');

/** Whether a text holds nothing but blanks and tags, as an empty paragraph of the editor does. */
export const isBlankComment = (text: string): boolean => text.replace(TAG, '').trim() === '';

/** The ids to notify after one more pick; "All Users" (0) stands for everybody on the list. */
export const addMentionedId = (
  ids: readonly number[],
  picked: number,
  entries: readonly MentionEntry[],
): number[] => (picked === 0 ? entries.map(({ id }) => id) : [...ids, picked]);
