/*
 * Shows one comment as a header with author and time above its body. The content type picks the
 * body: for audio the comment field holds the address of the recording and feeds a player,
 * otherwise its mentions are made bold and the result goes through FormattedText. Being memoised,
 * an entry is skipped when its list renders again with the same comment object.
 */
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { localDateTimeFormat } from '@/core/format/dates';
import { FormattedText } from '@/core/text/FormattedText';
import type { TaskComment } from '@/core/types/taskComment';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { boldMentions } from './commentMarkup';
import { VoicePlayer } from './VoicePlayer';
import './CommentItem.css';

/** One comment: who wrote it, when, and its text or recording. */
export const CommentItem = memo(function CommentItem({ comment }: { comment: TaskComment }) {
  const { t } = useTranslation();
  // An empty creation date leaves out the whole date line, so nothing tries to format it.
  return (
    <article className="comment-item">
      <header className="comment-item-header">
        <UserHeadShot name={comment.commentedBy} />
        <span className="comment-item-author">{comment.commentedBy}</span>
        {comment.createdDate && (
          <span className="comment-item-date">
            {t('common.commentLine')} {localDateTimeFormat(comment.createdDate)}
          </span>
        )}
      </header>
      {comment.contentType === 'audio' ? (
        <VoicePlayer id={`comment-audio-${comment.id}`}>
          <source src={comment.comment} type="audio/mpeg" />
          Your browser does not support the audio element.
        </VoicePlayer>
      ) : (
        <FormattedText html={boldMentions(comment.comment)} />
      )}
    </article>
  );
});
