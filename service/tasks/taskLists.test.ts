// @vitest-environment node
import { afterEach, expect, it, vi } from 'vitest';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskSummary } from '@/core/types/taskSummary';
import type { TaskStatus } from '@/core/types/taskStatus';
import type { Team } from '@/core/types/team';
import { startForTest } from '../startForTest';

// The last test replaces the clock; this puts the real one back even when a test fails halfway.
afterEach(() => void vi.useRealTimers());

it('lists as many tasks as the user may see, and hides none that is opened by its link or chosen', async () => {
  const { ask, signIn } = await startForTest({ tasks: 200 });
  const { token: admin } = await signIn();
  const { token, userId } = await signIn('meera');
  const read = async <T>(path: string, as = token) => (await ask<T>('GET', path, undefined, as)).body;
  // Assignee id 0 stands for all users, as reviewer id 0 below stands for all reviewers.
  const forAll = { title: 'For all users', taskAssignees: [{ assigneeId: 0 }] };
  await ask('POST', 'tasks', forAll, admin);
  await ask('POST', 'tasks', { title: 'For all reviewers', taskReviewers: [{ reviewerId: 0 }] }, admin);
  // The period is wide and finished tasks are included, so that only the permission can make the
  // user's board shorter than the admin's.
  const period = 'fromDate=1/1/2000&toDate=1/1/2100&showDone=true';
  // The admin's board is the full list from which the expected tasks are picked for each
  // permission.
  const all = await read<TaskListEntry[]>(`tasks/board?${period}`, admin);
  const teams = await read<Team[]>('teams', admin);
  const members = await Promise.all(
    teams.map(({ id }) => read<{ userId: number }[]>(`teams/member/${id}`, admin)),
  );
  // A team is the user's own when she leads it or is a member. `members` has the same order as
  // `teams`, so the index joins the two.
  const ownTeams = teams.filter(
    ({ leadUserId }, i) => leadUserId === userId || members[i]!.some((member) => member.userId === userId),
  );
  // Assignee id 0 counts as the user's own, but reviewer id 0 does not: the task for all reviewers
  // is not expected under permission 1.
  const isOwn = (task: TaskListEntry) =>
    task.createdBy === userId ||
    !!task.taskAssignees?.some(({ assigneeId }) => assigneeId === userId || assigneeId === 0) ||
    !!task.taskReviewers?.some(({ reviewerId }) => reviewerId === userId);
  const colleagues = new Set(
    teams.flatMap((team, i) => (ownTeams.includes(team) ? members[i]!.map((member) => member.userId) : [])),
  );
  // Only assignees make a task the team's; a colleague who created or reviews it does not.
  const isOfTeam = (task: TaskListEntry) =>
    !!task.taskAssignees?.some(({ assigneeId }) => colleagues.has(Number(assigneeId)));

  const lengths: number[] = [];
  // Each permission widens the one before: 1 lists the user's own tasks, 2 adds those of her
  // teams, 3 lists everything.
  for (const [taskBoardPermission, isListed] of [
    [1, isOwn],
    [2, (task: TaskListEntry) => isOwn(task) || isOfTeam(task)],
    [3, () => true],
  ] as const) {
    // The admin changes the setting while the user keeps her token, so it has to take effect
    // without a new sign-in.
    await ask('POST', 'EmployeeSettings', { userId, totalHoursPerWeek: 40, taskBoardPermission }, admin);
    const expected = all.filter(isListed).map(({ id }) => id);
    const idsOf = (tasks: TaskListEntry[]) => tasks.map(({ id }) => id);
    expect(idsOf(await read(`tasks/board?${period}`))).toEqual(expected);
    const { items } = await read<{ items: TaskListEntry[] }>('tasks/paged?fetchAll=true');
    // The paged list has an order of its own, so only the members are compared, while the board
    // above must match in order as well.
    expect(new Set(idsOf(items))).toEqual(new Set(expected));
    const done = await read<TaskListEntry[]>('tasks/completed?fromDate=2000-01-01&toDate=2100-01-01');
    // Without this, an empty list would pass the check below.
    expect(done.length).toBeGreaterThan(0);
    expect(expected).toEqual(expect.arrayContaining(idsOf(done)));
    // With `scope=all` the board shows every task whatever the permission, as time may be booked
    // on them.
    expect(await read(`tasks/board?${period}&scope=all`)).toHaveLength(all.length);
    lengths.push(expected.length);
    // Permission 3 hides nothing, so there is no task to open in that round.
    const hidden = all.find((task) => !isListed(task));
    if (hidden) expect(await read(`tasks/${hidden.id}`)).toMatchObject({ id: hidden.id });
  }
  // Passes only if each permission lists more than the one before: 40, 90, 200 stays as it is, but
  // 40, 40, 200 shrinks to two numbers and fails.
  expect(lengths).toEqual([...new Set(lengths)].sort((a, b) => a - b));
});

