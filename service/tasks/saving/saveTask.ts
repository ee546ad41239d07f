import { localDateFormat } from '@/core/format/dates';
import { htmlOfPlainText } from '@/core/text/plainText';
import { openTasks } from './readTasks';
import { either, everybody, isAdmitted, may } from '../../access/access';
import type { TaskAssignee, TaskReviewer } from '@/core/types/task';
import { addFee } from '../../billing/door';
import { deleteRecord } from '../../deletions/deleteRecord';
import type { Actor, Call } from '../../http/call';
import { storedDay } from '../../http/days';
import { done, forbidden, refuse, refuseOlder, requireFields } from '../../http/reply';
import { del, get, patch, post, put, type Route } from '../../http/router';
import { flag, idOrNull, list, num, text } from '../../http/values';
import type { TaskRow } from '../records';
import { allColleagues, allReviewers, CATEGORY, notify, tellAssignees } from '../../shared/notify';
import { named } from '../../shared/named';
import { logActivity } from '../../shared/logActivity';
import { checkChange, checkPeople, hiddenFrom, targetDateFault } from './taskChecks';
import { checkStatusChange, linkConstraint, mergeValues, readValues } from './taskConstraints';
import { DONE, PENDING_REVIEW, TaskReader } from '../../shared/TaskReader';

const now = () => new Date().toISOString();

const people = (call: Actor, value: unknown) =>
  list(value).map((row, i) => ({
    id: num(row.id) || Date.now() + i,
    createdBy: num(row.createdBy) || call.user.id,
    createdDate: text(row.createdDate) || now(),
    row,
  }));

/** "All Users" has the id 0. */
const assignees = (call: Actor, value: unknown, before: TaskAssignee[] = []): TaskAssignee[] =>
  people(call, value).map(({ row, ...rest }) => ({
    ...rest,
    assigneeId: named(call, 'users', row.assigneeId, ...before.map((one) => one.assigneeId)) ?? 0,
  }));

const reviewers = (call: Actor, value: unknown, before: TaskReviewer[] = []): TaskReviewer[] =>
  people(call, value).map(({ row, ...rest }, i) => ({
    ...rest,
    reviewerId: named(call, 'users', row.reviewerId, ...before.map((one) => one.reviewerId)) ?? 0,
    heirarchyLevel: num(row.heirarchyLevel) || i + 1,
  }));

/** What forms don't send, or what other steps keep. */
type Kept =
  | 'id'
  | 'companyId'
  | 'status'
  | 'tagIds'
  | 'constraintValues'
  | 'advanceAmount'
  | 'completedDate'
  | 'createdBy'
  | 'createdDate'
  | 'updatedDate';
type Readers = { [K in Exclude<keyof TaskRow, Kept>]: (value: unknown) => TaskRow[K] };

/** The fields that a form sends, in the shape they are kept; those it leaves out stay out. */
function readTask(call: Actor, body: Record<string, unknown>, before?: TaskRow): Partial<TaskRow> {
  const readers: Readers = {
    title: (v) => text(v).trim(),
    description: text,
    // Others don't see it, so what they send would empty it.
    adminNote: (v) => (call.user.role === 'Admin' ? text(v) : (before?.adminNote ?? '')),
    priorityId: num,
    size: num,
    startDate: storedDay,
    targetDate: storedDay,
    estimatedMinutes: num,
    completedMinutes: num,
    remainingMinutes: num,
    clientId: (v) => named(call, 'clients', v, before?.clientId),
    projectId: (v) => named(call, 'projects', v, before?.projectId),
    parentTaskId: (v) => named(call, 'tasks', v, before?.parentTaskId),
    currentReviewLevel: num,
    isBillable: flag,
    invoiceStatusId: idOrNull,
    sendWhatsappReminders: flag,
    sendEmailReminders: flag,
    taskAssignees: (v) => assignees(call, v, before?.taskAssignees),
    taskReviewers: (v) => reviewers(call, v, before?.taskReviewers),
  };
  const known = Object.entries(readers).filter(([name]) => body[name] !== undefined);
  return Object.fromEntries(known.map(([name, read]) => [name, read(body[name])]));
}

function scheduleReminders(call: Actor, task: TaskRow) {
  const client = call.tables.clients.get(task.clientId ?? 0);
  if (!client || !(task.sendEmailReminders || task.sendWhatsappReminders)) return;
  if (task.sendEmailReminders && !client.email) refuse(`${client.name} has no e-mail address.`);
  if (task.sendWhatsappReminders && !client.mobile) refuse(`${client.name} has no mobile number.`);
  const due = task.targetDate ? `, due on ${localDateFormat(task.targetDate)}` : '';
  const words = `Dear ${client.contactPersonName || 'client'}, we are waiting for your papers for ${task.title}${due}.`;
  const about = {
    taskId: task.id,
    messageTitle: task.title,
    messageBody: `<p>${htmlOfPlainText(words)}</p>`,
    sendOn: now(),
    status: 1,
    attachmentUrls: [],
  };
  if (task.sendEmailReminders)
    call.tables.messages.add({ ...about, channel: 'email', sendTo: client.email! });
  if (task.sendWhatsappReminders)
    call.tables.messages.add({ ...about, channel: 'whatsapp', sendTo: client.mobile! });
  // Each is asked for with a tick of its own: one that stayed would write to the client with everybody's next save.
  call.tables.tasks.update(task.id, { sendEmailReminders: false, sendWhatsappReminders: false });
}

