import { describe, expect, test } from 'vitest';
import { canAccess } from '@/core/access/canAccess';
import type { PermissionEntry } from '@/core/types/permissionEntry';
import { navPath, type NavAccessContext } from './navEntries';
import { navGroups } from './navGroups';
import { legacyRoleAllows, visibleNav } from './visibleNav';

interface User {
  role?: 'admin' | 'supervisor';
  flags?: string[];
  /** With a list the user has a role and the company works with roles. */
  grants?: PermissionEntry[];
  withRoles?: boolean;
}

const contextOf = ({ role, flags = [], grants, withRoles = Boolean(grants) }: User): NavAccessContext => ({
  isAdmin: role === 'admin',
  isSupervisor: role === 'supervisor',
  rbacEnabled: withRoles,
  isFlagOn: (code) => flags.includes(code),
  can: (check) => (grants ? canAccess(grants, check) : (check.hasLegacyPermission ?? true)),
});

/** The menu as text: a group's key and the end of each entry's key, headings in brackets. */
const menuOf = (user: User) =>
  Object.fromEntries(
    visibleNav(navGroups, contextOf(user)).map((group) => [
      group.key,
      group.items
        .map(({ type, key }) => (type === 'heading' ? `[${key.replace('-heading', '')}]` : key))
        .join(' '),
    ]),
  );

const grant = (featureCode: string, verb = 'View'): PermissionEntry => ({
  featureCode,
  permissionCodes: [`${featureCode}_${verb}`],
});

const EVERYONE = {
  dashboard: 'dashboard-home',
  tasks: 'board-tasksheet board-taskboard board-tasklist board-taskcalendar issues',
  time: 'board-mytask board-mytimesheet leave-calendar',
  insights: 'client-dashboard',
};
const PLANNING = 'projects task-scheduler service-package checklist-templates';
const FINANCE = 'invoices zoho-invoice zoho-books invoice-reports';
const CALLS = '[lead-calls] calls-today calls-history';

describe('the side menu', () => {
  test.each<[string, User, Record<string, string>]>([
    ['a regular user', {}, EVERYONE],
    ['a supervisor', { role: 'supervisor' }, { ...EVERYONE, planning: PLANNING, finance: FINANCE }],
    [
      'an administrator',
      { role: 'admin' },
      {
        ...EVERYONE,
        tasks:
          'board-tasksheet board-taskboard board-tasklist board-taskcalendar board-taskbilling board-tasktransfer issues',
        planning: PLANNING,
        finance: FINANCE,
        insights:
          'client-dashboard insights-page [reports] report-costAnalysis report-timesheet report-taskStatusSummary report-taskDues report-teamEfficiency report-userActivity report-clientWorkSummary report-payments',
        assets: 'asset-list asset-register',
        admin:
          '[settings-org] settings-company settings-users settings-roles settings-teams settings-employeeGrades settings-clients settings-clientGroups [settings-workflow] settings-taskStatus settings-crmStatus leave-settings [settings-platform] settings-features settings-invoice settings-aiConnector',
      },
    ],
    [
      'a regular user of a company that opens pages to all',
      { flags: ['ProjectForAll', 'TimsheetMenu', 'LeadCalls', 'CRM', 'LeadsToAll', 'ActivityTracking'] },
      {
        ...EVERYONE,
        time: 'board-mytask board-mytimesheet timesheet leave-calendar',
        planning: 'projects',
        sales: `leads-board leads-list leads-activity ${CALLS} calling-mode`,
        insights: 'client-dashboard activity',
      },
    ],
    [
      'a user with a role: page and tab both count, company flags only where required',
      {
        flags: ['CRM', 'ProjectForAll', 'ShowReportToAllUsers'],
        grants: [
          grant('Settings', 'Edit'),
          grant('TaskStatus'),
          grant('CRMStatus'),
          grant('Task'),
          grant('TaskPayments'),
          grant('LeadCalls'),
          grant('Leads'),
        ],
      },
      {
        tasks: 'board-tasksheet board-taskboard board-tasklist board-taskbilling',
        admin: '[settings-workflow] settings-taskStatus settings-crmStatus',
      },
    ],
    ['a user with a role whose list has not come', { grants: [] }, {}],
  ])('shows %s', (_name, user, menu) => {
    expect(menuOf(user)).toEqual(menu);
  });

  test('without a role of their own, users of a company with roles keep out of what their former role refuses', () => {
    const menu = menuOf({ withRoles: true, flags: ['LeadCalls'] });
    expect(menu.admin).toContain('settings-users');
    expect(menu.admin).not.toContain('settings-aiConnector');
    expect(menu.tasks).not.toContain('board-taskbilling');
    expect(menu.sales).toMatch(new RegExp(`\\${CALLS} calling-mode$`));
  });

  test('asks for legacy roles', () => {
    const supervisor = contextOf({ role: 'supervisor' });
    expect(legacyRoleAllows(undefined, supervisor)).toBeUndefined();
    expect(legacyRoleAllows('admin', supervisor)).toBe(false);
    expect(legacyRoleAllows('adminOrSupervisor', supervisor)).toBe(true);
  });

  test('names and leads to each entry once', () => {
    const entries = navGroups.flatMap((group) => group.items);
    const links = entries.filter((entry) => entry.type === 'item').map(navPath);
    expect(new Set(entries.map(({ key }) => key)).size).toBe(entries.length);
    expect(new Set(links).size).toBe(links.length);
  });
});
