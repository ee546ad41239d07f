import { act, renderHook } from '@testing-library/react';
import { expect, it } from 'vitest';
import { clearUserLoginData, setUserLoginData } from '@/core/session/loginStore';
import { useGlobalContext } from '@/core/state/GlobalContext';
import { GlobalContextProvider } from './GlobalContextProvider';

const signIn = (userId: number) =>
  act(() => setUserLoginData({ token: 't', refreshToken: 'r', userName: 'u', userId, companyId: 2 }));

it("keeps the board's filters over the end of a session, and shows them to nobody else", () => {
  signIn(7);
  const { result } = renderHook(useGlobalContext, { wrapper: GlobalContextProvider });
  act(() => result.current.setFilterValue((old) => ({ ...old, User: 18 })));
  act(clearUserLoginData);
  signIn(7);
  expect(result.current.filterValues.User).toBe(18);
  signIn(8);
  expect(result.current.filterValues.User).toBe(0);
});
