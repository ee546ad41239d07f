/*
 * Answers the requests that read, create, change and delete a single task. Full saves and the
 * small changes sent by lists both end in one shared routine, which checks the status, stores the
 * fields, records a move and tells reviewers and assignees. Whom it tells depends on comparing the
 * task before and after the write. The task row is read again once it is written, so the code
 * relies on the table changing that same object.
 */
import { either, everybody, isAdmitted, may } from '../../access/access';
import { addFee } from '../../billing/door';
import { deleteRecord } from '../../deletions/deleteRecord';
import type { Call } from '../../http/call';
import { done, forbidden, refuse, refuseOlder } from '../../http/reply';
import { del, get, patch, post, put, type Route } from '../../http/router';
import { num, text } from '../../http/values';
import { logActivity } from '../../shared/logActivity';
import { allColleagues, allReviewers, CATEGORY, notify, tellAssignees } from '../../shared/notify';
import { DONE, PENDING_REVIEW, TaskReader } from '../../shared/TaskReader';
import type { TaskRow } from '../records';
import { createTaskAsUser, teamReviewers } from './newTask';
import { openTasks } from './readTasks';
import { scheduleReminders } from './scheduleReminders';
import { checkChange, checkPeople } from './taskChecks';
import { checkStatusChange, mergeValues, readValues } from './taskConstraints';
import { readTaskFields } from './taskFields';

const now = () => new Date().toISOString();

const isInReview = ({ tables }: Call, task: TaskRow) =>
  tables.statuses.get(task.status)?.masterId === PENDING_REVIEW;

/**
 * A reviewerId of 0 stands for all reviewers: [7, 0] becomes 7 followed by everyone whom
 * allReviewers returns.
 */
const reviewersOf = (call: Call, { taskReviewers }: TaskRow) =>
  taskReviewers.flatMap(({ reviewerId }) => reviewerId || allReviewers(call));

function tellOfStatus(call: Call, task: TaskRow, userIds: readonly number[]) {
  notify(call, userIds, {
    title: `${call.tables.statuses.get(task.status)?.name}: ${task.title}`,
    actionLink: `/task/${task.id}`,
    category: CATEGORY.review,
  });
}

/** Puts a task into another status, with its history; the caller has checked that it may. */
function moveTo(call: Call, task: TaskRow, status: number) {
  const { tables, user } = call;
  const [from, to] = [tables.statuses.get(task.status), tables.statuses.get(status)];
  // The history is written before the update, since task.status is the old status only until then.
  tables.histories.add({
    taskId: task.id,
    fromStatusId: task.status,
    toStatusId: status,
    changedById: user.id,
    changedDate: now(),
  });
  logActivity(call, task.id, `Status changed from ${from?.name ?? '-'} to ${to?.name ?? '-'}`);
  // Moving from one done status to another keeps the first completion date. Leaving done clears
  // it, so a task completed again gets a new one.
  tables.tasks.update(task.id, {
    status,
    completedDate: to?.masterId === DONE ? (task.completedDate ?? now()) : null,
  });
}

function change(call: Call, task: TaskRow, fields: Partial<TaskRow>) {
  const { body, tables } = call;
  // A missing status, or 0, means that the task stays where it is.
  const status = num(body.status) || task.status;
  const constraintValues = mergeValues(task.constraintValues, readValues(body.constraintValues));
  checkStatusChange(call, task, status, constraintValues);
  // People and review state are taken before the update; afterwards the task holds the new ones,
  // and nobody would count as added.
  const known = task.taskAssignees.map((a) => a.assigneeId);
  const [reviewers, wasInReview] = [reviewersOf(call, task), isInReview(call, task)];
  tables.tasks.update(task.id, { ...fields, constraintValues, updatedDate: now() });
  const isMoved = status !== task.status;
  if (isMoved) moveTo(call, task, status);
  // Nobody would know of a review that nobody is asked for.
  if (isMoved && isInReview(call, task) && !task.taskReviewers.length)
    tables.tasks.update(task.id, { taskReviewers: teamReviewers(call, task) });
  // Who is asked for a review may have been chosen with the status, or after it.
  const asked = reviewersOf(call, task);
  // After a move everybody asked is told, otherwise only those added: with reviewers [3] before
  // and [3, 5] now, only 5 hears of it. A later save of the title thus asks nobody again.
  if (isInReview(call, task))
    tellOfStatus(call, task, isMoved ? asked : asked.filter((id) => !reviewers.includes(id)));
  // Those whose work it is go on from there.
  else if (wasInReview)
    tellOfStatus(call, task, [...asked, ...known.flatMap((id) => id || allColleagues(call))]);
  tellAssignees(call, [task], '', [known]);
  return done({ id: task.id });
}

function update(call: Call) {
  const { body } = call;
  const task = call.task(num(body.id));
  refuseOlder(body.updatedDate, task.updatedDate);
  if ('title' in body && !text(body.title).trim()) refuse('Task title is required.');
  // The whole task is sent: a date that it lacks was emptied.
  const fields = { startDate: null, targetDate: null, ...readTaskFields(call, body, task) };
  checkChange(call, task, fields);
  // The stored task is passed as well, so that people who already had it for the same client are
  // not checked again.
  checkPeople(call, { ...task, ...fields }, task);
  if (fields.parentTaskId === task.id) refuse('A task can not be its own sub-task.');
  const answer = change(call, task, fields);
  logActivity(call, task.id, 'Task updated');
  // Comes after the change because it reads the ticks, title and target date from the stored task.
  scheduleReminders(call, task);
  return answer;
}

function patchTask(call: Call) {
  const { body } = call;
  const task = call.task(num(body.id));
  // Lists send status and priority together, though only one of them was changed.
  refuseOlder(body.updatedDate, task.updatedDate);
  // Priority 0 or none leaves the stored one alone, so whoever sends only a status does not clear
  // it.
  const priorityId = num(body.priorityId);
  return change(call, task, priorityId ? { priorityId } : {});
}

function create(call: Call) {
  const task = createTaskAsUser(call, call.body);
  tellAssignees(call, [task]);
  // A task created straight into review never passes through change, so its reviewers are told
  // here.
  if (isInReview(call, task)) tellOfStatus(call, task, reviewersOf(call, task));
  const advance = num(call.body.advanceAmount);
  // As it is recorded among the payments: money received before the fee is fixed.
  if (advance) addFee(call, task, { paidAmount: advance, type: 'Advance', description: task.title });
  return done(new TaskReader(call).task(task));
}

const deleteAny = may('Task', 'Delete', { Supervisor: 'SupervisorCanDeleteTask' });
const deleteSubTasks = may('SubTask', 'Delete', everybody);

function remove(call: Call) {
  const task = call.task(call.queryId());
  // The route admits holders of either right. The right to delete sub-tasks counts only for a task
  // with a parent, so whoever has just that one is refused where parentTaskId is null.
  if (!isAdmitted(call, deleteAny) && !(task.parentTaskId && isAdmitted(call, deleteSubTasks))) forbidden();
  deleteRecord(call, 'tasks', task.id);
  return done();
}

export const taskRoutes: Route[] = [
  get('tasks/{id}', openTasks, (call) => new TaskReader(call).task(call.task(call.id()))),
  post('tasks', may('Task', 'Create', everybody), create),
  // A role that creates tasks goes on with the one it has created.
  put('tasks', may('Task', ['Create', 'Edit'], everybody), update),
  patch('tasks', may('Task', 'Edit', everybody), patchTask),
  del('tasks', either(deleteAny, deleteSubTasks), remove),
];
