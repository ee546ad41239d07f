/*
 * Mounts PageArea in a memory router at /board and checks where users with different rights and
 * feature flags end up. enter stores a login, builds the access context and renders the tree. The
 * catch-all route prints the address, so a redirect can be read as text.
 */
import { render, screen } from '@testing-library/react';
import { MemoryRouter, Route, Routes, useLocation } from 'react-router';
import { expect, it } from 'vitest';
import { canAccess, type AccessCheck } from '@/core/access/canAccess';
import { AccessContext } from '@/core/access/useAccess';
import { setUserLoginData } from '@/core/session/loginStore';
import { ShellTabs } from '../tabs/ShellTabs';
import { PageArea } from './PageArea';

const Address = () => {
  const { pathname, search } = useLocation();
  return <p>at {pathname + search}</p>;
};

/**
 * Each feature code gets one view permission, such as Task_View; the flags go into the stored
 * login, beside the one for role-based access.
 */
function enter(features: string[], flags: string[]) {
  const featureFlags = ['RoleBasedAccessControl', ...flags];
  const login = { token: 't', refreshToken: 'r', userName: 'a', userId: 1, companyId: 1, roleId: 4 };
  setUserLoginData({ ...login, featureFlags });
  const user = features.map((code) => ({ featureCode: code, permissionCodes: [`${code}_View`] }));
  // Runs the real canAccess over these rights, so the cases cover the access rules along with the
  // redirect.
  const can = (check: AccessCheck) => canAccess(user, check);
  render(
    <AccessContext value={{ user, can, settled: true, fetchFeaturesAndPermissions: async () => undefined }}>
      <ShellTabs>
        <MemoryRouter initialEntries={['/board']}>
          <Routes>
            <Route element={<PageArea />}>
              <Route path="*" element={<Address />} />
            </Route>
          </Routes>
        </MemoryRouter>
      </ShellTabs>
    </AccessContext>,
  );
}

// A row gives the name, feature codes, flags and expected address. LeadCalls with Invoice leads to
// the invoice list until LeadCalls is among the flags too.
it.each<[string, string[], string[], string]>([
  ['the board', ['Task', 'Dashboard'], [], '/board'],
  ['the board, with the only view that there is', ['TaskCalendar'], [], '/board'],
  ['the home page, where the menu offers no tasks', ['TaskCalendar', 'User', 'Dashboard'], [], '/'],
  ['the home page', ['Dashboard', 'Project'], [], '/'],
  ['the first page of the menu', ['Project', 'Client'], [], '/project'],
  ['the first that the firm has switched on', ['LeadCalls', 'Invoice'], [], '/invoice-list?tab=invoices'],
  ['a page that the firm has switched on', ['LeadCalls', 'Invoice'], ['LeadCalls'], '/lead-calls?tab=today'],
])('leads whoever signs in to %s', async (_where, features, flags, address) => {
  enter(features, flags);
  expect(await screen.findByText(`at ${address}`)).toBeVisible();
});

// The empty list of rights still counts as loaded, hence this notice and not the one for rights
// that could not be read.
it('tells whoever has a role without rights why there is no page', async () => {
  enter([], []);
  expect(await screen.findByText('Your role has no pages yet')).toBeVisible();
});