it('shows all tasks to whoever founded the firm', async () => {
  const { ask, signIn } = await startForTest();
  const password = 'Welcome2025';
  const firm = { userName: 'owner', email: 'o@firm.example', companyName: 'New', password };
  await ask('POST', 'user/register', { ...firm, confirmPassword: password });
  const { token } = await signIn('owner');
  const { body: counts } = await ask('GET', 'dashboard/task-counts', undefined, token);
  // 3 is the widest permission, the one that lists all tasks.
  expect(counts.permission).toBe(3);
});

it('gives each user a task that is for all of them, and tells them of it', async () => {
  const { ask, signIn } = await startForTest();
  const { token: admin } = await signIn();
  const { token } = await signIn('meera');
  const title = 'Hand in your proofs';
  await ask('POST', 'tasks', { title, taskAssignees: [{ assigneeId: 0 }] }, admin);
  // The three answers differ in shape, so the title is sought in the whole body as text.
  for (const path of ['tasks/my/active', 'tasks/summary', 'notifications/unread'])
    expect(JSON.stringify((await ask('GET', path, undefined, token)).body)).toContain(title);
});

it('asks all who review for the review of a task that is for all reviewers, and then gives it back', async () => {
  const { ask, signIn } = await startForTest();
  const { token: user, userId } = await signIn('meera');
  const { token } = await signIn('arjun');
  const { body: statuses } = await ask<TaskStatus[]>('GET', 'taskStatus', undefined, user);
  const title = 'Check the return';
  const task = { title, taskAssignees: [{ assigneeId: userId }], taskReviewers: [{ reviewerId: 0 }] };
  const { id } = (await ask<{ model: { id: number } }>('POST', 'tasks', task, user)).body.model;
  // Status ids belong to the firm, so the status is found by its master.
  const move = (master: number, as: string) =>
    ask('PATCH', 'tasks', { id, status: statuses.find(({ masterId }) => masterId === master)!.id }, as);
  // Moving to master 4 asks for the review. Arjun is not named on the task and can only be reached
  // through reviewer id 0.
  await move(4, user);
  const { reviewTask } = (await ask<TaskSummary>('GET', 'tasks/summary', undefined, token)).body;
  expect(reviewTask?.map((one) => one.title)).toContain(title);
  const { body: told } = await ask('GET', 'notifications/unread', undefined, token);
  expect(JSON.stringify(told)).toContain(title);

  // It is still to be filed.
  await move(5, token);
  const { body: mine } = await ask('GET', 'tasks/my/active', undefined, user);
  expect(JSON.stringify(mine)).toContain(title);
  const { body: news } = await ask<{ title: string }[]>('GET', 'notifications/unread', undefined, user);
  // Matching an array also checks its length, so the user must get exactly one message about this
  // task.
  expect(news.filter((one) => one.title.endsWith(title))).toMatchObject([
    { title: `Review Completed: ${title}`, body: 'Arjun Menon' },
  ]);
});

it('offers all open work for booking time, and keeps on the sheets of every month what has no dates', async () => {
  const { ask, signIn } = await startForTest();
  let { token } = await signIn();
  const call = async <T>(method: string, path: string, body?: object) =>
    (await ask<T>(method, path, body, token)).body;
  // Master status 3 is the finished one.
  const done = (await call<TaskStatus[]>('GET', 'taskStatus')).find(({ masterId }) => masterId === 3)!.id;
  for (const [title, startDate, targetDate, status] of [
    ['Year', '2030-04-01', '2031-03-31'],
    ['Overdue', null, '2030-07-31'],
    ['Finished', '2030-07-01', '2030-07-31', done],
    ['Later', '2031-03-01', '2031-03-31'],
    ['Any time', null, null],
    ['Any time, finished', null, null, done],
  ])
    await call('POST', 'tasks', { title: `Books: ${title}`, startDate, targetDate, status });
  // Asks for 26 October 2030 to 26 January 2031 and returns the titles without 'Books: ', which is
  // 7 characters long. Tasks that the test did not make are dropped.
  const titles = async (more: string) =>
    (
      await call<TaskListEntry[]>(
        'GET',
        `tasks/board?fromDate=10/26/2030&toDate=1/26/2031&showDone=true${more}`,
      )
    ).flatMap(({ title }) => (title?.startsWith('Books') ? title.slice(7) : []));
  // 'Year' and 'Overdue' have no date inside the period, but are open and began before its end.
  // 'Later' begins after it, and 'Finished' is done with both dates in July.
  expect(await titles('&scope=all')).toEqual(['Year', 'Overdue', 'Any time']);
  // Without the scope a task with dates needs one of them inside the period; only the open one
  // without dates stays.
  expect(await titles('')).toEqual(['Any time']);
  // Nor does it leave those that show what is done when it gets done.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2030-12-02T06:00:00Z') });
  // Signs in under the new date, as the earlier token was issued by the real clock.
  ({ token } = await signIn());
  const { items } = await call<{ items: TaskListEntry[] }>('GET', 'tasks/paged?fetchAll=true');
  const { id } = items.find(({ title }) => title === 'Books: Any time')!;
  await call('PATCH', 'tasks', { id, status: done });
  // It is now listed because it was finished on 2 December 2030, inside the period. 'Any time,
  // finished' was done under the real clock and stays out.
  expect(await titles('')).toEqual(['Any time']);
});
