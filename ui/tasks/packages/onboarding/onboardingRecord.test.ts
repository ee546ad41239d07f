/*
 * Checks the pure functions of onboardingRecord on one small package: the order of tasks, removal
 * with sub-tasks, telling equal extra tasks apart, and defaults up to the request. All tests share
 * the same begun onboarding, which works because the functions return new objects and leave it
 * unchanged.
 */
import { expect, it } from 'vitest';
import type { CompanyUser } from '@/core/types/companyUser';
import {
  asRequest,
  beginOnboarding,
  withDefault,
  withExtraTask,
  withoutTask,
  withTask,
} from './onboardingRecord';

const task = (id: number, parentServicePackageTaskId?: number) => ({
  id,
  title: `Task ${id}`,
  parentServicePackageTaskId,
});
const users = [
  { id: 0, userName: 'All Users' },
  { id: 5, userName: 'meera' },
] as CompanyUser[];
/**
 * Tasks 3 and 4 are sub-tasks of 2 and 1, listed out of order on purpose. They come out as 1, 4,
 * 2, 3 with the keys 0 to 3.
 */
const begun = beginOnboarding({ id: 1, servicePackageTasks: [task(1), task(2), task(3, 2), task(4, 1)] });
const idsOf = ({ tasks }: typeof begun) => tasks.map(({ servicePackageTaskId }) => servicePackageTaskId);

it('puts sub-tasks under their task, and takes them away with it', () => {
  expect(idsOf(begun)).toEqual([1, 4, 2, 3]);
  expect(idsOf(withoutTask(begun, begun.tasks[0]!))).toEqual([2, 3]);
  expect(idsOf(withoutTask(begun, begun.tasks[1]!))).toEqual([1, 2, 3]);
});

it('changes and removes one extra task and no other, though they look the same', () => {
  const extra = { title: 'Call' };
  const two = withExtraTask(withExtraTask(begun, extra, users), extra, users);
  // The four package tasks are skipped. Both extra tasks have the package task id 0, and only
  // their keys 4 and 5 differ.
  const [, , , , first, second] = two.tasks;
  expect(
    withTask(two, second!.key, { title: 'Write' })
      .tasks.map(({ title }) => title)
      .slice(4),
  ).toEqual(['Call', 'Write']);
  expect(withoutTask(two, first!).tasks.at(-1)).toBe(second);
  expect(withoutTask(two, first!).tasks).toHaveLength(5);
});

// Runs for the id 0 too, which fails if a default of 0 is ever taken for no default.
it.each(users)('gives all tasks to $userName by default, those added later too', (user) => {
  const chosen = withExtraTask(withDefault(begun, 'assignee', user), { title: 'Call' }, users);
  const sent = asRequest(chosen, 9).servicePackageClientTasks!;
  expect(sent).toHaveLength(5);
  for (const task of sent) expect(task).toMatchObject({ assigneeId: user.id, assigneeName: user.userName });
  expect(sent.at(-1)).toMatchObject({ status: 9, servicePackageTaskId: 0, reviewerId: undefined });
  expect(sent[0]).not.toHaveProperty('key');
});
