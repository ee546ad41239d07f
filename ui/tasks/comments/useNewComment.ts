/*
 * Holds the new comment of one task as three drafts: the written text, the sound not yet uploaded,
 * and the addresses of uploaded notes that are not yet comments. `save` first stores the waiting
 * notes one after another, then the text, and then has the list read again. `saveNote` enters an
 * address among the waiting ones before it sends it and takes it out only on success, so a refused
 * note is tried again at the next `save`.
 */
import i18next from 'i18next';
import { useCallback } from 'react';
import { quotedText } from '@/catalogue/quotedText';
import type { TextKey } from '@/catalogue/textKey';
import { replySucceeded } from '@/core/api/replyBodies';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft } from '@/core/records/useDraft';
import type { MayClose } from '@/core/records/useAskBeforeBack';
import { getUserName } from '@/core/session/loginStore';
import { isBlankComment, writtenSince } from './commentMarkup';
import { saveTaskComment } from './taskCommentService';

interface WrittenComment {
  text: string;
  /** With formatting, or plain with mentions. */
  isRich: boolean;
  /**
   * Ids of the people to notify. `save` compares this list by identity, so an update has to make a
   * new array and not change the old one.
   */
  mentioned: number[];
}
/** Sound is too long to outlast the window. */
interface Spoken {
  isRecording?: boolean;
  sound?: Blob;
}
interface WaitingNotes {
  /** Uploaded, but not stored as comments. */
  addresses: string[];
}
const begunComments = draftsOf<WrittenComment>('taskComments', { keepsStart: true });
const recordings = draftsOf<Spoken>();
const uploadedNotes = draftsOf<WaitingNotes>('voiceNotes');
const silence = (): Spoken => ({});
const noNotes = (): WaitingNotes => ({ addresses: [] });

/** The task's page ends its English messages with a stop. */
const withStop = (key: TextKey) => quotedText(`${i18next.t(key)}.`, key);

const writtenNow = (taskId: number, comment: string) => ({
  taskId,
  comment,
  commentedBy: getUserName() ?? '',
  createdDate: new Date().toISOString(),
});

/** The comment that is written or spoken on a task. It stands as long as whoever holds it, whatever tab is shown. */
export function useNewComment(
  taskId: number | undefined,
  { startsRich = false, say = withStop as (key: TextKey) => string } = {},
) {
  // One name for all three drafts, such as "task 12" for task 12, so that they change together
  // when another task is shown.
  const source = `task ${taskId}`;
  const written = useStartedDraft(begunComments, source, () => ({
    text: '',
    isRich: startsRich,
    mentioned: [],
  }));
  const spoken = useStartedDraft(recordings, source, silence);
  const notes = useStartedDraft(uploadedNotes, source, noNotes);
  const { busy, run } = useOneAtATime();
  const { text, isRich } = written.value;
  const { type, fillIn } = written;
  const { type: speak } = spoken;

  // Runs under the address as its key, apart from the run without a key in which `save` calls it
  // for each waiting note.
  const saveNote = (address: string, reread: () => unknown) =>
    run(async () => {
      if (!taskId) return;
      const others = (old: WaitingNotes) => old.addresses.filter((one) => one !== address);
      // Noted before the request, so that a failure leaves it waiting. Taking the address out
      // first prevents duplicates at a retry: with "a" and "b" waiting, another try of "a" gives
      // "b", "a".
      notes.type((old) => ({ addresses: [...others(old), address] }));
      // Each upload has an address of its own, which names the note at every try.
      const reply = await saveTaskComment({ ...writtenNow(taskId, address), contentType: 'audio' }, address);
      if (!replySucceeded(reply))
        return showErrorMessages(reply?.data?.errorMessage, say('taskComment.saveErrorToast'));
      notes.type((old) => ({ addresses: others(old) }));
      showSuccessToast(say('taskComment.voiceNoteSuccessToast'));
      await reread();
    }, address);

  const save = async (reread: () => unknown) => {
    // The list as it stood at this render. `saveNote` changes the draft during the loop, but
    // through new arrays, so no address is skipped.
    const { addresses } = notes.value;
    for (const address of addresses) await saveNote(address, reread);
    // With no text, waiting notes alone are enough to have something to save. Only when there were
    // none either is the user asked to enter a comment.
    if (isBlankComment(text)) {
      if (addresses.length === 0) showErrorToast(say('taskComment.pleaseEnterErrorToast'));
      return;
    }
    if (!taskId) return showErrorToast(say('taskComment.taskErrorToast'));
    let sent = written.value;
    const add = (typed: WrittenComment, requestId: string) => {
      // Remembers exactly what went out, because the user can write on while the request runs and
      // the draft then differs from it.
      sent = typed;
      const comment = { ...writtenNow(taskId, typed.text), mentionedUserIds: typed.mentioned };
      return saveTaskComment({ ...comment, contentType: 'text' }, requestId);
    };
    const reply = await written.save({ add }, replySucceeded);
    // If "Done" was sent and the field now holds "Done" and "Next" on two lines, "Next" remains. A
    // text that no longer begins with "Done" stays whole. The mentions are emptied only if their
    // array is still the one that was sent.
    if (replySucceeded(reply)) {
      showSuccessToast(say('taskComment.addSuccessToast'));
      // What was written since is the next one.
      written.become(source, (now) => ({
        ...now,
        text: writtenSince(sent.text, now.text),
        mentioned: now.mentioned === sent.mentioned ? [] : now.mentioned,
      }));
    } else showErrorMessages(reply?.data?.errorMessage, say('taskComment.addErrorToast'));
    // Without an answer it may be there, too.
    await reread();
  };

  return {
    text,
    isRich,
    changeText: useCallback(
      ({ target }: { target: { value: string } }) => type((old) => ({ ...old, text: target.value })),
      [type],
    ),
    setMentioned: useCallback(
      (update: (ids: number[]) => number[]) =>
        fillIn((old) => ({ ...old, mentioned: update(old.mentioned) })),
      [fillIn],
    ),
    toggleRich: () => fillIn((old) => ({ ...old, isRich: !old.isRich })),
    sound: spoken.value.sound,
    // Replaces the whole value, so `isRecording` is dropped as soon as a sound is set or removed.
    setSound: (sound: Blob | undefined) => speak(() => ({ sound })),
    setRecording: useCallback((isRecording: boolean) => speak((old) => ({ ...old, isRecording })), [speak]),
    saveNote,
    hasWaitingNotes: notes.isChanged && !busy,
    busy,
    /** `reread` reads the list again. */
    save: (reread: () => unknown) => void run(() => save(reread)),
    // Asks the drafts of the text, the sound and the notes together, along with whatever the
    // caller adds.
    mayClose: (...beside: MayClose[]) => written.mayClose(spoken.mayClose, notes.mayClose, ...beside),
  };
}

export type NewComment = ReturnType<typeof useNewComment>;
