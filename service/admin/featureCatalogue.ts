import type { PermissionEntry } from '@/core/types/permissionEntry';

const VERBS = ['View', 'Create', 'Edit', 'Delete'];

/** What a role can be allowed, by group. The ids follow the order: add at the end only. */
const FEATURES: [group: string, code: string, name: string][] = [
  ['Tasks', 'Task', 'Tasks'],
  ['Tasks', 'TaskCalendar', 'Task Calendar'],
  ['Tasks', 'TaskComment', 'Comments'],
  ['Tasks', 'TaskChecklist', 'Checklist'],
  ['Tasks', 'TaskTimesheet', 'Timesheet'],
  ['Tasks', 'TaskDocuments', 'Documents'],
  ['Tasks', 'SubTask', 'Sub Tasks'],
  ['Tasks', 'TaskPayments', 'Fees and Payments'],
  ['Tasks', 'TaskActivities', 'Activities'],
  ['Tasks', 'TaskMessages', 'Client Messages'],
  ['Tasks', 'TaskRisk', 'Risk Assessment'],
  ['Planning', 'Project', 'Projects'],
  ['Planning', 'TaskScheduler', 'Task Schedulers'],
  ['Planning', 'ServicePackage', 'Service Packages'],
  ['Planning', 'ChecklistTemplate', 'Checklist Templates'],
  ['Clients', 'Client', 'Clients'],
  ['Clients', 'ClientGroup', 'Client Groups'],
  ['Clients', 'ClientCredentials', 'Credentials'],
  ['Clients', 'ClientContacts', 'Contacts'],
  ['Clients', 'ClientDashboard', 'Client Dashboard'],
  ['Sales', 'Leads', 'Leads'],
  ['Sales', 'LeadsBoard', 'Leads Board'],
  ['Sales', 'LeadCalls', 'Lead Calls'],
  ['Sales', 'LeadCallsManager', 'Lead Calls of the Team'],
  ['Finance', 'Invoice', 'Invoices'],
  ['Finance', 'InvoiceSettings', 'Invoice Settings'],
  ['Leave', 'LeaveCalendar', 'Leave Calendar'],
  ['Leave', 'LeaveSettings', 'Leave Settings'],
  ['Reports', 'Dashboard', 'Dashboard'],
  ['Reports', 'Insights', 'Insights'],
  ['Reports', 'Reports', 'Reports'],
  ['Reports', 'Timesheet', 'Timesheet Report'],
  ['Reports', 'CostAnalysis', 'Cost Analysis'],
  ['Reports', 'TaskStatusSummary', 'Task Status Summary'],
  ['Reports', 'TaskDues', 'Task Dues'],
  ['Reports', 'TeamEfficiencyReport', 'Team Efficiency'],
  ['Reports', 'UserActivity', 'User Activity'],
  ['Reports', 'ClientWorkSummary', 'Client Work Summary'],
  ['Administration', 'Settings', 'Settings'],
  ['Administration', 'Company', 'Company'],
  ['Administration', 'User', 'Users and Roles'],
  ['Administration', 'Teams', 'Teams'],
  ['Administration', 'EmployeeGrades', 'Employee Grades'],
  ['Administration', 'TaskStatus', 'Task Status'],
  ['Administration', 'CRMStatus', 'CRM Status'],
  ['Administration', 'Features', 'Feature Flags'],
  ['Administration', 'Asset', 'Assets'],
  ['Administration', 'AssetRegister', 'Asset Register'],
  ['Administration', 'Issue', 'Reported Issues'],
];

export const featureCatalogue = FEATURES.map(([featureGroup, code, name], i) => ({
  id: i + 1,
  code,
  name,
  featureGroup,
  permissions: VERBS.map((verb, v) => ({
    id: i * 10 + v + 1,
    permissionName: verb,
    code: `${code}_${verb}`,
  })),
}));

export const permissionIdsOf = (entries: readonly PermissionEntry[]): number[] => {
  const codes = new Set(entries.flatMap((entry) => entry.permissionCodes));
  return featureCatalogue.flatMap(({ permissions }) =>
    permissions.filter(({ code }) => codes.has(code)).map(({ id }) => id),
  );
};

export const entriesOf = (permissionIds: ReadonlySet<number>): PermissionEntry[] =>
  featureCatalogue
    .map(({ code: featureCode, permissions }) => ({
      featureCode,
      permissionCodes: permissions.filter(({ id }) => permissionIds.has(id)).map(({ code }) => code),
    }))
    .filter(({ permissionCodes }) => permissionCodes.length > 0);
