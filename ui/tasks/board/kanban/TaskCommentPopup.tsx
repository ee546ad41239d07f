import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { getTaskComments, saveTaskComment } from '@/tasks/comments/taskCommentService';
import { writtenNow } from '@/tasks/comments/writtenNow';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useAskBeforeClose } from '@/core/records/useAskBeforeClose';
import { draftsOf, useStartedDraft } from '@/core/records/useDraft';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { replySucceeded } from '@/core/api/replyBodies';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { CheckBox } from '@/core/controls/fields/CheckBox';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { AudioComment } from '@/tasks/comments/AudioComment';
import { CommentField } from '@/tasks/comments/CommentField';
import { CommentItem } from '@/tasks/comments/CommentItem';
import { isBlankComment, writtenSince } from '@/tasks/comments/commentMarkup';
import './TaskCommentPopup.css';

interface TypedComment {
  text: string;
  isRich: boolean;
  mentioned: number[];
}
const begunComments = draftsOf<TypedComment>('boardComments');

interface Props {
  taskId?: number;
  closeModal: () => void;
}

/** Reads and writes the comments of a task without opening it. */
export function TaskCommentPopup({ taskId, closeModal }: Props) {
  const { t } = useTranslation();
  const comments = useLatestRead(taskId, async () => (await getTaskComments(taskId!))?.data);
  const draft = useStartedDraft(begunComments, `task ${taskId}`, () => ({
    text: '',
    isRich: true,
    mentioned: [],
  }));
  const { value, type: setValues } = draft;
  const { text, isRich, mentioned } = value;
  const [isSpoken, setSpoken] = useState(false);
  /** Recordings that are uploaded but whose comments were refused go out with the next press. */
  const [waitingNotes, setWaitingNotes] = useState<readonly string[]>([]);
  const { busy, run } = useOneAtATime();
  const close = useAskBeforeClose(!isBlankComment(text) || isSpoken || waitingNotes.length > 0, () => {
    draft.discard();
    closeModal();
  });

  const changeText = useCallback(
    ({ target }: { target: { value: string } }) => setValues((old) => ({ ...old, text: target.value })),
    [setValues],
  );
  const setMentioned = useCallback(
    (update: (ids: number[]) => number[]) =>
      setValues((old) => ({ ...old, mentioned: update(old.mentioned) })),
    [setValues],
  );

  const { reload } = comments;
  const saveNote = useCallback(
    async (url: string) => {
      if (!taskId) return;
      const reply = await saveTaskComment({ ...writtenNow(taskId, url), contentType: 'audio' }, url);
      const isSaved = replySucceeded(reply);
      setWaitingNotes((notes) => [...notes.filter((note) => note !== url), ...(isSaved ? [] : [url])]);
      if (!isSaved) return showErrorToast(t('taskComment.saveErrorToast'));
      showSuccessToast(t('taskComment.voiceNoteSuccessToast'));
      await reload();
    },
    [taskId, reload, t],
  );

  const save = async () => {
    for (const note of waitingNotes) await saveNote(note);
    if (isBlankComment(text)) {
      if (waitingNotes.length === 0) showErrorToast(t('taskComment.pleaseEnterErrorToast'));
      return;
    }
    if (!taskId) return showErrorToast(t('taskComment.taskErrorToast'));
    const add = (typed: TypedComment, requestId: string) =>
      saveTaskComment(
        { ...writtenNow(taskId, typed.text), mentionedUserIds: typed.mentioned, contentType: 'text' },
        requestId,
      );
    const reply = await draft.save({ add }, replySucceeded);
    if (!replySucceeded(reply))
      return showErrorMessages(reply?.data?.errorMessage, t('taskComment.addErrorToast'));
    showSuccessToast(t('taskComment.addSuccessToast'));
    draft.become(`task ${taskId}`, (now) => ({
      ...now,
      text: writtenSince(text, now.text),
      mentioned: now.mentioned === mentioned ? [] : now.mentioned,
    }));
    await reload();
  };

  return (
    <ModalPopupV2 title={t('common.comments')} hideOk onCancelClick={close}>
      <div className="comment-popup">
        <p className="form-label">{t('buttons.addNewComment')}</p>
        <CommentField text={text} onChange={changeText} isRich={isRich} setMentioned={setMentioned} />
        <AudioComment taskId={taskId} onAudioUploaded={saveNote} onSpoken={setSpoken} />
        {waitingNotes.length > 0 && <p className="note-waiting">{t('records.noteNotSaved')}</p>}
        <div className="comment-popup-actions">
          <CheckBox
            id="rtf"
            label={isRich ? t('common.useNormalEditorWithMentions') : t('common.richTextEditor')}
            checked={isRich}
            onChange={() => setValues((old) => ({ ...old, isRich: !isRich }))}
          />
          <button
            type="button"
            className="button button-primary"
            disabled={busy}
            aria-busy={busy}
            onClick={() => void run(save)}
          >
            {busy ? <LoadingSpinner variant="inline" /> : t('buttons.addComment')}
          </button>
        </div>
        {comments.loading && !comments.data && <LoadingSpinner variant="inline" />}
        {comments.failed && <ReadFailed retry={() => void reload()} />}
        {comments.data?.map((comment) => (
          <CommentItem key={comment.id} comment={comment} />
        ))}
      </div>
    </ModalPopupV2>
  );
}
