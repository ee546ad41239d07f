/*
 * Declares, for each kind of record in this area, which fields elsewhere point to it and what a
 * deletion means for them. References are written as table and field, such as "comments.taskId".
 * Links of constraints hold tasks and projects in the same field, so the test on entityType is
 * needed: without it, deleting task 5 would also concern the links of project 5.
 */
import type { Deletions } from '../deletions/Deletion';

/** What stands on each kind of record and what then becomes of its deletion. */
export const tasksDeletions = {
  tasks: {
    takes: [
      'fees.taskId',
      'comments.taskId',
      'timesheets.taskId',
      'histories.taskId',
      'activities.taskId',
      'attachments.taskId',
      'checklist.taskId',
      'messages.taskId',
      'risks.taskId',
      'constraintLinks.entityId',
    ],
    leaves: { 'tasks.parentTaskId': null, 'onboardings.taskIds': null },
    onlyIf: { 'constraintLinks.entityId': ({ entityType }) => entityType === 1 },
  },
  attachments: { files: ['fileId'] },
  projects: {
    name: 'project',
    verb: ['belongs to', 'belong to'],
    refusedFor: { 'tasks.projectId': 'task', 'taskSchedules.projectId': 'schedule' },
    advice: 'Give them another one first.',
    takes: ['projectLines.projectId', 'constraintLinks.entityId'],
    leaves: { 'packages.projectId': 0 },
    refusedIf: { 'taskSchedules.projectId': ({ isActive }) => isActive },
    onlyIf: { 'constraintLinks.entityId': ({ entityType }) => entityType === 2 },
  },
  checklistTemplates: {
    name: 'template',
    verb: ['uses', 'use'],
    refusedFor: { 'taskSchedules.checklistTemplateId': 'schedule' },
    advice: 'Give them another one first.',
    refusedIf: { 'taskSchedules.checklistTemplateId': ({ isActive }) => isActive },
  },
  tags: { leaves: { 'tasks.tagIds': null } },
  constraints: { takes: ['constraintLinks.constraintId'] },
  packages: { takes: ['packageTasks.servicePackageId'] },
  packageTasks: { takes: ['packageTasks.parentServicePackageTaskId'] },

  // Nothing names these.
  activities: {},
  checklist: {},
  comments: {},
  constraintLinks: {},
  histories: {},
  messages: {},
  onboardings: {},
  projectLines: {},
  risks: {},
  timesheets: {},
} satisfies Deletions;

/**
 * Adds each key above to the interface that the other areas extend as well. "satisfies" checks the
 * shape but keeps the exact keys, which this depends on. A kind that nothing names still needs its
 * empty entry, or it would be missing from the interface.
 */
declare module '../deletions/Deletion' {
  interface Deletables extends Record<keyof typeof tasksDeletions, Deletion> {}
}
