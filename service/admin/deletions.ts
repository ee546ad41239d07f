/*
 * Sets down as plain data, for each kind of record, which other records refuse its deletion, which
 * go with it and which merely lose their reference. Keys are paths of table and field, and small
 * functions narrow some of them by the row at hand. A user limited to clients, for instance,
 * stands in the way only if the client is the last on their list, and of a user's leave requests
 * only the pending ones are concerned. References that are left get null or 0, as listed beside
 * each path.
 */
import { LeaveStatus } from '@/core/types/leave';
import type { Deletions } from '../deletions/Deletion';
import { DONE } from '../shared/TaskReader';

/** What stands on each kind of record and what then becomes of its deletion. */
export const adminDeletions = {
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
    // A member stays one: what somebody who left has finished is still their team's work.
    keptFor: 'always',
    takes: ['notifications.userId', 'pushes.userId', 'views.userId', 'leaveRequests.userId'],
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

  // Nothing names these.
  assetRegister: {},
  contacts: {},
  credentials: {},
  grades: {},
  holidays: {},
  leaveRequests: {},
  members: {},
} satisfies Deletions;

/**
 * This merges into the interface of the other module, so that module needn't import this one to
 * know the names.
 */
declare module '../deletions/Deletion' {
  // The names are taken from the object above, whose exact keys "satisfies" preserves. A kind
  // added there becomes a valid name by itself, and this is why kinds with nothing to refuse or
  // take still need their empty entry.
  interface Deletables extends Record<keyof typeof adminDeletions, Deletion> {}
}
