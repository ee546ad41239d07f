import { memo, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { Mention, MentionsInput } from 'react-mentions-ts';
import type { MentionEntry } from './commentMarkup';
import './CommentRTE.css';

interface Props {
  /** The text with mention markup. */
  value: string;
  /** The event's target value is the new text with its markup. */
  handleChange: (event: { target: { value: string } }) => void;
  users: readonly MentionEntry[];
  /** Called with the id of every person picked. */
  selectUser: (id: number) => void;
}

const suggestionClasses = {
  suggestions: 'comment-rte-suggestions',
  suggestionsList: 'comment-rte-list',
  suggestionItem: 'comment-rte-entry',
  input: 'comment-rte-input form-control',
  highlighter: 'comment-rte-mirror',
};

/** The plain comment field, in which "@" offers the people to mention. */
export const CommentRTE = memo(function CommentRTE({ value, handleChange, users, selectUser }: Props) {
  const { t } = useTranslation();
  const people = useMemo(() => users.map(({ id, display }) => ({ id, display })), [users]);
  return (
    <MentionsInput
      className="comment-rte"
      classNames={suggestionClasses}
      value={value}
      placeholder={t('buttons.mentionPeople')}
      aria-label={t('spoken.comment')}
      a11ySuggestionsListLabel="Suggested mentions"
      suggestionsPlacement="auto"
      spellCheck
      autoResize
      onMentionsChange={(change) => handleChange({ target: { value: change.value } })}
    >
      <Mention
        trigger="@"
        data={people}
        className="comment-rte-mention"
        onAdd={({ id }) => selectUser(Number(id))}
      />
    </MentionsInput>
  );
});
