import type { CompanyUser } from '@/core/types/companyUser';
import type {
  ServicePackage,
  ServicePackageClient,
  ServicePackageClientTask,
} from '@/core/types/servicePackage';
import { subTasksOf, topTasks } from '../taskTree';

/** A task to be made. Extra ones have no other mark that tells them apart. */
export interface PlannedTask extends ServicePackageClientTask {
  key: number;
}

export interface Onboarding extends Omit<ServicePackageClient, 'servicePackageClientTasks'> {
  tasks: PlannedTask[];
}

/** Client, people and dates are still to be chosen. */
export function beginOnboarding({ id, projectId, servicePackageTasks = [] }: ServicePackage): Onboarding {
  const tasks = topTasks(servicePackageTasks)
    .flatMap((task) => [task, ...subTasksOf(servicePackageTasks, task.id)])
    .map((task, key): PlannedTask => ({
      key,
      title: task.title,
      description: task.description,
      estimatedMinutes: Number(task.estimatedMinutes) || 0,
      servicePackageTaskId: task.id ?? 0,
      parentServicePackageTaskId: task.parentServicePackageTaskId,
    }));
  return { servicePackageId: id, projectId, tasks };
}

type Role = 'assignee' | 'reviewer';

/** Whoever is chosen for a role, as a task names them. */
export const roleOf = (role: Role, user: CompanyUser | undefined): Partial<PlannedTask> =>
  role === 'assignee'
    ? { assigneeId: user?.id, assigneeName: user?.userName }
    : { reviewerId: user?.id, reviewerName: user?.userName };

/** The default for a role, which every task takes over. */
export const withDefault = (onboarding: Onboarding, role: Role, user: CompanyUser): Onboarding => ({
  ...onboarding,
  [role === 'assignee' ? 'defaultAssigneeId' : 'defaultReviewerId']: user.id,
  tasks: onboarding.tasks.map((task) => ({ ...task, ...roleOf(role, user) })),
});

export const withTask = (onboarding: Onboarding, key: number, change: Partial<PlannedTask>): Onboarding => ({
  ...onboarding,
  tasks: onboarding.tasks.map((task) => (task.key === key ? { ...task, ...change } : task)),
});

/** A task takes its sub-tasks with it: they would be made without showing in the list. */
export const withoutTask = (onboarding: Onboarding, { key, ...gone }: PlannedTask): Onboarding => ({
  ...onboarding,
  tasks: onboarding.tasks.filter(
    (task) =>
      task.key !== key &&
      (!gone.servicePackageTaskId ||
        Boolean(gone.parentServicePackageTaskId) ||
        task.parentServicePackageTaskId !== gone.servicePackageTaskId),
  ),
});

export const withExtraTask = (
  onboarding: Onboarding,
  extra: Partial<PlannedTask>,
  users: readonly CompanyUser[],
): Onboarding => {
  const { defaultAssigneeId, defaultReviewerId, tasks } = onboarding;
  // "All Users" has the id 0.
  const find = (id: number | undefined) => users.find((user) => user.id === id);
  const task: PlannedTask = {
    ...extra,
    servicePackageTaskId: 0,
    key: Math.max(-1, ...tasks.map(({ key }) => key)) + 1,
    ...roleOf('assignee', find(defaultAssigneeId)),
    ...roleOf('reviewer', find(defaultReviewerId)),
  };
  return { ...onboarding, tasks: [...tasks, task] };
};

/** As it is sent, each task in the status that it starts in. */
export const asRequest = (
  { tasks, ...onboarding }: Onboarding,
  status: number | undefined,
): ServicePackageClient => ({
  ...onboarding,
  servicePackageClientTasks: tasks.map(({ key: _, ...task }) => ({ ...task, status })),
});
