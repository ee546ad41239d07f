import { useCallback, useMemo } from 'react';
import { RichEditor } from '@/core/richText/RichEditor';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { addMentionedId, commentOfTyped, typedComment } from './commentMarkup';
import { CommentRTE } from './CommentRTE';

interface Props {
  /** As it is stored: with marks, and its signs written as in HTML. */
  text: string;
  onChange: (event: { target: { value: string } }) => void;
  /** With formatting, or plain with mentions. */
  isRich: boolean;
  setMentioned: (update: (ids: number[]) => number[]) => void;
}

/** Where a comment is typed. */
export function CommentField({ text, onChange, isRich, setMentioned }: Props) {
  const { users } = useTaskLookups();
  const people = useMemo(() => users.map(({ id, userName }) => ({ id, display: userName })), [users]);
  const mention = useCallback(
    (id: number) => setMentioned((ids) => addMentionedId(ids, id, people)),
    [people, setMentioned],
  );
  const type = (event: { target: { value: string } }) =>
    onChange({ target: { value: commentOfTyped(event.target.value, text) } });
  return isRich ? (
    <RichEditor content={text} onChange={onChange} />
  ) : (
    <CommentRTE value={typedComment(text)} handleChange={type} users={people} selectUser={mention} />
  );
}
