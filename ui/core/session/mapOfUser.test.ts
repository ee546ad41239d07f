import { expect, it } from 'vitest';
import { clearUserLoginData, setUserLoginData } from './loginStore';
import { mapOfUser } from './mapOfUser';

it('keeps what each user has begun for nobody but them', () => {
  const signIn = (userId: number) => setUserLoginData({ token: 't', userId } as never);
  const begun = mapOfUser<string, string>();
  signIn(7);
  begun.set('task', 'Audit');
  clearUserLoginData();
  signIn(8);
  expect([...begun]).toEqual([]);
  begun.set('task', 'Payroll');
  signIn(7);
  expect([...begun]).toEqual([['task', 'Audit']]);
  signIn(8);
  expect([...begun]).toEqual([['task', 'Payroll']]);
});
