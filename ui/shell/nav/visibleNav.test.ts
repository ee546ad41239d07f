/*
 * Tests who sees what in the real side menu, and that the menu is complete. contextOf makes an
 * access context from a short description of a user, keysOf turns that into the visible keys, and
 * the cases compare them with lists grouped by audience. The last two tests look at navGroups
 * itself: no key or address may occur twice, and each tab of the page tables needs an entry.
 */
import { describe, expect, test } from 'vitest';
import { assetTabs } from '@/admin/assets/assetTabs';
import { invoicePageTabs } from '@/billing/page/invoicePageTabs';
import { canAccess } from '@/core/access/canAccess';
import type { PermissionEntry } from '@/core/types/permissionEntry';
import { callTabs } from '@/leads/pages/callTabs';
import { leadTabs } from '@/leads/pages/leadTabs';
import { reportTabs } from '@/reports/report/reportTabs';
import { boardTabs } from '../tabs/boardTabs';
import { settingsTabs } from '../tabs/settingsTabs';
import { navPath, type NavAccessContext } from './navEntries';
import { navGroups } from './navGroups';
import { legacyRoleAllows, visibleNav } from './visibleNav';

interface User {
  role?: 'admin' | 'supervisor';
  flags?: string[];
  /** With a list the user has a role and the company works with roles. */
  grants?: PermissionEntry[];
  /**
   * True without grants stands for a user without a role in a company that works with roles.
   */
  withRoles?: boolean;
}

/**
 * An empty list is truthy, so { grants: [] } switches roles on with nothing granted.
 */
const contextOf = ({ role, flags = [], grants, withRoles = Boolean(grants) }: User): NavAccessContext => ({
  isAdmin: role === 'admin',
  isSupervisor: role === 'supervisor',
  rbacEnabled: withRoles,
  isFlagOn: (code) => flags.includes(code),
  // Without grants the legacy role answers, and a check that asks for none passes because its
  // answer is undefined.
  can: (check) => (grants ? canAccess(grants, check) : (check.hasLegacyPermission ?? true)),
});

const namesOf = (text: string) => text.split(/\s+/).filter(Boolean);
/**
 * Turns lead-calls-heading into lead-calls:, so that headings stand out in the lists below.
 */
const short = (key: string) => key.replace('-heading', ':');

/** Entries and headings by who sees them where no role decides. What isn't listed here may come and go. */
const forAll =
  namesOf(`dashboard-home board-tasksheet board-taskboard board-tasklist board-taskcalendar issues
  board-mytask board-mytimesheet leave-calendar client-dashboard`);
const forLeaders = namesOf(`projects task-scheduler service-package checklist-templates
  invoices zoho-invoice zoho-books invoice-reports`);
const forAdmins = namesOf(`board-taskbilling board-tasktransfer insights-page reports: report-costAnalysis
  report-timesheet report-taskStatusSummary report-taskDues report-teamEfficiency report-userActivity
  report-clientWorkSummary report-payments asset-list asset-register settings-org: settings-company settings-users
  settings-roles settings-teams settings-employeeGrades settings-clients settings-clientGroups settings-workflow:
  settings-taskStatus settings-crmStatus leave-settings settings-platform: settings-features settings-invoice
  settings-aiConnector`);
/**
 * Some of these, such as calls-team, are expected in no row of the table. Being listed makes the
 * test fail if they show up.
 */
const forFlags =
  namesOf(`timesheet leads-board leads-list leads-activity lead-calls: calls-today calls-history
  calling-mode activity calls-team calls-touched settings-statusConstraints`);
const known = [...forAll, ...forLeaders, ...forAdmins, ...forFlags];

const keysOf = (user: User) =>
  visibleNav(navGroups, contextOf(user)).flatMap((group) => group.items.map(({ key }) => short(key)));

const grant = (featureCode: string, verb = 'View'): PermissionEntry => ({
  featureCode,
  permissionCodes: [`${featureCode}_${verb}`],
});

describe('the side menu', () => {
  // The last row combines the conditions. LeadCalls is granted but its flag is off, so no calls
  // entry appears. Settings with Edit opens the page, yet only tabs with a right of their own
  // follow, and the organization heading goes because no link is left below it.
  test.each<[string, User, string[]]>([
    ['a regular user', {}, forAll],
    ['a supervisor', { role: 'supervisor' }, [...forAll, ...forLeaders]],
    ['an administrator', { role: 'admin' }, [...forAll, ...forLeaders, ...forAdmins]],
    [
      'a regular user of a company that opens pages to all',
      { flags: ['ProjectForAll', 'TimsheetMenu', 'LeadCalls', 'CRM', 'LeadsToAll', 'ActivityTracking'] },
      [
        ...forAll,
        ...namesOf(`timesheet projects leads-board leads-list leads-activity lead-calls: calls-today calls-history
          calling-mode activity`),
      ],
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
      namesOf(`board-tasksheet board-taskboard board-tasklist board-taskbilling settings-workflow:
        settings-taskStatus settings-crmStatus`),
    ],
  ])('shows %s what is theirs', (_name, user, expected) => {
    const shown = keysOf(user).filter((key) => known.includes(key));
    // Order isn't compared. expected may be one of the shared lists, so it is sorted as a copy.
    expect(shown.sort()).toEqual(expected.toSorted());
  });

  test('shows nothing to a user with a role whose list has not come', () => {
    expect(keysOf({ grants: [] })).toEqual([]);
  });

  test('without a role of their own, users of a company with roles keep out of what their former role refuses', () => {
    // Roles decide here, so isAdminOnly isn't looked at and settings-users shows even to a user
    // without rank. What still refuses is a legacyRole that answers false.
    const keys = keysOf({ withRoles: true, flags: ['LeadCalls'] });
    expect(keys).toEqual(expect.arrayContaining(['settings-users', 'calls-today', 'calling-mode']));
    for (const refused of ['settings-aiConnector', 'board-taskbilling', 'calls-team'])
      expect(keys).not.toContain(refused);
  });

  test('asks for legacy roles', () => {
    const supervisor = contextOf({ role: 'supervisor' });
    // Undefined and false differ: ruleVisible refuses on false, but goes on to the other
    // conditions on undefined.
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

  // Their pages show no strip of tabs: what the menu forgets can't be reached.
  test('leads to every tab', () => {
    const tabs = [boardTabs, settingsTabs, reportTabs, invoicePageTabs, leadTabs, callTabs, assetTabs];
    const entries = navGroups.flatMap((group) => group.items).filter((entry) => entry.type === 'item');
    // Links without a tab give an empty array, which flatMap drops. Lists are compared and not
    // sets, so a tab name used in two tables has to appear twice.
    expect(entries.flatMap(({ tab }) => tab ?? []).sort()).toEqual(tabs.flatMap(Object.keys).sort());
  });
});
