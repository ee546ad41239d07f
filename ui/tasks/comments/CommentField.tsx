/*
 * Offers the comment's text in a rich or a plain editor, both working on the same stored text. The
 * rich editor takes that text directly; the plain one shows it through typedComment, and what is
 * typed goes back through commentOfTyped. Switching editors therefore needs no conversion of its
 * own.
 */
import { useCallback, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { RichEditor } from '@/core/richText/RichEditor';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { addMentionedId, commentOfTyped, typedComment } from './commentMarkup';
import { CommentRTE } from './CommentRTE';
import type { NewComment } from './useNewComment';

/** Where a comment is typed. */
export function CommentField({ comment }: { comment: NewComment }) {
  const { t } = useTranslation();
  const { text, isRich, changeText, setMentioned } = comment;
  const { users } = useTaskLookups();
  // Stays the same array until the users change, which keeps the mention callback and the memoised
  // plain field from being renewed at each keystroke.
  const people = useMemo(() => users.map(({ id, userName }) => ({ id, display: userName })), [users]);
  // Updates from the latest ids, so mentions picked in quick succession add up.
  const mention = useCallback(
    (id: number) => setMentioned((ids) => addMentionedId(ids, id, people)),
    [people, setMentioned],
  );
  const type = (event: { target: { value: string } }) =>
    changeText({ target: { value: commentOfTyped(event.target.value, text) } });
  return isRich ? (
    <RichEditor label={t('spoken.comment')} content={text} onChange={changeText} />
  ) : (
    <CommentRTE value={typedComment(text)} handleChange={type} users={people} selectUser={mention} />
  );
}
