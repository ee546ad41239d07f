import { isDeepStrictEqual } from 'node:util';
import type { FeatureFlagCode } from '@/core/tables/featureFlags';
import type { PermissionEntry } from '@/core/types/permissionEntry';
import type { Tables } from '../store/Database';
import type { CompanyRow } from '../store/rows';
import { entriesFor, featureCatalogue, type Rights } from './featureCatalogue';
import type { RoleRow } from './records';

/** Some are the rank's only while a flag of the firm is on. */
type RankRights = readonly [...Rights, flag?: FeatureFlagCode][];

const FOR_ALL: RankRights = [
  [
    'VCED',
    'TaskCalendar TaskComment TaskTimesheet TaskDocuments SubTask TaskActivities TaskMessages TaskRisk',
  ],
  ['VCED', 'LeaveCalendar LeadCalls'],
  ['VCE', 'Task'],
  ['VE', 'TaskChecklist ClientCredentials'],
  ['C', 'ClientCredentials', 'AllowUsersToEditClientCredentials'],
  ['V', 'Dashboard ClientDashboard Client ClientContacts TaskStatus Issue'],
  ['VCED', 'Leads LeadsBoard', 'LeadsToAll'],
  [
    'V',
    'Reports Timesheet TaskStatusSummary TaskDues TeamEfficiencyReport UserActivity CostAnalysis',
    'ShowReportToAllUsers',
  ],
];

/**
 * The roles that every firm can start with. Each allows what its rank allows until somebody changes it; these
 * permissions come nearest to that.
 */
const DEFAULT_ROLES: Record<string, { rank: string; rights: RankRights }> = {
  Admin: { rank: 'Admin', rights: [['VCED', featureCatalogue.map(({ code }) => code).join(' ')]] },
  Supervisor: {
    rank: 'Supervisor',
    rights: [
      ...FOR_ALL,
      ['VCE', 'Project ServicePackage Client'],
      ['VCED', 'ChecklistTemplate TaskScheduler Invoice LeadCallsManager'],
      ['C', 'ClientContacts'],
      ['D', 'Task', 'SupervisorCanDeleteTask'],
    ],
  },
  'Regular User': {
    rank: 'User',
    rights: [
      ...FOR_ALL,
      ['VCE', 'Project', 'ProjectForAll'],
      ['VCE', 'ServicePackage', 'ServicePackageForAll'],
      ['VCED', 'ChecklistTemplate', 'ChecklistTemplateForAll'],
      ['VCE', 'Client', 'AddClientForAll'],
    ],
  },
};

/** What "Create Default Roles" gave them before they followed the ranks. Unchanged it is nobody's choice. */
const FORMER_LISTS: Record<string, Rights> = {
  Supervisor: [
    'VCE',
    featureCatalogue
      .filter(({ code }) => !/^(Settings|Company|User|Features|InvoiceSettings)$/.test(code))
      .map(({ code }) => code)
      .join(' '),
  ],
  'Regular User': [
    'VCE',
    'Task TaskCalendar TaskComment TaskChecklist TaskTimesheet TaskDocuments SubTask TaskActivities TaskMessages TaskRisk ClientContacts LeaveCalendar Dashboard Issue',
  ],
};

/** What stands as the rank of those who have the role. */
export const rankOf = (roleName: string): string => DEFAULT_ROLES[roleName]?.rank ?? roleName;

/** As the role is shown. */
export const permissionsOf = ({ name, permissions }: RoleRow, flags: readonly string[]): PermissionEntry[] =>
  permissions ??
  entriesFor(
    (DEFAULT_ROLES[name]?.rights ?? []).flatMap(([verbs, features, flag]) =>
      !flag || flags.includes(flag) ? [[verbs, features] as const] : [],
    ),
  );

/** Adds those that the firm lacks, and gives their names. */
export function addDefaultRoles(tables: Tables, companyId: number): string[] {
  const known = new Set(tables.roles.of(companyId).map(({ name }) => name.toLowerCase()));
  const missing = Object.keys(DEFAULT_ROLES).filter((name) => !known.has(name.toLowerCase()));
  missing.forEach((name) => tables.roles.add({ companyId, name }));
  return missing;
}

/** Nobody is without a role in a firm that works by them: whoever has none gets that of the same rank. */
export function giveRoles(tables: Tables, { id: companyId, featureFlags }: CompanyRow) {
  const users = tables.users.of(companyId).filter(({ roleId }) => !roleId);
  if (!users.length || !featureFlags.includes('RoleBasedAccessControl')) return;
  addDefaultRoles(tables, companyId);
  for (const { id, name, permissions } of tables.roles.of(companyId)) {
    const former = FORMER_LISTS[name];
    const isHeld = tables.users.of(companyId).some(({ roleId }) => roleId === id);
    if (former && !isHeld && isDeepStrictEqual(permissions, entriesFor([former])))
      tables.roles.update(id, { permissions: undefined });
  }
  const roles = new Map(tables.roles.of(companyId).map(({ name, id }) => [name.toLowerCase(), id]));
  for (const { id, role } of users) {
    const name = Object.keys(DEFAULT_ROLES).find((one) => rankOf(one) === role) ?? 'Regular User';
    tables.users.update(id, { roleId: roles.get(name.toLowerCase()) });
  }
}
