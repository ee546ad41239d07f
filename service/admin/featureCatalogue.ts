/*
 * Lists every feature that a role can be allowed and numbers its four permissions, then translates
 * between the three ways to write rights down: short strings of verb initials, permission ids and
 * entries of codes. The short form becomes ids first and entries from those, so the entries come
 * out in the order of the catalogue however the rights were written. A feature can also be traced
 * to the page that holds it as a tab.
 */
import type { FeatureCode } from '@/core/tables/features';
import type { PermissionEntry } from '@/core/types/permissionEntry';

/**
 * The order counts: it sets the last digit of each permission id, and View must stay first because
 * pagePermissionOf takes the first. The initials must stay distinct, as rights are written with
 * them.
 */
const VERBS = ['View', 'Create', 'Edit', 'Delete'];

/** What a role can be allowed, with its group. The ids follow the order: add at the end only. */
const FEATURES: Record<FeatureCode, [group: string, name: string]> = {
  Task: ['Tasks', 'Tasks'],
  TaskCalendar: ['Tasks', 'Task Calendar'],
  TaskComment: ['Tasks', 'Comments'],
  TaskChecklist: ['Tasks', 'Checklist'],
  TaskTimesheet: ['Tasks', 'Timesheet'],
  TaskDocuments: ['Tasks', 'Documents'],
  SubTask: ['Tasks', 'Sub Tasks'],
  TaskPayments: ['Tasks', 'Fees, Payments and Billing'],
  TaskActivities: ['Tasks', 'Activities'],
  TaskMessages: ['Tasks', 'Client Messages'],
  TaskRisk: ['Tasks', 'Risk Assessment'],
  Project: ['Planning', 'Projects'],
  TaskScheduler: ['Planning', 'Task Schedulers'],
  ServicePackage: ['Planning', 'Service Packages'],
  ChecklistTemplate: ['Planning', 'Checklist Templates'],
  Client: ['Clients', 'Clients'],
  ClientGroup: ['Clients', 'Client Groups'],
  ClientCredentials: ['Clients', 'Credentials'],
  ClientContacts: ['Clients', 'Contacts'],
  ClientDashboard: ['Clients', 'Client Dashboard'],
  Leads: ['Sales', 'Leads'],
  LeadsBoard: ['Sales', 'Leads Board'],
  LeadCalls: ['Sales', 'Lead Calls'],
  LeadCallsManager: ['Sales', 'Lead Calls of the Team'],
  Invoice: ['Finance', 'Invoices'],
  InvoiceSettings: ['Finance', 'Invoice Settings'],
  LeaveCalendar: ['Leave', 'Leave Calendar'],
  LeaveSettings: ['Leave', 'Leave Settings'],
  Dashboard: ['Reports', 'Dashboard'],
  Insights: ['Reports', 'Insights'],
  Reports: ['Reports', 'Reports'],
  Timesheet: ['Reports', 'Timesheet Report'],
  CostAnalysis: ['Reports', 'Cost Analysis'],
  TaskStatusSummary: ['Reports', 'Task Status Summary'],
  TaskDues: ['Reports', 'Task Dues'],
  TeamEfficiencyReport: ['Reports', 'Team Efficiency'],
  UserActivity: ['Reports', 'User Activity'],
  ClientWorkSummary: ['Reports', 'Client Work Summary'],
  Settings: ['Administration', 'Settings'],
  Company: ['Administration', 'Company'],
  User: ['Administration', 'Users and Roles'],
  Teams: ['Administration', 'Teams'],
  EmployeeGrades: ['Administration', 'Employee Grades'],
  TaskStatus: ['Administration', 'Task Status'],
  CRMStatus: ['Administration', 'CRM Status'],
  Features: ['Administration', 'Feature Flags'],
  Asset: ['Administration', 'Assets'],
  AssetRegister: ['Administration', 'Asset Register'],
  Issue: ['Administration', 'Reported Issues'],
};

/** The pages whose tabs are features of their own: without a right to the page the menu leads to none of them. */
const TABS: Partial<Record<FeatureCode, string>> = {
  Task: 'TaskCalendar TaskTimesheet TaskPayments',
  Reports:
    'Timesheet CostAnalysis TaskStatusSummary TaskDues TeamEfficiencyReport UserActivity ClientWorkSummary',
  LeadsBoard: 'Leads',
  LeadCalls: 'LeadCallsManager',
  Asset: 'AssetRegister',
  Settings:
    'Company User Client ClientGroup Teams EmployeeGrades TaskStatus CRMStatus Features InvoiceSettings',
};

/**
 * Task, at index 0, has the permissions 1 to 4, TaskCalendar 11 to 14 and TaskChecklist 31 to 34.
 * The steps of ten leave room for more verbs without moving the ids of other features.
 */
export const featureCatalogue = Object.entries(FEATURES).map(([code, [featureGroup, name]], i) => ({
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

/**
 * The ids follow the catalogue and not the entries; repeated codes count once and unknown ones
 * drop out.
 */
export const permissionIdsOf = (entries: readonly PermissionEntry[]): number[] => {
  const codes = new Set(entries.flatMap((entry) => entry.permissionCodes));
  return featureCatalogue.flatMap(({ permissions }) =>
    permissions.filter(({ code }) => codes.has(code)).map(({ id }) => id),
  );
};

/**
 * The way back from ids to codes. Features without a single permission are left out, and ids that
 * the catalogue doesn't have are ignored.
 */
export const entriesOf = (permissionIds: ReadonlySet<number>): PermissionEntry[] =>
  featureCatalogue
    .map(({ code: featureCode, permissions }) => ({
      featureCode,
      permissionCodes: permissions.filter(({ id }) => permissionIds.has(id)).map(({ code }) => code),
    }))
    .filter(({ permissionCodes }) => permissionCodes.length > 0);

/** Initials of the verbs, and the codes of the features that they are for. */
export type Rights = readonly [verbs: string, features: string];

/**
 * The rights "VE" for "TaskChecklist ClientCredentials" give the ids 31, 33, 171 and 173, and so
 * the View and Edit codes of both. Rights that overlap add up without repeats, because the ids are
 * gathered in a set.
 */
export const entriesFor = (rights: readonly Rights[]): PermissionEntry[] =>
  entriesOf(
    new Set(
      featureCatalogue.flatMap(({ code, permissions }) =>
        permissions.flatMap(({ id, permissionName: [initial = ''] }) =>
          rights.some(([verbs, features]) => verbs.includes(initial) && features.split(' ').includes(code))
            ? id
            : [],
        ),
      ),
    ),
  );

/** The permission to view the page on which the feature is a tab. */
export function pagePermissionOf(code: string): number | undefined {
  // Splitting compares whole codes. A plain text search for Timesheet would stop at TaskTimesheet
  // under Task, while this finds Reports, whose View permission is 301.
  const page = Object.entries(TABS).find(([, tabs]) => tabs.split(' ').includes(code))?.[0];
  // A feature that is no tab has no page, and the result is undefined.
  return featureCatalogue.find((feature) => feature.code === page)?.permissions[0]?.id;
}
