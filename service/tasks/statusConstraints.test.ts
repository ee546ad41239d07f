// @vitest-environment node
import { expect, it } from 'vitest';
import type { TaskStatusConstraint } from '@/core/types/statusConstraint';
import { today } from '../http/days';
import { startForTest } from '../startForTest';

type Reply<M> = { success: boolean; model: M; errorCode?: string };

/** A firm whose rule asks for a document before anything of a project is in its last status. */
async function start() {
  const { ask, signIn } = await startForTest({ switches: true });
  const { token } = await signIn();
  // Returns the body alone, so a refusal comes back as an object with `success: false` for the
  // test to inspect.
  const call = async <T>(method: string, path: string, body?: unknown) =>
    (await ask<T>(method, path, body, token)).body;
  const statuses = await call<{ id: number }[]>('GET', 'TaskStatus');
  // The last status in the list is the one that the rule guards, and the one that the tests try to
  // reach.
  const filed = statuses.at(-1)!.id;
  const { model: rule } = await call<Reply<{ id: number; fields: { id: number }[] }>>(
    'POST',
    'StatusConstraint',
    {
      name: 'Challan',
      toStatusId: filed,
      fields: [{ label: 'Challan', fieldType: 6, isRequired: true }],
    },
  );
  const projectId = (await call<Reply<{ id: number }>>('POST', 'projects', { name: 'Filings' })).model.id;
  const link = (entityType: number, entityId: number) =>
    call('POST', 'StatusConstraint/links', { constraintId: rule.id, entityType, entityId });
  // Owner type 2 is a project, so the tasks that `create` makes in this project come under the
  // rule without a link of their own.
  await link(2, projectId);
  const create = (status?: number) =>
    call<Reply<{ id: number; status: number }>>('POST', 'tasks', { title: 'Audit', projectId, status });
  return { call, filed, fieldId: rule.fields[0]!.id, projectId, link, create };
}

it('asks for a document again once it is deleted', async () => {
  const { call, filed, fieldId, create } = await start();
  const { id } = (await create()).model;
  const form = new FormData();
  form.append('file', new File(['Paid'], 'challan.txt'));
  const document = (await call<Reply<{ id: number }>>('POST', `TaskAttachment?taskId=${id}`, form)).model;
  // The value holds only the attachment's id, so it can outlast the document that it points to.
  const values = [{ fieldId, attachmentId: document.id }];
  const rules = await call<Reply<TaskStatusConstraint[]>>('PUT', `Tasks/${id}/status-constraints`, {
    values,
  });
  // Shows that the document did satisfy the rule, so the refusal below comes from its deletion.
  expect(rules.model).toMatchObject([{ isSatisfied: true }]);
  await call('DELETE', `TaskAttachment/${document.id}`);
  expect(await call('PATCH', 'tasks', { id, status: filed })).toMatchObject({
    errorCode: 'STATUS_CONSTRAINT_UNSATISFIED',
    constraints: [{ isSatisfied: false, fields: [{ isFilled: false, attachmentId: null }] }],
  });
});

it('lets no task begin in a status that it could not be moved to', async () => {
  const { call, filed, create } = await start();
  // Counted beforehand, so that the check after the refusal proves that no task was left behind.
  const before = (await call<{ totalCount: number }>('GET', 'tasks/paged')).totalCount;
  expect(await create(filed)).toMatchObject({ success: false, errorCode: 'STATUS_CONSTRAINT_UNSATISFIED' });
  expect(await call('GET', 'tasks/paged')).toMatchObject({ totalCount: before });
  // With the rules switched off the very same request succeeds, which shows that nothing else in
  // it was the cause of the refusal.
  await call('POST', '__switches', { flags: { StatusConstraints: false } });
  expect(await create(filed)).toMatchObject({ success: true });
});

it('puts a rule once on a task that has it from its project and its schedule', async () => {
  const { call, projectId, link } = await start();
  const [client] = await call<{ id: number }[]>('GET', 'Clients');
  const clients = [{ clientId: client!.id }];
  // The start lies far ahead, so that the schedule can be linked to the rule before it has made a
  // task. The later PUT moves the start to today, and the one task expected below comes from that.
  const { model } = await call<Reply<{ id: number }>>('POST', 'TaskSchedules', {
    taskTitle: 'Rent reminder',
    period: 'monthly',
    startDate: '2040-01-01',
    projectId,
    clients,
  });
  // Owner type 3 is a schedule. The project was linked in `start`, so the rule now reaches the
  // task by two ways.
  await link(3, model.id);
  // Takes the day of the month without its leading zero: '2030-03-07' gives '07', then 7, then
  // '7'.
  const startDay = String(Number(today().slice(8)));
  await call('PUT', 'TaskSchedules', { ...model, startDate: today(), startDay });
  const { items } = await call<{ items: { id: number }[] }>('GET', 'tasks/paged?titleSearch=Rent reminder');
  expect(items).toHaveLength(1);
  const rules = await call<Reply<unknown[]>>('GET', `Tasks/${items[0]!.id}/status-constraints`);
  expect(rules.model).toHaveLength(1);
});

it("shows no value of a deleted rule's field in a new one", async () => {
  const { call, filed, fieldId, create } = await start();
  const { id } = (await create()).model;
  // Puts a text under the id of the old rule's field, the trace that the new rule must not pick
  // up.
  await call('PUT', `Tasks/${id}/status-constraints`, { values: [{ fieldId, valueText: 'BSR 1204' }] });
  const [old] = (await call<Reply<TaskStatusConstraint[]>>('GET', `Tasks/${id}/status-constraints`)).model;
  await call('DELETE', `StatusConstraint/${old!.constraintId}`);
  const fields = [{ label: 'Docket', fieldType: 1, isRequired: true }];
  const rule = { name: 'Courier', toStatusId: filed, fields };
  const { model } = await call<Reply<{ id: number }>>('POST', 'StatusConstraint', rule);
  // Owner type 1 is a single task, so the new rule is linked straight to the task that held the
  // old value.
  await call('POST', 'StatusConstraint/links', { constraintId: model.id, entityType: 1, entityId: id });
  const rules = await call<Reply<TaskStatusConstraint[]>>('GET', `Tasks/${id}/status-constraints`);
  // Had the new field been given the old field's id, 'BSR 1204' would turn up here and could make
  // the rule look satisfied.
  expect(rules.model).toMatchObject([{ isSatisfied: false, fields: [{ label: 'Docket', valueText: null }] }]);
});
