/*
 * Checks how typed time becomes minutes and a stored day, and what becomes of it when saving
 * succeeds, fails or gets no answer. The typed rows live in a store that outlasts a single test
 * and depends on who is signed in, so the tests keep apart by using new user ids. The save
 * services are mocked, and their recorded calls show which identifiers were sent.
 */
import { act, renderHook } from '@testing-library/react';
import { beforeEach, expect, it, vi } from 'vitest';
import { setUserLoginData } from '@/core/session/loginStore';
import type { MyActiveTask } from '@/core/types/myActiveTask';
import { saveBulkTimesheets, saveTimesheet } from '@/core/api/timesheetService';
import { periodRange } from './timesheetPeriods';
import { noTimeOf, timeEntryOf, typedMinutes, typedTimes, type TypedTime } from './typedTimes';
import { useSaveTimes } from './useSaveTimes';

vi.mock('@/core/api/timesheetService');
vi.mock('@/core/feedback/toasts');

const login = (userId: number) =>
  setUserLoginData({ token: 't', refreshToken: 'r', userName: 'u', userId, companyId: 1 });
const task: MyActiveTask = { taskId: 5, title: 'Return', status: 1, updatedDate: '2026-03-09T20:00:00Z' };
const other = { ...task, taskId: 6 };
/**
 * Reads the store anew at each call, since the signed-in user and the rows change within a test.
 */
const typed = (id = 5) => typedTimes.get().typed.get(id);
/**
 * An existing row keeps its first record; only a task without one starts from `noTimeOf`. Later
 * typing with a changed task thus can't replace the day.
 */
const type = (time: Partial<TypedTime>, of = task) =>
  typedTimes.type(of.taskId, typed(of.taskId)?.record ?? noTimeOf(of), time);
const answer = (success: boolean) => ({ data: { success } }) as never;

let user = 0;
// Steps by two, so that `user + 1` is free for a colleague in the same test.
beforeEach(() => {
  vi.clearAllMocks();
  login((user += 2));
});

// An empty text counts as 0. Hours of -1 with 70 minutes would add up to 10, but each part is
// checked by itself, so the pair is refused.
it.each([
  ['1', '30', 90],
  ['', '45', 45],
  ['', '0', 0],
  ['-1', '70', undefined],
  ['1.5', '', undefined],
])('reads %s hours and %s minutes as %s', (hours, minutes, expected) =>
  expect(typedMinutes({ hours, minutes })).toBe(expected),
);

it('books on the day that was shown, also when the task has changed since', () => {
  type({ hours: '1' });
  type({ minutes: '5' }, { ...task, updatedDate: '2026-03-15T08:00:00Z' });
  // In India the evening in UTC is the next day.
  expect(timeEntryOf(typed()!)).toMatchObject({
    taskId: 5,
    timeSpent: 65,
    startDateTime: '2026-03-10T00:00:00.000Z',
    description: '',
  });
  // A day typed by the user goes before the one that was shown.
  type({ day: '2026-03-05' });
  expect(timeEntryOf(typed()!).startDateTime).toBe('2026-03-05T00:00:00.000Z');
});

const open = () => renderHook(() => useSaveTimes(async () => undefined)).result.current;

it('gives refused time back, forgets stored time, and keeps it for its owner alone', async () => {
  const { saveOne } = open();
  type({ minutes: '20' });
  vi.mocked(saveTimesheet).mockResolvedValueOnce(answer(false));
  saveOne(task);
  await vi.waitFor(() => expect(typedTimes.get().saving.size).toBe(0));
  expect(typed()?.draft.minutes?.now).toBe('20');

  // A colleague signs in before the answer.
  let finish = (_: never) => {};
  // The promise stays open until `finish` is called, which leaves time to change the user while
  // the save is under way.
  vi.mocked(saveTimesheet).mockReturnValueOnce(new Promise((resolve) => (finish = resolve)));
  saveOne(task);
  login(user + 1);
  expect(typed()).toBeUndefined();
  type({ minutes: '45' });
  // The answer belongs to the first user's save, so the colleague's 45 minutes for the same task
  // must survive it.
  await act(async () => finish(answer(true)));
  expect(typed()?.draft.minutes?.now).toBe('45');
  // Back with the first user, the row is gone because the save succeeded.
  login(user);
  expect(typed()).toBeUndefined();
});

it('names the same time alike at each try, alone or with others, and another one otherwise', async () => {
  const { saveOne, saveAll } = open();
  type({ minutes: '30' });
  // A reply of undefined stands for a save without an answer, after which the next try has to
  // carry the same identifier.
  vi.mocked(saveTimesheet).mockResolvedValue(undefined);
  saveOne(task);
  await vi.waitFor(() => expect(typedTimes.get().saving.size).toBe(0));
  type({ hours: '2' }, other);
  vi.mocked(saveBulkTimesheets).mockResolvedValueOnce(answer(false));
  saveAll([task, other]);
  await vi.waitFor(() => expect(typedTimes.get().saving.size).toBe(0));
  // Other minutes make it a different entry, so its identifier must differ from the first.
  type({ minutes: '45' });
  saveOne(task);
  await vi.waitFor(() => expect(saveTimesheet).toHaveBeenCalledTimes(2));
  const [first, third] = vi.mocked(saveTimesheet).mock.calls.map(([, id]) => id);
  // The bulk call takes a list of identifiers as its second argument, and the first of them
  // belongs to `task`. The empty defaults keep the destructuring from throwing if no call was
  // made.
  const [entries, [second] = []] = vi.mocked(saveBulkTimesheets).mock.lastCall ?? [];
  expect(entries).toHaveLength(2);
  expect([second === first, third === first]).toEqual([true, false]);
});

// The Sunday and the Saturday of one week must both give the 8th to the 14th. The time has no
// zone, so it is read as local and the date can't shift.
it.each([
  ['2026-03-08', 8, 14],
  ['2026-03-14', 8, 14],
])('counts the week of %s from Sunday', (day, first, last) =>
  expect(periodRange('WEEK', new Date(`${day}T10:00`)).map((date) => date.getDate())).toEqual([first, last]),
);
