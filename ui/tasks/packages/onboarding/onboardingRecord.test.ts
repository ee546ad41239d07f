import { expect, it } from 'vitest';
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
  { id: 5, userName: 'meera' },
  { id: 6, userName: 'arjun' },
] as never[];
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
  const [, , , , first, second] = two.tasks;
  expect(
    withTask(two, second!.key, { title: 'Write' })
      .tasks.map(({ title }) => title)
      .slice(4),
  ).toEqual(['Call', 'Write']);
  expect(withoutTask(two, first!).tasks.at(-1)).toBe(second);
  expect(withoutTask(two, first!).tasks).toHaveLength(5);
});

it('gives all tasks the default people, those added later too', () => {
  const chosen = withExtraTask(withDefault(begun, 'assignee', users[0]!), { title: 'Call' }, users);
  const sent = asRequest(chosen, 9).servicePackageClientTasks!;
  expect(sent).toHaveLength(5);
  expect(sent.every(({ assigneeId, assigneeName }) => assigneeId === 5 && assigneeName === 'meera')).toBe(
    true,
  );
  expect(sent.at(-1)).toMatchObject({ status: 9, servicePackageTaskId: 0, reviewerId: undefined });
  expect(sent[0]).not.toHaveProperty('key');
});
