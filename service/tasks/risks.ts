/*
 * Lists, adds and removes the risks noted on a task. Each request first gets hold of the task
 * through the call, and only then touches the risk rows. Rows store the id of the author, and both
 * the list and the answer to an addition replace it with a name.
 */
import { sees, everybody } from '../access/access';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { done, notFound } from '../http/reply';
import { del, get, post, type Route } from '../http/router';
import { num, text } from '../http/values';
import { fullNameOf } from '../shared/fullNameOf';
import { logActivity } from '../shared/logActivity';
import { TaskReader } from '../shared/TaskReader';

function risks(call: Call) {
  const reader = new TaskReader(call);
  return call.tables.risks
    .of(call.task(call.id()).id)
    .map((row) => ({ ...row, createdBy: reader.nameOf(row.createdBy) }));
}

function addRisk(call: Call) {
  const { body, tables, user } = call;
  // Adding asks for the task through `taskToAddTo`, unlike reading and removing, which use
  // `call.task`.
  const task = call.taskToAddTo(num(body.taskId));
  const row = tables.risks.add({
    taskId: task.id,
    risk: text(body.risk),
    impact: text(body.impact),
    createdBy: user.id,
    createdDate: new Date().toISOString(),
  });
  logActivity(call, task.id, 'Risk added');
  // The stored row has a user id here; the answer carries the name instead, so that it has the
  // same shape as an entry of the list.
  return done({ ...row, createdBy: fullNameOf(user) });
}

function removeRisk(call: Call) {
  const risk = call.tables.risks.get(call.id()) ?? notFound();
  // The result isn't needed, only the check: the route knows just the id of the risk, and whether
  // the caller can reach it depends on its task.
  call.task(risk.taskId);
  deleteRecord(call, 'risks', risk.id);
  return done();
}

export const riskRoutes: Route[] = [
  get('tasks/{id}/risk', sees('TaskRisk', everybody), risks),
  post('tasks/risk', sees('TaskRisk', everybody), addRisk),
  del('tasks/risk/{id}', sees('TaskRisk', everybody), removeRisk),
];
