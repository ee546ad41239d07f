import { useCallback, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { quotedText } from '@/catalogue/quotedText';
import { saveTaskComment } from './taskCommentService';
import { writtenNow } from './writtenNow';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { CheckBox } from '@/core/controls/fields/CheckBox';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { logFailure } from '@/core/log/logFailure';
import { AudioComment } from './AudioComment';
import { CommentField } from './CommentField';
import { drafts, keepDraft, keepNote, keepRecording, readDraft, readRecording } from './commentDrafts';
import { isBlankComment, writtenSince } from './commentMarkup';
import './TaskCommentTabFooter.css';

interface Props {
  taskId?: number;
  /** Reads the list again. */
  fetchComments: () => void;
}

/** Where a comment is written or spoken. */
export function TaskCommentTabFooter({ taskId, fetchComments }: Props) {
  const { t } = useTranslation();
  const [draft] = useState(() => readDraft(taskId));
  const [text, setText] = useState(draft.text);
  const [isRich, setRich] = useState(draft.isRich);
  const [mentioned, setMentioned] = useState(draft.mentioned);
  /** Uploaded, but their comments were refused. */
  const [waitingNotes, setWaitingNotes] = useState(draft.waitingNotes);
  useEffect(
    () => keepDraft(taskId, { text, isRich, mentioned, waitingNotes }),
    [taskId, text, isRich, mentioned, waitingNotes],
  );

  const [begun] = useState(() => readRecording(taskId));
  const keepSound = useCallback((sound?: Blob) => keepRecording(taskId, sound), [taskId]);

  const newestText = useRef(text);
  const changeText = useCallback((event: { target: { value: string } }) => {
    newestText.current = event.target.value;
    setText(event.target.value);
  }, []);

  const saveNote = useCallback(
    async (url: string) => {
      if (!taskId) return;
      const mine = drafts();
      const reply = await saveTaskComment({ ...writtenNow(taskId, url), contentType: 'audio' }, url);
      if (!reply?.data?.success) {
        keepNote(taskId, url, mine);
        setWaitingNotes((notes) => [...notes, url]);
        showErrorToast(quotedText('Failed to save voice note.', 'taskComment.saveErrorToast'));
        return;
      }
      showSuccessToast(quotedText('Voice note added.', 'taskComment.voiceNoteSuccessToast'));
      fetchComments();
    },
    [taskId, fetchComments],
  );

  const sending = useRef<string>(undefined);
  const saveText = async () => {
    if (!taskId) return showErrorToast(quotedText('Task not specified.', 'taskComment.taskErrorToast'));
    // A second press before the answer.
    if (sending.current === text) return;
    sending.current = text;
    const mine = drafts();
    try {
      const reply = await saveTaskComment(
        {
          ...writtenNow(taskId, text),
          mentionedUserIds: mentioned,
          contentType: 'text',
        },
        crypto.randomUUID(),
      );
      if (!reply?.data?.success)
        return showErrorMessages(
          reply?.data?.errorMessage,
          quotedText('Failed to add comment.', 'taskComment.addErrorToast'),
        );
      showSuccessToast(quotedText('Comment added.', 'taskComment.addSuccessToast'));
      const next = writtenSince(text, newestText.current);
      // By hand as well: the tab may have been left while the request ran.
      const draft = mine.get(taskId);
      const others = draft?.mentioned === mentioned ? [] : (draft?.mentioned ?? []);
      if (draft) keepDraft(taskId, { ...draft, text: next, mentioned: others }, mine);
      changeText({ target: { value: next } });
      setMentioned((now) => (now === mentioned ? [] : now));
      fetchComments();
    } catch (error) {
      logFailure('Error saving comment:', error);
    } finally {
      // Another comment may be on its way by now.
      if (sending.current === text) sending.current = undefined;
    }
  };

  const save = async () => {
    // Taken off the list first, so that a second press doesn't send them again.
    setWaitingNotes([]);
    waitingNotes.forEach((url) => void saveNote(url));
    if (!isBlankComment(text)) await saveText();
    else if (waitingNotes.length === 0)
      showErrorToast(
        quotedText(
          'Please enter a comment or record a voice note before saving.',
          'taskComment.pleaseEnterErrorToast',
        ),
      );
  };

  return (
    <section className="new-comment">
      <h3 className="form-label">{t('common.newComment')}</h3>
      <CommentField text={text} onChange={changeText} isRich={isRich} setMentioned={setMentioned} />
      {waitingNotes.length > 0 && <p className="note-waiting">{t('records.noteNotSaved')}</p>}
      <div className="new-comment-actions">
        <CheckBox
          id="rtf"
          label={t(isRich ? 'common.useNormalEditorWithMentions' : 'common.richTextEditor')}
          checked={isRich}
          onChange={() => setRich(!isRich)}
        />
        <button type="button" className="button button-primary" onClick={() => void save()}>
          {t('common.saveComment')}
        </button>
      </div>
      <AudioComment taskId={taskId} onAudioUploaded={saveNote} begun={begun} onKeep={keepSound} />
    </section>
  );
}
