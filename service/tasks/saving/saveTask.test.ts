// @vitest-environment node
import { expect, it } from 'vitest';
import type { Task } from '@/core/types/task';
import type { TaskStatus } from '@/core/types/taskStatus';
import { featureCatalogue } from '../../admin/featureCatalogue';
import { startForTest } from '../../startForTest';

it('clears the dates that a saved task has lost, whether sent as null or not at all', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const read = async () => (await ask('GET', 'tasks/101', undefined, token)).body;
  // The version date is left out of the copy because this same object is sent several times. With
  // it, the saves after the first would be refused as older than the stored task.
  const { updatedDate: _, ...task } = await read();
  const dates = { startDate: '2026-04-01', targetDate: '2026-04-20' };
  // The two rounds stand for the two ways of emptying a date: undefined for a key that is not
  // sent, null for one sent empty.
  for (const emptied of [undefined, null]) {
    // Both dates are set again in each round, since the round before ended with the target date
    // cleared.
    await ask('PUT', 'tasks', { ...task, ...dates }, token);
    // A change from a list names no dates either, but there a missing date means that it is
    // unchanged. Only the full save fills in null for what it lacks, so both dates must survive
    // this step.
    await ask('PATCH', 'tasks', { id: 101, status: task.status }, token);
    expect(await read()).toMatchObject({
      startDate: '2026-04-01T00:00:00',
      targetDate: '2026-04-20T00:00:00',
    });
    await ask('PUT', 'tasks', { ...task, ...dates, targetDate: emptied }, token);
    expect(await read()).toMatchObject({ startDate: '2026-04-01T00:00:00', targetDate: null });
  }
});

it.each(['tasks/101', 'leads/1'])(
  'takes no change of %s over one that its sender has not read',
  async (path) => {
    const { ask, signIn } = await startForTest();
    const { token } = await signIn();
    const read = async () => (await ask('GET', path, undefined, token)).body;
    // A task is saved under the bare path with its id in the body, so 'tasks/101' becomes 'tasks'.
    // 'leads/1' has no '/101' in it and is used as it stands.
    const save = async (record: object) =>
      (await ask('PUT', path.replace('/101', ''), record, token)).body as object;
    const opened = await read();
    expect(await save({ ...opened, description: 'First', purpose: 'First' })).toMatchObject({
      success: true,
    });
    // The record opened at the start still carries the version date from before the first save, so
    // storing it would undo the new description without a word.
    expect(await save(opened)).toMatchObject({ success: false, errorCode: 'RECORD_CHANGED' });
    // The same sender succeeds after reading again, which shows that the refusal is about the
    // version and does not lock the record.
    expect(await save(await read())).toMatchObject({ success: true });
  },
);

it('lets two who change the status and the priority of a task at once both have their way', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const read = async () => (await ask('GET', 'tasks/101', undefined, token)).body;
  const { id, status, priorityId, updatedDate } = await read();
  const move = async (change: object) =>
    (await ask('PATCH', 'tasks', { id, status, priorityId, updatedDate, ...change }, token)).body;
  expect(await move({ priorityId: 1 })).toMatchObject({ success: true });
  // This second request repeats the version date and the priority read at the start. Were it
  // accepted, it would set the priority back along with moving the status, so it has to fail as a
  // whole.
  expect(await move({ status: 2 })).toMatchObject({ success: false, errorCode: 'RECORD_CHANGED' });
  // The status is still the old one and the priority the new one: the refused request has left
  // nothing behind.
  expect(await read()).toMatchObject({ status, priorityId: 1 });
});

it('reminds a client once for each tick, not with whatever is saved afterwards', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const call = async <T>(method: string, path: string, body?: object) =>
    (await ask<T>(method, path, body, token)).body;
  const [client] = await call<{ id: number }[]>('GET', 'clients');
  const task = { title: 'Papers', clientId: client!.id, sendEmailReminders: true };
  const { id } = (await call<{ model: { id: number } }>('POST', 'tasks', task)).model;
  // The task is read back before it is saved, so the body carries the ticks as they are stored by
  // then. Creating the task has already reset them to false, and this save therefore writes no
  // second message.
  await call('PUT', 'tasks', { ...(await call<object>('GET', `tasks/${id}`)), title: 'Papers of May' });
  expect(await call('GET', `tasks/${id}/clientmessages`)).toHaveLength(1);
});

