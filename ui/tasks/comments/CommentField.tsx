import { useCallback, useMemo, type Dispatch, type SetStateAction } from 'react';
import { RichEditor } from '@/core/richText/RichEditor';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { addMentionedId } from './commentMarkup';
import { CommentRTE } from './CommentRTE';

interface Props {
  text: string;
  onChange: (event: { target: { value: string } }) => void;
  /** With formatting, or plain with mentions. */
  isRich: boolean;
  setMentioned: Dispatch<SetStateAction<number[]>>;
}

/** Where a comment is typed. */
export function CommentField({ text, onChange, isRich, setMentioned }: Props) {
  const { users } = useTaskLookups();
  const people = useMemo(() => users.map(({ id, userName }) => ({ id, display: userName })), [users]);
  const mention = useCallback(
    (id: number) => setMentioned((ids) => addMentionedId(ids, id, people)),
    [people, setMentioned],
  );
  return isRich ? (
    <RichEditor content={text} onChange={onChange} />
  ) : (
    <CommentRTE value={text} handleChange={onChange} users={people} selectUser={mention} />
  );
}
