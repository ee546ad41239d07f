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