it('promises no reminder to a client who has no address for it', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const save = async (address: string, body: object) =>
    (await ask<{ model: { id: number }; errorMessage?: string }>('POST', address, body, token)).body;
  // The client is given a name and nothing else, so that it lacks both the e-mail address and the
  // mobile number.
  const clientId = (await save('clients', { name: 'Sri Traders' })).model.id;
  // One tick is sent at a time, because the check for e-mail comes first and would hide the one
  // for the mobile number.
  for (const [tick, lacking] of [
    ['sendEmailReminders', 'e-mail address'],
    ['sendWhatsappReminders', 'mobile number'],
  ] as const)
    expect(await save('tasks', { title: 'Papers', clientId, [tick]: true })).toMatchObject({
      success: false,
      errorMessage: `Sri Traders has no ${lacking}.`,
    });
});

it('tells a reviewer once who is chosen with the status that asks for the review, before or after it', async () => {
  const { ask, signIn } = await startForTest();
  // One user makes all the changes and another is asked for the reviews, so the unread
  // notifications read at the end are the reviewer's own.
  const { token } = await signIn('meera');
  const { token: reviewer, userId: reviewerId } = await signIn('arjun');
  const { body: statuses } = await ask<TaskStatus[]>('GET', 'taskStatus', undefined, token);
  const inReview = { status: statuses.find(({ masterId }) => masterId === 4)!.id };
  const by = { taskReviewers: [{ reviewerId }] };
  // The first step goes into the creation and each later one into a full save. Every save starts
  // from a fresh read, so its version date is current and earlier steps are kept.
  const save = async (title: string, ...steps: Partial<Task>[]) => {
    const [first, ...later] = steps;
    const { id } = (await ask<{ model: Task }>('POST', 'tasks', { title, ...first }, token)).body.model;
    for (const step of later)
      await ask(
        'PUT',
        'tasks',
        { ...(await ask('GET', `tasks/${id}`, undefined, token)).body, ...step },
        token,
      );
  };
  // The four titles take different paths: status and reviewer in one save, the reviewer known
  // before the move, the reviewer added once the review is open, and both at creation, where no
  // change of status is handled at all. 'After' has a further save of the title, which must not
  // ask again.
  await save('Together', {}, { ...inReview, ...by });
  await save('Before', by, inReview);
  await save('After', inReview, by, { title: 'After' });
  await save('Created', { ...inReview, ...by });
  const { body: told } = await ask<{ title: string }[]>('GET', 'notifications/unread', undefined, reviewer);
  for (const title of ['Together', 'Before', 'After', 'Created'])
    expect(told.filter((one) => one.title === `Pending Review: ${title}`)).toHaveLength(1);
});

it("asks the team's reviewers for a review for which nobody was chosen", async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const { userId: assigneeId } = await signIn('meera');
  const { token: reviewer, userId } = await signIn('arjun');
  const call = async <T>(method: string, path: string, body?: object) =>
    (await ask<T>(method, path, body, token)).body;
  // Every team gets the same reviewers, so the test need not know which team the assignee belongs
  // to.
  const setReviewers = async (teamReviewers: object[]) => {
    for (const team of await call<object[]>('GET', 'teams'))
      await call('PUT', 'teams', { ...team, teamReviewers });
  };
  // The teams are emptied before the task is created, because creation copies the team's reviewers
  // into a task that names none. The task would then have its reviewer from the start, and the
  // later move would prove nothing.
  await setReviewers([]);
  const task = { title: 'Begun long ago', taskAssignees: [{ assigneeId }] };
  const { id } = (await call<{ model: { id: number } }>('POST', 'tasks', task)).model;
  await setReviewers([{ userId }]);
  const statuses = await call<TaskStatus[]>('GET', 'taskStatus');
  // Only the id and status are sent. The reviewer can thus come from nowhere but the team, looked
  // up at the moment when the task enters review.
  await call('PATCH', 'tasks', { id, status: statuses.find(({ masterId }) => masterId === 4)!.id });
  const { body: told } = await ask<{ title: string }[]>('GET', 'notifications/unread', undefined, reviewer);
  expect(told.map(({ title }) => title)).toContain('Pending Review: Begun long ago');
});

