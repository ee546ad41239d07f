import { mapOfUser } from '@/core/session/mapOfUser';

interface CommentDraft {
  text: string;
  isRich: boolean;
  mentioned: number[];
  /** Uploaded voice notes whose comments were refused. */
  waitingNotes: string[];
}

/** Of whoever is signed in; a comment that is being saved keeps hold of its author's. */
export const drafts = mapOfUser<number, CommentDraft>('comments', (one, other) => ({
  text: [one.text, other.text].filter(Boolean).join(one.isRich || other.isRich ? '<br>' : '\n'),
  isRich: one.isRich || other.isRich,
  mentioned: [...new Set([...one.mentioned, ...other.mentioned])],
  waitingNotes: [...one.waitingNotes, ...other.waitingNotes],
}));

const empty: CommentDraft = { text: '', isRich: false, mentioned: [], waitingNotes: [] };

/** What was begun on this task and not saved, so that a look at another tab costs no words. */
export const readDraft = (taskId: number | undefined): CommentDraft =>
  (taskId !== undefined && drafts().get(taskId)) || empty;

export function keepDraft(taskId: number | undefined, draft: CommentDraft, mine = drafts()): void {
  if (taskId === undefined) return;
  if (draft.text || draft.waitingNotes.length > 0) mine.set(taskId, draft);
  else mine.delete(taskId);
}

/** For a voice note that was refused: the task may have been left by then. */
export function keepNote(taskId: number, url: string, mine: Map<number, CommentDraft>): void {
  const draft = mine.get(taskId) ?? empty;
  mine.set(taskId, { ...draft, waitingNotes: [...draft.waitingNotes, url] });
}

const recordings = mapOfUser<number, Blob>();

/** What was spoken on this task and not uploaded; sound is too long to outlast the window. */
export const readRecording = (taskId: number | undefined): Blob | undefined =>
  taskId === undefined ? undefined : recordings().get(taskId);

export function keepRecording(taskId: number | undefined, sound: Blob | undefined): void {
  if (taskId === undefined) return;
  if (sound) recordings().set(taskId, sound);
  else recordings().delete(taskId);
}
