/*
 * Runs the lead operations through the service as a client would: each test starts its own
 * service, signs in and sends requests. The first uploads workbooks and compares the lead count
 * before and after. The second posts and changes activities, then reads the lead back to see which
 * fields followed. The third narrows a role to one feature and compares the status codes its user
 * gets. Within a test the requests build on one another, so their order matters.
 */
import { expect, it } from 'vitest';
import writeWorkbook from 'write-excel-file/node';
import type { Lead, LeadActivity } from '@/core/types/lead';
import { featureCatalogue } from '../admin/featureCatalogue';
import { sampleLogins } from '../sample/sampleLogins';
import { startForTest } from '../startForTest';

async function begin() {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  // Hands back only the body, so a refused request shows up in the content and not as a status;
  // the last test uses ask itself because it needs the codes.
  const call = async <T>(method: string, path: string, body?: unknown) =>
    (await ask<T>(method, path, body, token)).body;
  return { call, leads: () => call<Lead[]>('GET', 'Leads') };
}

it('keeps the good rows of 500 leads and names the 8 others with their reasons, but takes no more than 500', async () => {
  const { call, leads } = await begin();
  const before = (await leads()).length;
  // True for 0, 67, 134, 201, 268, 335, 402 and 469, eight rows in all. The even multiples of 67
  // lose their name and the odd ones their number, so each faulty row has exactly one reason.
  const isFaulty = (i: number) => i % 67 === 0;
  const rows = Array.from({ length: 500 }, (_, i) => [
    i % 134 === 0 ? '' : `Lead ${i}`,
    isFaulty(i) && i % 134 ? 'none' : `98${String(i).padStart(8, '0')}`,
  ]);
  const upload = async (sheet: string[][]) => {
    const bytes = await writeWorkbook([['Name *', 'Mobile *'], ...sheet]).toBuffer();
    const form = new FormData();
    form.append('file', new Blob([new Uint8Array(bytes)]), 'leads.xlsx');
    return call<{ success: boolean; errors: string[] }>('POST', 'fileupload/leads', form);
  };
  // With the extra row the sheet holds 501 leads. It is refused as a whole, which is why the count
  // is unchanged before the second upload.
  expect(await upload([...rows, ['One too many', '9712345678']])).toMatchObject({ success: false });
  expect(await leads()).toHaveLength(before);
  const reply = await upload(rows);
  expect(reply.success).toBe(true);
  expect(reply.errors).toHaveLength(8);
  // Row numbers are those of the sheet, where the headings take row 1: index 0 is row 2 and index
  // 67 is row 69.
  expect(reply.errors.slice(0, 2)).toEqual([
    'Row 2: The name is missing.',
    'Row 69: "none" is no mobile number.',
  ]);
  expect(await leads()).toHaveLength(before + 492);
});

it('lets a lead follow its activities, but keeps the planned step when a message names none', async () => {
  const { call, leads } = await begin();
  const { id } = (await leads())[5]!;
  const activity: Partial<LeadActivity> = { id: 0, leadId: id, activityDate: '2026-03-01', leadStatusId: 2 };
  await call('POST', 'Leads/Activity', { ...activity, nextAction: 'Call', nextActionDate: '2026-03-09' });
  // Neither a next action nor a date nor a stage is named here, so the lead keeps all three from
  // the activity before.
  await call('POST', 'Leads/Activity', { ...activity, action: 'WhatsApp', nextAction: '', leadStatusId: 0 });
  expect(await call('GET', `Leads/${id}`)).toMatchObject({
    nextAction: 'Call',
    nextActionDate: '2026-03-09T00:00:00',
    statusId: 2,
  });
  // A date without an action does count as a plan: it replaces the day and empties the action.
  await call('POST', 'Leads/Activity', { ...activity, nextAction: '', nextActionDate: '2026-03-12' });
  expect(await call('GET', `Leads/${id}`)).toMatchObject({
    nextAction: '',
    nextActionDate: '2026-03-12T00:00:00',
  });
  // A corrected day doesn't bring the stage of that time back.
  await call('PUT', `Leads/${id}`, { ...(await call<Lead>('GET', `Leads/${id}`)), statusId: 4 });
  // Finds the first activity again by its action, since the other two were sent with an empty one.
  const old = (await call<LeadActivity[]>('GET', `Leads/${id}/activity`)).find(
    ({ nextAction }) => nextAction === 'Call',
  )!;
  await call('PUT', 'Leads/Activity', { ...old, nextActionDate: '2026-03-20' });
  expect(await call('GET', `Leads/${id}`)).toMatchObject({
    nextAction: 'Call',
    nextActionDate: '2026-03-20T00:00:00',
    statusId: 4,
  });
});

it('lets a caller open and change the leads of the call list, but not see all leads', async () => {
  const { ask, signIn } = await startForTest();
  const admin = (await signIn(sampleLogins.roleAdmin.userName)).token;
  const { token, userId } = await signIn(sampleLogins.roleUser.userName);
  const [lead] = (await ask<Lead[]>('GET', 'Leads', undefined, admin)).body;
  const { body: roles } = await ask<{ name: string }[]>('GET', 'Roles', undefined, admin);
  const role = roles.find(({ name }) => name === 'Article Assistant')!;
  const calls = featureCatalogue.find(({ code }) => code === 'LeadCalls')!;
  const permissions = calls.permissions.map(({ id }) => ({ permissionId: id }));
  // Replaces the role's permissions by those of the call list alone. The user's token was issued
  // before this change.
  await ask('PUT', 'Roles', { ...role, permissions }, admin);

  const path = `Leads/${lead!.id}`;
  const activity = { leadId: lead!.id, activityDate: '2026-01-05', note: 'Called', createdBy: userId };
  // The requests run one after another. The change of the lead sends the lastUpdatedDate from the
  // list, which must still match, so it comes before the activity; the deletion comes last because
  // the others need the lead.
  const replies = [
    await ask('GET', path, undefined, token),
    await ask('GET', `${path}/tags`, undefined, token),
    await ask('GET', `${path}/activity`, undefined, token),
    await ask('PUT', path, { ...lead, mobile: '98400 11111' }, token),
    await ask('POST', 'Leads/Activity', activity, token),
    await ask('GET', 'Leads', undefined, token),
    await ask('DELETE', path, undefined, token),
  ];
  expect(replies.map(({ status }) => status)).toEqual([200, 200, 200, 200, 200, 403, 403]);
});
