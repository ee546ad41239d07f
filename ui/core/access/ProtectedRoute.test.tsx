import { render, screen } from '@testing-library/react';
import { MemoryRouter, Route, Routes } from 'react-router';
import { expect, it } from 'vitest';
import { setUserLoginData, type LoginRecord } from '../session/loginStore';
import { features } from '../tables/features';
import { ProtectedRoute } from './ProtectedRoute';
import { AccessContext, type AccessContextValue } from './useAccess';

/**
 * Without this flag the guard goes by rank and never asks for the feature, as in the last row.
 */
const roles = { featureFlags: ['RoleBasedAccessControl'] };

// Each row gives the login fields, the features the role grants and the text expected. The
// administrator passes with no feature because openedBy is asked only of others.
it.each<[string, Partial<LoginRecord>, string[], string]>([
  ['an administrator whose role lacks them', { ...roles, role: 'Admin', roleId: 4 }, [], 'Assets'],
  ['whoever has a role with them', { ...roles, roleId: 4 }, [features.Asset], 'Assets'],
  ['whoever has another role', { ...roles, roleId: 4 }, [features.Task], 'Sign in'],
  ['a user without a role', { ...roles }, [features.Asset], 'Sign in'],
  ['a user of a firm that works by rank', { roleId: 4 }, [features.Asset], 'Sign in'],
])("shows %s an administrators' page that roles open, or the sign-in", (_, user, own, expected) => {
  setUserLoginData({ token: 't', refreshToken: 'r', userName: 'a', userId: 1, companyId: 1, ...user });
  // Already settled, since the guard draws nothing while a needed list is still loading.
  const access = { settled: true, can: ({ feature = '' }) => own.includes(feature) };
  render(
    <AccessContext value={access as unknown as AccessContextValue}>
      <MemoryRouter initialEntries={['/asset']}>
        <Routes>
          <Route
            path="/asset"
            element={<ProtectedRoute element="Assets" isAdminOnly openedBy={features.Asset} />}
          />
          <Route path="/login" element="Sign in" />
        </Routes>
      </MemoryRouter>
    </AccessContext>,
  );
  expect(screen.getByText(expected)).toBeVisible();
});
