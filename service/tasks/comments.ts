/*
 * Lists and adds the comments of a task, written or spoken. Adding one also leaves a line in the
 * task's activity and notifies whoever was mentioned. A voice note takes two requests: the upload
 * stores the recording and answers with its address, and no comment exists until one is posted.
 */
import { sees, everybody } from '../access/access';
import type { Call } from '../http/call';
import { done, requireFields } from '../http/reply';
import { get, post, type Route } from '../http/router';
import { num, text } from '../http/values';
import { fullNameOf } from '../shared/fullNameOf';
import { allColleagues, CATEGORY, notify } from '../shared/notify';
import { logActivity } from '../shared/logActivity';

/** The newest stands first, right below the field for another one. */
function comments(call: Call) {
  const task = call.task(call.id());
  return call.tables.comments
    .of(task.id)
    .reverse()
    .map((row) => ({ ...row, comment: call.lengthen(row.comment) }));
}

/**
 * The text is shortened when stored and lengthened again when listed, so the two calls must stay a
 * pair.
 */
function addComment(call: Call) {
  const { body, tables, user } = call;
  requireFields(body, { comment: 'Comment', taskId: 'Task' });
  const task = call.taskToAddTo(num(body.taskId));
  // Any other content type, or none, is kept as text.
  const isAudio = body.contentType === 'audio';
  const row = tables.comments.add({
    taskId: task.id,
    comment: call.shorten(text(body.comment)),
    commentedBy: user.userName,
    createdDate: new Date().toISOString(),
    contentType: isAudio ? 'audio' : 'text',
  });
  logActivity(call, task.id, isAudio ? 'Voice note added' : 'Comment added');
  const mentioned = (Array.isArray(body.mentionedUserIds) ? body.mentionedUserIds : []).map(num);
  // The id 0 stands for everybody: [0, 5] notifies all colleagues, [5] only that one.
  notify(call, mentioned.includes(0) ? allColleagues(call) : mentioned, {
    title: `${fullNameOf(user)} mentioned you: ${task.title}`,
    actionLink: `/task/${task.id}`,
    category: CATEGORY.comment,
  });
  return done({ id: row.id });
}

async function addRecording(call: Call) {
  // Called only for its refusal, and before the file is stored, so that a recording for a deleted
  // task leaves nothing behind.
  call.taskToAddTo(call.queryId('taskId'));
  // Recorders name the file ".wav" whatever they made; the part's own type says what it is.
  return { url: call.fileUrl(await call.store(call.file), call.file.fileName) };
}

export const commentRoutes: Route[] = [
  get('task/{id}/comments', sees('TaskComment', everybody), comments),
  post('taskComments', sees('TaskComment', everybody), addComment),
  post('taskComments/audio/upload', sees('TaskComment', everybody), addRecording),
];
