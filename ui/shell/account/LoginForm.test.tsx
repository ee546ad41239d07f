/*
 * Checks how LoginForm reacts to changes in the login store: when it moves on to the board by
 * itself, and when it tells that a session has ended. The real store and session code run here,
 * without mocks.
 */
import { act, render, screen } from '@testing-library/react';
import { MemoryRouter, Route, Routes } from 'react-router';
import { afterEach, expect, it } from 'vitest';
import { clearUserLoginData, setUserLoginData, type LoginRecord } from '@/core/session/loginStore';
import { endSession } from '@/core/http/sessionRefresh';
import { LoginForm } from './LoginForm';

const record: LoginRecord = { token: 'a', refreshToken: 'r', userName: 'meera', userId: 7, companyId: 3 };
// The store outlives a single test, so a record left in it would make the next form start as
// signed in.
afterEach(() => clearUserLoginData());

it.each([
  ['goes on when a stored sign-in comes late', undefined, 'the board'],
  ['stays with whoever is signed in and has their token renewed meanwhile', record, 'Sign In'],
])('%s', async (_case, before, shown) => {
  if (before) setUserLoginData(before);
  render(
    <MemoryRouter initialEntries={['/login']}>
      <Routes>
        <Route path="/login" element={<LoginForm />} />
        <Route path="/board" element="the board" />
      </Routes>
    </MemoryRouter>,
  );
  await act(async () => setUserLoginData({ ...record, token: 'b' }));
  expect(screen.getByText(shown)).toBeTruthy();
});

it.each([
  ['says that the session has ended', endSession, 1],
  ['says nothing to whoever has signed out', clearUserLoginData, 0],
])('%s', (_case, leave, notes) => {
  setUserLoginData(record);
  // Ending one session and signing in again first proves that the notice does not outlast a new
  // sign-in.
  endSession();
  setUserLoginData(record);
  leave();
  render(<LoginForm />, { wrapper: MemoryRouter });
  expect(screen.queryAllByText('Your session has ended. Please sign in again.')).toHaveLength(notes);
});
