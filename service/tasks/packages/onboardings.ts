/*
 * Starts a service package for a client: it makes real tasks from the ones sent and remembers them
 * as one onboarding. That row holds only the ids of the tasks. Progress and status are therefore
 * worked out from the tasks each time they are listed, and follow later changes without being
 * saved again.
 */
import { sees, everybody, may, leadersOr } from '../../access/access';
import type { OnboardedClient, OnboardedTask } from '@/core/types/servicePackage';
import type { Call } from '../../http/call';
import { storedDay } from '../../http/days';
import { done, refuse } from '../../http/reply';
import { get, post, type Route } from '../../http/router';
import { list, num } from '../../http/values';
import { mustName } from '../../shared/named';
import { tellAssignees } from '../../shared/notify';
import { createTaskAsUser } from '../saving/newTask';
import { TaskReader } from '../../shared/TaskReader';
import type { OnboardingRow } from '../records';

/**
 * Ids without a task are dropped, so the lists and counts concern only tasks that still exist.
 */
const tasksOf = ({ tables }: Call, { taskIds }: OnboardingRow) =>
  taskIds.map((id) => tables.tasks.get(id)).filter((task) => !!task);

/** Makes the tasks, each under the one whose place it had in the package. */
function onboard(call: Call) {
  const { body, tables, companyId } = call;
  // The package gives the title and the project to fall back on; the tasks themselves come from
  // the body.
  const { id, title, projectId } = call.own(tables.packages, num(body.servicePackageId));
  const client = call.client(mustName(call, 'clients', body.clientId));
  const [startDate, targetDate] = [storedDay(body.startDate), storedDay(body.targetDate)];
  // Checked before any task is made. The same day for both is fine, and with one date missing
  // there is nothing to compare.
  if (startDate && targetDate && targetDate < startDate)
    refuse('The target date lies before the start date.');
  const wanted = list(body.servicePackageClientTasks);
  const isSub = (task: Record<string, unknown>) => num(task.parentServicePackageTaskId) > 0;
  // From a task's place in the package to the id of the task made for it.
  const made = new Map<number, number>();
  // Those without a parent are made first, since a subtask needs the id of a task that exists. If
  // the one at place 5 becomes task 201, a subtask with parent 5 gets 201, even when it was sent
  // first. A parent that wasn't sent gives undefined.
  const tasks = [...wanted.filter((task) => !isSub(task)), ...wanted.filter(isSub)].map((task) => {
    const created = createTaskAsUser(call, {
      title: task.title,
      description: task.description,
      estimatedMinutes: num(task.estimatedMinutes),
      startDate,
      targetDate,
      clientId: client.id,
      projectId: num(body.projectId) || projectId,
      parentTaskId: made.get(num(task.parentServicePackageTaskId)),
      status: task.status,
      // "All Users" has the id 0.
      taskAssignees: task.assigneeId == null ? [] : [{ assigneeId: task.assigneeId }],
      taskReviewers: task.reviewerId == null ? [] : [{ reviewerId: task.reviewerId }],
    });
    // A task sent without a place is made all the same, but none can stand under it.
    const place = num(task.servicePackageTaskId);
    if (place) made.set(place, created.id);
    return created;
  });
  tellAssignees(call, tasks, title);
  // In the order of making, so subtasks come after all the others, and listTasks shows them that
  // way.
  const taskIds = tasks.map((task) => task.id);
  const onboarding = { companyId, title: title ?? '', clientId: client.id, startDate, targetDate, taskIds };
  return done({ id: tables.onboardings.add(onboarding).id, servicePackageId: id });
}

function listClients(call: Call): OnboardedClient[] {
  const reader = new TaskReader(call);
  return call.tables.onboardings
    .of(call.companyId)
    .filter(({ clientId }) => call.maySeeClient(clientId))
    .map((onboarding) => {
      // Both counts use this list: of three ids with one task deleted and one done, the client
      // shows 1 of 2.
      const tasks = tasksOf(call, onboarding);
      const { id, title, clientId, startDate, targetDate } = onboarding;
      return {
        id,
        title,
        clientName: call.tables.clients.get(clientId)?.name ?? '',
        startDate,
        targetDate,
        taskCount: tasks.length,
        taskCompletedCount: tasks.filter((task) => reader.isDone(task)).length,
      };
    });
}

function listTasks(call: Call): OnboardedTask[] {
  const { tables } = call;
  const reader = new TaskReader(call);
  return tasksOf(call, call.own(tables.onboardings, call.id())).map((task) => {
    // A status that isn't found leaves taskStatus undefined, and one without a colour gets an
    // empty text.
    const status = tables.statuses.get(task.status);
    return {
      id: task.id,
      title: task.title,
      targetDate: task.targetDate,
      taskStatus: status && { name: status.name, colorCode: status.colorCode ?? '' },
      taskAssignees: task.taskAssignees.map(({ assigneeId }) => ({
        assigneeName: reader.nameOf(assigneeId),
      })),
    };
  });
}

export const onboardingRoutes: Route[] = [
  get('servicePackages/clients', sees('ServicePackage', everybody), listClients),
  get('servicePackages/clients/{id}/tasks', sees('ServicePackage', everybody), listTasks),
  post(
    'servicePackages/clients',
    may('ServicePackage', 'Create', leadersOr('ServicePackageForAll')),
    onboard,
  ),
];
