/*
 * Adds three roles to one firm and returns them for the caller to hand out. Permissions are
 * written as pairs, letters first and then the names they apply to, which entriesFor turns into
 * the stored entries.
 */
import { entriesFor } from '../admin/door';
import type { Tables } from '../store/Database';

/**
 * Both roles paste this text into a longer list, so the names must stay parted by single spaces.
 */
const TASK_TABS =
  'TaskComment TaskChecklist TaskTimesheet TaskDocuments SubTask ClientContacts TaskActivities TaskMessages TaskRisk';

/** Roles of the firm that works by them: one that sees a little, one that runs an office, and the owner's. */
export function addRoles(tables: Tables, companyId: number) {
  const assistant = tables.roles.add({
    companyId,
    name: 'Article Assistant',
    permissions: entriesFor([
      ['VCE', `Task ${TASK_TABS}`],
      ['V', 'Dashboard Project TaskCalendar LeaveCalendar ClientCredentials Issue'],
    ]),
  });
  const manager = tables.roles.add({
    companyId,
    name: 'Office Manager',
    permissions: entriesFor([
      [
        'VCED',
        `Task Project Leads LeadsBoard LeadCalls LeadCallsManager Client ClientGroup Teams User TaskStatus ClientCredentials TaskPayments TaskScheduler ${TASK_TABS}`,
      ],
      [
        'V',
        'Dashboard Settings Reports Timesheet CostAnalysis TaskDues TaskStatusSummary TaskCalendar LeaveCalendar Insights ClientDashboard Issue',
      ],
    ]),
  });
  // The admin role is added without a permission list.
  return { assistant, manager, admin: tables.roles.add({ companyId, name: 'Admin' }) };
}
