import type { PermissionEntry } from '@/core/types/permissionEntry';
import type { Tables } from '../store/Database';

type Rights = Record<string, string>;

const VERBS: Record<string, string> = { v: 'View', c: 'Create', e: 'Edit', d: 'Delete' };

const TASK_TABS =
  'TaskComment TaskChecklist TaskTimesheet TaskDocuments SubTask ClientContacts TaskActivities TaskMessages TaskRisk';

function permissions(rights: Rights): PermissionEntry[] {
  return Object.entries(rights).flatMap(([letters, features]) =>
    features.split(' ').map((featureCode) => ({
      featureCode,
      permissionCodes: [...letters].map((letter) => `${featureCode}_${VERBS[letter]}`),
    })),
  );
}

/** Roles of the firm that works by them: one that sees a little, one that runs an office. */
export function addRoles(tables: Tables, companyId: number) {
  const assistant = tables.roles.add({
    companyId,
    name: 'Article Assistant',
    permissions: permissions({
      vce: `Task ${TASK_TABS}`,
      v: 'Dashboard Project TaskCalendar LeaveCalendar ClientCredentials Issue',
    }),
  });
  const manager = tables.roles.add({
    companyId,
    name: 'Office Manager',
    permissions: permissions({
      vced: `Task Project Leads LeadsBoard LeadCalls LeadCallsManager Client ClientGroup Teams User TaskStatus ClientCredentials TaskPayments TaskScheduler ${TASK_TABS}`,
      v: 'Dashboard Settings Reports Timesheet CostAnalysis TaskDues TaskStatusSummary TaskCalendar LeaveCalendar Insights ClientDashboard Issue',
    }),
  });
  return { assistant, manager };
}
