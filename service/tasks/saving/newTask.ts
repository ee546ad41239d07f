import type { TaskReviewer } from '@/core/types/task';
import type { Actor, Call } from '../../http/call';
import { refuse, requireFields } from '../../http/reply';
import { list, num } from '../../http/values';
import { logActivity } from '../../shared/logActivity';
import { named } from '../../shared/named';
import { DONE } from '../../shared/TaskReader';
import type { TaskRow } from '../records';
import { scheduleReminders } from './scheduleReminders';
import { checkPeople, hiddenFrom, targetDateFault } from './taskChecks';
import { checkStatusChange, linkConstraint, readValues } from './taskConstraints';
import { readReviewers, readTaskFields } from './taskFields';

/** The "Default Reviewers" of a task's team, as far as they may see its client. */
export function teamReviewers(
  call: Actor,
  { clientId = null, taskAssignees }: Partial<TaskRow>,
): TaskReviewer[] {
  const { tables, companyId } = call;
  const isFirst = ({ userId }: { userId: number }) => userId === taskAssignees?.[0]?.assigneeId;
  const team = tables.teams.of(companyId).find(({ id }) => tables.members.of(id).some(isFirst));
  const present = team?.teamReviewers?.filter(({ userId }) => !hiddenFrom(call, userId, [clientId])) ?? [];
  return readReviewers(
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
  const read = readTaskFields(call, body);
  const now = new Date().toISOString();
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
    clientId: null,
    projectId: null,
    parentTaskId: null,
    currentReviewLevel: 1,
    isBillable: false,
    invoiceStatusId: 1,
    taskAssignees: [],
    ...read,
    // The form sends what was left empty as 0.
    remainingMinutes: read.remainingMinutes || Math.max(0, estimatedMinutes - (read.completedMinutes ?? 0)),
    priorityId: read.priorityId || priorityFor(call, read),
    taskReviewers: read.taskReviewers?.length ? read.taskReviewers : teamReviewers(call, read),
    companyId,
    status: status?.companyId === companyId ? status.id : (tables.statuses.of(companyId)[0]?.id ?? 0),
    tagIds: list(body.tags).map((tag) => named(call, 'tags', tag.id) ?? 0),
    constraintValues: [],
    completedDate: status?.masterId === DONE ? now : null,
    createdBy: user.id,
    createdDate: now,
    updatedDate: now,
  });
  for (const link of tables.constraintLinks.of(task.projectId ?? 0))
    if (link.entityType === 2) linkConstraint(call, task.id, link.constraintId);
  logActivity(call, task.id, 'Task created');
  scheduleReminders(call, task);
  return task;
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
