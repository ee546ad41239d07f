/*
 * Checks which menu entry an address belongs to, using the real menu as a user without rank sees
 * it in a firm without roles. Each row gives a path, a query and the expected group and entry key,
 * or undefined where no visible route matches.
 */
import { expect, test } from 'vitest';
import { findActiveNav } from './findActiveNav';
import { navGroups } from './navGroups';
import { visibleNav } from './visibleNav';

const groups = visibleNav(navGroups, {
  isAdmin: false,
  isSupervisor: false,
  rbacEnabled: false,
  // Opens the lead call entries, whose page rule requires this flag.
  isFlagOn: (code) => code === 'LeadCalls',
  can: () => true,
});

test.each([
  ['/', '', 'dashboard dashboard-home'],
  ['/board', '', 'tasks board-tasksheet'],
  ['/board', '?tab=', 'tasks board-tasksheet'],
  ['/board', '?tab=mytimesheet', 'time board-mytimesheet'],
  ['/board', '?view=1&tab=tasklist', 'tasks board-tasklist'],
  // Administrators' tab, and one that nobody has.
  ['/board', '?tab=taskbilling', 'tasks board-tasksheet'],
  ['/board', '?tab=nothing', 'tasks board-tasksheet'],
  ['/boards', '', undefined],
  ['/client-dashboard/12', '', 'insights client-dashboard'],
  ['/lead-calls', '', 'sales calls-today'],
  ['/lead-calls/calling', '?tab=history', 'sales calling-mode'],
  ['/task/42', '', undefined],
  ['/v1', '', undefined],
])('%s%s belongs to %s', (path, query, expected) => {
  const active = findActiveNav(groups, path, query);
  expect(active && `${active.groupKey} ${active.itemKey}`).toBe(expected);
});
