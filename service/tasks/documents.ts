/*
 * Stores the files attached to tasks and hands out their addresses. A document is a row that
 * points to a stored file. The list of a task leaves the address out; it comes only with a single
 * document. Adding and removing are both noted in the task's activity.
 */
import { sees, everybody, may, either } from '../access/access';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { done, notFound } from '../http/reply';
import { del, get, post, type Route } from '../http/router';
import { logActivity } from '../shared/logActivity';

/**
 * Finds a document by id among those of all tasks, and so also asks the call for its task. Reading
 * and removing both start here.
 */
function find(call: Call) {
  const document =
    call.tables.attachments.get(call.id()) ?? notFound('This document does not exist any more.');
  call.task(document.taskId);
  return document;
}

async function add(call: Call) {
  const task = call.taskToAddTo(call.queryId('taskId'));
  const { fileName, bytes } = call.file;
  // The row is added only once the file is stored, so a failed upload leaves no document. Size is
  // in megabytes with two decimals: 1,572,864 bytes give 150 and then 1.5, while a file of 10
  // bytes counts as 0.01 instead of 0.
  const document = call.tables.attachments.add({
    taskId: task.id,
    fileId: await call.store(call.file),
    fileName,
    size: Math.max(0.01, Math.round(bytes.length / 10_485.76) / 100),
    createdDate: new Date().toISOString(),
  });
  logActivity(call, task.id, `Document "${fileName}" added`);
  return done({ id: document.id });
}

async function remove(call: Call) {
  // Kept in hand, as the activity needs the task and the file name after the row is gone.
  const document = find(call);
  deleteRecord(call, 'attachments', document.id);
  logActivity(call, document.taskId, `Document "${document.fileName}" deleted`);
  return done();
}

export const documentRoutes: Route[] = [
  get('tasks/{id}/taskAttachments', sees('TaskDocuments', everybody), (call) =>
    call.tables.attachments
      .of(call.task(call.id()).id)
      .map(({ id, fileName, size, createdDate }) => ({ id, fileName, size, createdDate })),
  ),
  post(
    'taskAttachment',
    either(
      sees(['TaskDocuments', 'TaskMessages', 'TaskStatus'], everybody),
      may('Task', ['Create', 'Edit'], everybody),
    ),
    add,
  ),
  get('taskAttachment/{id}', sees(['TaskDocuments', 'TaskMessages', 'TaskStatus'], everybody), (call) => {
    const { id, fileId, fileName } = find(call);
    return done({ id, fileName, fileUrl: call.fileUrl(fileId, fileName) });
  }),
  del('taskAttachment/{id}', sees(['TaskDocuments', 'TaskMessages'], everybody), remove),
];
