import { beforeEach, expect, it } from 'vitest';
import { setUserLoginData } from '@/core/session/loginStore';
import type { MyActiveTask } from '@/core/types/myActiveTask';
import { timeEntryOf, typedMinutes } from './timeEntry';
import { periodRange } from './timesheetPeriods';
import { sendTimes, typedTimes, typeTime } from './typedTimes';

const login = (userId: number) =>
  setUserLoginData({ token: 't', refreshToken: 'r', userName: 'u', userId, companyId: 1 });
const task: MyActiveTask = { taskId: 5, title: 'Return', status: 1, updatedDate: '2026-03-09T20:00:00Z' };
const typed = () => typedTimes().get(5);

beforeEach(() => {
  login(99);
  login(7);
});

it.each([
  [{ hours: '1', minutes: '30' }, 90],
  [{ minutes: '45' }, 45],
  [{ hours: '', minutes: '0' }, 0],
  [{ hours: '-1', minutes: '70' }, undefined],
  [{ hours: '1.5' }, undefined],
])('reads %o as %s minutes', (inputs, minutes) => expect(typedMinutes(inputs)).toBe(minutes));

it('books on the day that was shown, also when the task has changed since', () => {
  typeTime(task, { hours: '1' });
  typeTime({ ...task, updatedDate: '2026-03-15T08:00:00Z' }, { minutes: '5' });
  const entry = () => timeEntryOf(typed()!);
  // In India the evening in UTC is the next day.
  expect(entry()).toMatchObject({
    taskId: 5,
    timeSpent: 65,
    startDateTime: '2026-03-10T00:00:00.000Z',
    description: '',
  });
  typeTime(task, { selectedDate: '2026-03-05' });
  expect(entry().startDateTime).toBe('2026-03-05T00:00:00.000Z');
});

it('gives refused time back, forgets stored time, and keeps it for its owner alone', async () => {
  let answer: (isStored: boolean) => void = () => undefined;
  const send = () => sendTimes([5], () => new Promise((resolve) => (answer = resolve)));
  typeTime(task, { minutes: '20' });
  let sent = send();
  typeTime(task, { minutes: '2' });
  expect(typed()).toMatchObject({ minutes: '20', isSending: true });
  answer(false);
  await sent;
  expect(typed()).toMatchObject({ minutes: '20' });
  expect(typed()?.isSending).toBeFalsy();

  // A colleague signs in before the answer.
  sent = send();
  login(8);
  expect(typed()).toBeUndefined();
  typeTime(task, { minutes: '45' });
  answer(true);
  await sent;
  expect(typed()).toMatchObject({ minutes: '45' });
  login(7);
  expect(typedTimes().size).toBe(0);
});

it.each([
  ['2026-03-08', 8, 14],
  ['2026-03-14', 8, 14],
])('counts the week of %s from Sunday', (day, first, last) =>
  expect(periodRange('WEEK', new Date(`${day}T10:00`)).map((date) => date.getDate())).toEqual([first, last]),
);
