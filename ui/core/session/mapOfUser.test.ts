import { afterEach, expect, it } from 'vitest';
import { clearUserLoginData, setUserLoginData } from './loginStore';
import { mapOfUser } from './mapOfUser';

const signIn = (userId: number) =>
  setUserLoginData({ token: 't', refreshToken: 'r', userName: 'u', userId, companyId: 2 });
afterEach(clearUserLoginData);

it('brings back to each user what they had begun when the window closed', () => {
  signIn(7);
  const map = mapOfUser<string, string>('letters');
  map.set('a', 'Dear client');
  signIn(8);
  map.set('b', 'Dear sir');
  window.dispatchEvent(new Event('pagehide'));

  const next = mapOfUser<string, string>('letters');
  expect([...next]).toEqual([['b', 'Dear sir']]);
  signIn(7);
  expect([...next]).toEqual([['a', 'Dear client']]);
});
