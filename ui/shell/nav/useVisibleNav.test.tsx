/*
 * Compares the menu of the same user in two firms, one with the flag for roles and one without,
 * through the real hook and login store. Without a role of their own, the user must get the same
 * entries in both.
 */
import { renderHook } from '@testing-library/react';
import { expect, it } from 'vitest';
import { answerCheck } from '@/core/access/canAccess';
import { AccessContext } from '@/core/access/useAccess';
import { setUserLoginData } from '@/core/session/loginStore';
import { useVisibleNav } from './useVisibleNav';

const access = {
  user: [],
  settled: true,
  // Runs the real check on an empty list of rights.
  can: (check: object) => answerCheck([], check),
  fetchFeaturesAndPermissions: async () => undefined,
};

it.each(['Admin', 'Supervisor', 'User'] as const)(
  'shows a %s without an own role the same in a firm that works by roles as in any other',
  (role) => {
    // Stores the login before rendering, as the hook asks for rank and flags while it renders.
    const menuOf = (...featureFlags: string[]) => {
      const login = { token: 't', refreshToken: 'r', userName: 'a', userId: 1, companyId: 1 };
      setUserLoginData({ ...login, role, featureFlags });
      const { result } = renderHook(useVisibleNav, {
        wrapper: ({ children }) => <AccessContext value={access}>{children}</AccessContext>,
      });
      return result.current.flatMap(({ links }) => links.map(({ key }) => key));
    };
    expect(menuOf('RoleBasedAccessControl')).toEqual(menuOf());
  },
);
