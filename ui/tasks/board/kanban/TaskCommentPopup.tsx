/*
 * Shows the comments of one task in a popup, with a field, a recorder and a button for adding
 * another. The text, the editor mode and the waiting voice notes live in useNewComment, which the
 * field and the recorder share. Saving by either way is given comments.reload, so that the list
 * can be read again.
 */
import { useTranslation } from 'react-i18next';
import { getTaskComments } from '@/tasks/comments/taskCommentService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { CheckBox } from '@/core/controls/fields/CheckBox';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { AudioComment } from '@/tasks/comments/AudioComment';
import { CommentField } from '@/tasks/comments/CommentField';
import { CommentItem } from '@/tasks/comments/CommentItem';
import { useNewComment } from '@/tasks/comments/useNewComment';
import './TaskCommentPopup.css';

interface Props {
  taskId?: number;
  closeModal: () => void;
}

/** Reads and writes the comments of a task without opening it. */
export function TaskCommentPopup({ taskId, closeModal }: Props) {
  const { t } = useTranslation();
  // The read is tied to taskId; the comments are taken from the data of the answer, and an absent
  // answer gives undefined.
  const comments = useLatestRead(taskId, async () => (await getTaskComments(taskId!))?.data);
  const comment = useNewComment(taskId, { startsRich: true, say: (key) => t(key) });
  const { isRich, busy } = comment;
  // Cancelling goes through here and not straight to closeModal: mayClose is awaited first, and a
  // false answer leaves the popup open.
  const close = async () => {
    if (await comment.mayClose()) closeModal();
  };

  // The spinner for the list shows only while there are no comments yet, so a reload leaves the
  // old ones readable. The save button is disabled while busy, which keeps a second press from
  // sending the same comment again.
  return (
    <ModalPopupV2 title={t('common.comments')} hideOk onCancelClick={() => void close()}>
      <div className="comment-popup">
        <p className="form-label">{t('buttons.addNewComment')}</p>
        <CommentField comment={comment} />
        <AudioComment
          taskId={taskId}
          comment={comment}
          onAudioUploaded={(url) => comment.saveNote(url, comments.reload)}
        />
        {comment.hasWaitingNotes && <p className="note-waiting">{t('records.noteNotSaved')}</p>}
        <div className="comment-popup-actions">
          <CheckBox
            id="rtf"
            label={isRich ? t('common.useNormalEditorWithMentions') : t('common.richTextEditor')}
            checked={isRich}
            onChange={comment.toggleRich}
          />
          <button
            type="button"
            className="button button-primary"
            disabled={busy}
            aria-busy={busy}
            onClick={() => comment.save(comments.reload)}
          >
            {busy ? <LoadingSpinner variant="inline" /> : t('buttons.addComment')}
          </button>
        </div>
        {comments.loading && !comments.data && <LoadingSpinner variant="inline" />}
        {comments.failed && <ReadFailed retry={() => void comments.reload()} />}
        {comments.data?.map((one) => (
          <CommentItem key={one.id} comment={one} />
        ))}
      </div>
    </ModalPopupV2>
  );
}
