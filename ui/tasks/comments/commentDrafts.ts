import { mapOfUser } from '@/core/session/mapOfUser';

interface CommentDraft {
  text: string;
  isRich: boolean;
  mentioned: number[];
  /** Uploaded voice notes whose comments were refused. */
  waitingNotes: string[];
}

const drafts = mapOfUser<number, CommentDraft>('comments');

const empty: CommentDraft = { text: '', isRich: false, mentioned: [], waitingNotes: [] };

/** What was begun on this task and not saved, so that a look at another tab costs no words. */
export const readDraft = (taskId: number | undefined): CommentDraft =>
  (taskId !== undefined && drafts.get(taskId)) || empty;

export function keepDraft(taskId: number | undefined, draft: CommentDraft): void {
  if (taskId === undefined) return;
  if (draft.text || draft.waitingNotes.length > 0) drafts.set(taskId, draft);
  else drafts.delete(taskId);
}

const recordings = mapOfUser<number, Blob>();

/** What was spoken on this task and not uploaded; sound is too long to outlast the window. */
export const readRecording = (taskId: number | undefined): Blob | undefined =>
  taskId === undefined ? undefined : recordings.get(taskId);

export function keepRecording(taskId: number | undefined, sound: Blob | undefined): void {
  if (taskId === undefined) return;
  if (sound) recordings.set(taskId, sound);
  else recordings.delete(taskId);
}