/** The "Default Reviewers" of a task's team, as far as they may see its client. */
function teamReviewers(call: Actor, { clientId = null, taskAssignees }: Partial<TaskRow>): TaskReviewer[] {
  const { tables, companyId } = call;
  const isFirst = ({ userId }: { userId: number }) => userId === taskAssignees?.[0]?.assigneeId;
  const team = tables.teams.of(companyId).find(({ id }) => tables.members.of(id).some(isFirst));
  const present = team?.teamReviewers?.filter(({ userId }) => !hiddenFrom(call, userId, [clientId])) ?? [];
  return reviewers(
    call,
    present.map(({ userId }) => ({ reviewerId: userId })),
  );
}

/** That of the client, where nobody has chosen one. */
function priorityFor({ tables, companyId }: Actor, { clientId }: Partial<TaskRow>): number {
  const priorities = tables.priorities.of(companyId);
  const wanted = tables.clients.get(clientId ?? 0)?.priority;
  return (priorities.find(({ name }) => name?.toLowerCase() === wanted) ?? priorities[0])?.id ?? 0;
}

/**
 * Stores a new task, whoever makes it, also a schedule. The caller tells the assignees: who makes many tasks at once
 * tells of all together.
 */
export function storeNewTask(call: Actor, body: Record<string, unknown>): TaskRow {
  const { tables, companyId, user } = call;
  requireFields(body, { title: 'Task title' });
  const status = tables.statuses.get(num(body.status));
  const read = readTask(call, body);
  const { estimatedMinutes = num(tables.projects.get(read.projectId ?? 0)?.defaultEstimate) } = read;
  const task = tables.tasks.add({
    title: '',
    description: '',
    adminNote: '',
    size: 3,
    startDate: null,
    targetDate: null,
    estimatedMinutes,
    completedMinutes: 0,
    remainingMinutes: estimatedMinutes,
    clientId: null,
    projectId: null,
    parentTaskId: null,
    currentReviewLevel: 1,
    isBillable: false,
    invoiceStatusId: 1,
    taskAssignees: [],
    ...read,
    priorityId: read.priorityId || priorityFor(call, read),
    taskReviewers: read.taskReviewers?.length ? read.taskReviewers : teamReviewers(call, read),
    companyId,
    status: status?.companyId === companyId ? status.id : (tables.statuses.of(companyId)[0]?.id ?? 0),
    tagIds: list(body.tags).map((tag) => named(call, 'tags', tag.id) ?? 0),
    constraintValues: [],
    completedDate: status?.masterId === DONE ? now() : null,
    createdBy: user.id,
    createdDate: now(),
    updatedDate: now(),
  });
  for (const link of tables.constraintLinks.of(task.projectId ?? 0))
    if (link.entityType === 2) linkConstraint(call, task.id, link.constraintId);
  logActivity(call, task.id, 'Task created');
  scheduleReminders(call, task);
  return task;
}

const isInReview = ({ tables }: Call, task: TaskRow) =>
  tables.statuses.get(task.status)?.masterId === PENDING_REVIEW;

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
  tables.histories.add({
    taskId: task.id,
    fromStatusId: task.status,
    toStatusId: status,
    changedById: user.id,
    changedDate: now(),
  });
  logActivity(call, task.id, `Status changed from ${from?.name ?? '-'} to ${to?.name ?? '-'}`);
  tables.tasks.update(task.id, {
    status,
    completedDate: to?.masterId === DONE ? (task.completedDate ?? now()) : null,
  });
}

function change(call: Call, task: TaskRow, fields: Partial<TaskRow>) {
  const { body, tables } = call;
  const status = num(body.status) || task.status;
  const constraintValues = mergeValues(task.constraintValues, readValues(body.constraintValues));
  checkStatusChange(call, task, status, constraintValues);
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
  const fields = { startDate: null, targetDate: null, ...readTask(call, body, task) };
  checkChange(call, task, fields);
  checkPeople(call, { ...task, ...fields }, task);
  if (fields.parentTaskId === task.id) refuse('A task can not be its own sub-task.');
  const answer = change(call, task, fields);
  logActivity(call, task.id, 'Task updated');
  scheduleReminders(call, task);
  return answer;
}

function patchTask(call: Call) {
  const { body } = call;
  const task = call.task(num(body.id));
  // Lists send status and priority together, though only one of them was changed.
  refuseOlder(body.updatedDate, task.updatedDate);
  const priorityId = num(body.priorityId);
  return change(call, task, priorityId ? { priorityId } : {});
}

/** Holds a new task to what is asked of users, on whichever screen; the caller tells the assignees. */
export function createTaskAsUser(call: Call, body: Record<string, unknown>): TaskRow {
  // Screens say it themselves, sheets and packages don't; the fee of a sub-task stands on its parent.
  const isBillable = call.isOn('BillableByDefault') && !num(body.parentTaskId);
  const task = storeNewTask(call, { isBillable, ...body });
  const fault = targetDateFault(call, task.targetDate);
  if (fault) refuse(fault);
  checkPeople(call, task);
  // Whoever creates a task in a later status has taken it there from the first one.
  const first = call.tables.statuses.of(call.companyId)[0];
  const values = readValues(body.constraintValues);
  if (first) checkStatusChange(call, { ...task, status: first.id }, task.status, values);
  return task;
}

function create(call: Call) {
  const task = createTaskAsUser(call, call.body);
  tellAssignees(call, [task]);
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
