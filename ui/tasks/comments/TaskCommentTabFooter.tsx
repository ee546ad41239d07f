/*
 * Lays out the form for a new comment: the text field, a notice about voice notes that still wait
 * to be stored, the switch of editors, the save button and the recorder. It holds no state of its
 * own. Text, flags and actions come from `comment`, and `fetchComments` goes into both ways of
 * saving so that they can read the list again.
 */
import { useTranslation } from 'react-i18next';
import { CheckBox } from '@/core/controls/fields/CheckBox';
import { AudioComment } from './AudioComment';
import { CommentField } from './CommentField';
import type { NewComment } from './useNewComment';
import './TaskCommentTabFooter.css';

interface Props {
  /**
   * Goes only to `AudioComment`. Both saves use the task that `comment` was made for, so the two
   * have to name the same task.
   */
  taskId?: number;
  comment: NewComment;
  /** Reads the list again. */
  fetchComments: () => unknown;
}

/** Where a comment is written or spoken. */
export function TaskCommentTabFooter({ taskId, comment, fetchComments }: Props) {
  const { t } = useTranslation();
  return (
    <section className="new-comment">
      <h3 className="form-label">{t('common.newComment')}</h3>
      <CommentField comment={comment} />
      {comment.hasWaitingNotes && <p className="note-waiting">{t('records.noteNotSaved')}</p>}
      <div className="new-comment-actions">
        <CheckBox
          id="rtf"
          label={t(comment.isRich ? 'common.useNormalEditorWithMentions' : 'common.richTextEditor')}
          checked={comment.isRich}
          onChange={comment.toggleRich}
        />
        <button
          type="button"
          className="button button-primary"
          aria-busy={comment.busy}
          onClick={() => comment.save(fetchComments)}
        >
          {t('common.saveComment')}
        </button>
      </div>
      <AudioComment
        taskId={taskId}
        comment={comment}
        onAudioUploaded={(url) => comment.saveNote(url, fetchComments)}
      />
    </section>
  );
}