it('records the advance of a new task among its fees', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const create = (advanceAmount: number) =>
    ask<{ model: { id: number } }>('POST', 'tasks', { title: 'Audit', advanceAmount }, token);
  // The amount has a fraction, so rounding on the way to the payment would show. The fee itself
  // stays 0, as only the advance has been named.
  const { id } = (await create(1500.5)).body.model;
  expect((await ask('GET', `tasks/${id}/taskFee`, undefined, token)).body).toMatchObject([
    { type: 'Advance', feesAmount: 0, payments: [{ amount: 1500.5 }] },
  ]);
  // A negative amount counts as given, unlike 0, which creates a task without any fee entry. It
  // has to make the request fail.
  expect((await create(-1)).body).toMatchObject({ success: false });
});

it('keeps the note for administrators from everybody else, also when they save the task', async () => {
  const { ask, signIn } = await startForTest();
  const { token: admin } = await signIn();
  const { token } = await signIn('meera');
  const add = { title: 'Return', adminNote: '<p>Owes us money</p>' };
  const { id } = (await ask<{ model: { id: number } }>('POST', 'tasks', add, admin)).body.model;
  const { body: task } = await ask('GET', `tasks/${id}`, undefined, token);
  // The whole answer is searched as text, so the note would be noticed under any field name.
  expect(JSON.stringify(task)).not.toContain('Owes');
  // This body comes from a reader who was not given the note. Saving it must change the title
  // without blanking what the sender could not see.
  expect((await ask('PUT', 'tasks', { ...task, title: 'GST return' }, token)).body.success).toBe(true);
  expect((await ask('GET', `tasks/${id}`, undefined, admin)).body).toMatchObject({
    title: 'GST return',
    adminNote: add.adminNote,
  });
});

it('lets a role go on with the task it has created, and open those to which its reports lead', async () => {
  const { ask, signIn } = await startForTest();
  const { token: admin } = await signIn('kavitha');
  const { token } = await signIn('rahul');
  const { body: roles } = await ask<{ id: number; name: string }[]>('GET', 'Roles', undefined, admin);
  const role = roles.find(({ name }) => name === 'Article Assistant');
  const allow = (...codes: string[]) => {
    const permissions = featureCatalogue
      .flatMap((feature) => feature.permissions)
      .filter(({ code }) => codes.includes(code))
      .map(({ id }) => ({ permissionId: id }));
    // The list replaces all permissions of the role, so each call to allow also takes away what
    // the call before had granted.
    return ask('PUT', 'Roles', { ...role, permissions }, admin);
  };
  await allow('Task_View', 'Task_Create');
  const { model } = (await ask<{ model: { id: number } }>('POST', 'tasks', { title: 'Audit' }, token)).body;
  // The role has no right to edit here. The full save is open to whoever may create or edit, which
  // lets it go on with its new task.
  expect((await ask('PUT', 'tasks', { ...model, title: 'Audit 2026' }, token)).body.success).toBe(true);
  for (const report of ['CostAnalysis', 'Timesheet', 'TeamEfficiencyReport', 'UserActivity', 'Insights']) {
    await allow(`${report}_View`);
    // The report's name is compared along with the status, so that a failure tells which report
    // did not open the task.
    expect([report, (await ask('GET', `tasks/${model.id}`, undefined, token)).status]).toEqual([report, 200]);
    // By now the right to create is gone too, and a report gives only the reading of a task. The
    // refusal must be 403 and not one about an outdated version, though the model sent is an old
    // one.
    expect((await ask('PUT', 'tasks', model, token)).status).toBe(403);
  }
});
