import { LeaveStatus } from '@/core/types/leave';
import { DONE } from '../tasks/TaskReader';
import type { Kind, OnlyIf, Place } from './places';

type Noun = string | [one: string, many: string];

export interface Deletion {
  /** What the refusal calls the record. */
  name?: string;
  /** What it calls the record when another one is deleted, whose user may not see it. */
  nameAlong?: (row: Record<string, unknown>) => string;
  /** Says how the others stand to it: "names" and "name" without more. */
  verb?: [one: string, many: string];
  /** While records name it there, it can't be deleted. */
  refusedFor?: Partial<Record<Place, Noun>>;
  refusedIf?: OnlyIf;
  advice?: string;
  /** Deleted with it, as far as their own rules let them. */
  takes?: Place[];
  /** These go on without it; the value is what the field then holds. */
  leaves?: Partial<Record<Place, 0 | null>>;
  /** While records name it there, it is only put out of sight, and they go on showing it. */
  keptFor?: Place[] | 'always';
  onlyIf?: OnlyIf;
  /** Fields with the ids of stored files. */
  files?: string[];
}

/** What stands on each kind of record and what then becomes of its deletion. Other kinds are never deleted. */
export const deletions = {
  clients: {
    name: 'client',
    refusedFor: {
      'tasks.clientId': 'task',
      'invoices.clientId': 'invoice',
      'assets.clientId': 'asset',
      'assetRegister.clientId': ['register entry', 'register entries'],
      // Without their last client they would see all.
      'users.userClients.clientId': ['user limited to it', 'users limited to it'],
    },
    refusedIf: { 'users.userClients.clientId': ({ userClients }) => userClients?.length === 1 },
    advice: 'Deactivate it instead.',
    takes: ['credentials.clientId', 'contacts.clientId', 'onboardings.clientId'],
    leaves: {
      'clientGroups.clientIds': null,
      'users.userClients.clientId': null,
      'taskSchedules.clients.clientId': null,
      'leads.clientId': null,
    },
  },
  clientGroups: { leaves: { 'taskSchedules.clientGroupId': 0 } },
  users: {
    keptFor: 'always',
    takes: [
      'members.userId',
      'callEntries.userId',
      'notifications.userId',
      'pushes.userId',
      'views.userId',
      'leaveRequests.userId',
    ],
    leaves: {
      'tasks.taskAssignees.assigneeId': null,
      'tasks.taskReviewers.reviewerId': null,
      'taskSchedules.defaultAssigneeId': 0,
      'taskSchedules.assignees.assigneeId': null,
      'taskSchedules.defaultReviewerId': 0,
      'taskSchedules.reviewers.reviewerId': null,
      'teams.leadUserId': null,
      'teams.teamReviewers.userId': null,
      'employeeSettings.leadUserId': null,
      'leads.ownerUserId': null,
    },
    onlyIf: {
      'views.userId': ({ isShared }) => !isShared,
      'leaveRequests.userId': ({ status }) => status === LeaveStatus.Pending,
      // What is done keeps who did it.
      'tasks.taskAssignees.assigneeId': ({ status }, { statuses }) => statuses.get(status)?.masterId !== DONE,
      'tasks.taskReviewers.reviewerId': ({ status }, { statuses }) => statuses.get(status)?.masterId !== DONE,
    },
  },
  roles: {
    name: 'role',
    verb: ['has', 'have'],
    refusedFor: { 'users.roleId': 'user' },
    advice: 'Give them another one first.',
  },
  crmStatuses: {
    name: 'status',
    verb: ['has', 'have'],
    refusedFor: { 'leads.statusId': 'lead' },
    advice: 'Give the leads another one first.',
    leaves: { 'leadActivities.leadStatusId': null },
  },
  leaveTypes: {
    name: 'type',
    verb: ['has', 'have'],
    refusedFor: { 'leaveRequests.leaveTypeId': 'leave request' },
  },
  assets: {
    name: 'asset',
    refusedFor: { 'assetRegister.assetId': ['register entry', 'register entries'] },
    advice: 'Delete the entries first.',
  },

  invoices: { takes: ['fees.invoiceId'] },
  fees: {
    name: 'fee',
    nameAlong: ({ taskId }) => `the fee of task ${String(taskId)}`,
    verb: ['is recorded for', 'are recorded for'],
    refusedFor: { 'payments.taskFeeId': 'receipt' },
    advice: "Delete the receipts in the task's Payments tab first.",
  },
  bankAccounts: { keptFor: ['invoices.bankAccountId'] },
  billingEntities: {
    keptFor: ['invoices.invoiceSettingsId'],
    takes: ['bankAccounts.invoiceSettingsId'],
    files: ['logoId', 'signatureId'],
  },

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

  leads: { takes: ['leadActivities.leadId', 'callStates.id', 'callEntries.leadId'] },
  leadTags: { leaves: { 'leads.tagIds': null } },

  // Nothing names these.
  activities: {},
  activityEvents: {},
  assetRegister: {},
  attendance: {},
  callEntries: {},
  callStates: {},
  checklist: {},
  comments: {},
  constraintLinks: {},
  contacts: {},
  credentials: {},
  grades: {},
  histories: {},
  holidays: {},
  leadActivities: {},
  leaveRequests: {},
  members: {},
  messages: {},
  notifications: {},
  onboardings: {},
  payments: {},
  projectLines: {},
  pushes: {},
  risks: {},
  timesheets: {},
  views: {},
} satisfies { [K in Kind]?: Deletion };
