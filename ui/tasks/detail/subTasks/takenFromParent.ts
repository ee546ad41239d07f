import type { Task } from '@/core/types/task';

/** What a sub-task takes over from its parent; its title is always its own. */
export const takenFromParent = (parent: Task): Task => ({
  title: '',
  parentTaskId: parent.id,
  clientId: parent.clientId,
  projectId: parent.projectId,
  startDate: parent.startDate,
  targetDate: parent.targetDate,
  taskAssignees: parent.taskAssignees?.map(({ id: _id, ...row }) => row),
  taskReviewers: parent.taskReviewers?.map(({ id: _id, ...row }) => row),
});
