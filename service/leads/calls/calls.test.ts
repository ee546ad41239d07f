/*
 * Drives the call lists through requests, with each test calling startForTest itself and signing
 * in the people it needs. The usual path is to take leads by allocating them, record what came of
 * the calls, and then read a list back to see who has which lead on which day. The tests share the
 * day in "today", taken once when the module loads, and reckon other days from it. Tests that
 * reach later days fake the date and sign in again under it. The tables near the end describe
 * whole weeks as steps per day and the days on which a lead must be listed.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { addDays } from '@/core/format/calendarUnits';
import { dateToUtcIso, utcToday } from '@/core/rules/callDays';
import { LeadCallAssignmentType, LeadCallStatus, type LeadCallRow } from '@/core/rules/leadCall';
import type { Lead } from '@/core/types/lead';
import { samplePassword } from '../../sample/sampleLogins';
import { startForTest } from '../../startForTest';

/**
 * Both functions have their token filled in and return the body alone, so a refusal shows by its
 * errorCode and not by its HTTP status.
 */
async function begin() {
  const { ask, signIn } = await startForTest();
  const manager = await signIn();
  const caller = await signIn('meera');
  // The path is appended to LeadCalls as it stands, so "/allocate" names a route below it, while
  // "?date=..." reads the list itself.
  const as =
    ({ token }: { token: string }) =>
    async <T = Record<string, unknown>>(method: string, path: string, body?: unknown) =>
      (await ask<T>(method, `LeadCalls${path}`, body, token)).body;
  return { manager: as(manager), caller: as(caller) };
}
const today = utcToday();
// Runs after a failed test too; without it a faked date would leak into the next test.
afterEach(() => void vi.useRealTimers());

it('gives its reasons by their codes and changes nothing then', async () => {
  const { caller } = await begin();
  // Only the first of the leads is kept, and all the refusals below that need a lead are tried on
  // it.
  const [lead] = await caller<LeadCallRow[]>('POST', '/allocate', { count: 5 });
  const status = `/${lead!.leadId}/status`;
  // A valid activity date, so that the rows which spread it are refused for the one thing that is
  // wrong with them.
  const activity = { activityDate: dateToUtcIso(today) };
  const past = { ...activity, nextActionDate: dateToUtcIso(addDays(today, -1)) };
  // Each request has a single fault. The count, for example, is 101, one more than the 100 that
  // other tests ask for and get.
  for (const [method, path, body, errorCode] of [
    ['POST', '/allocate', { count: 101 }, 'InvalidCount'],
    ['PUT', status, { callStatus: LeadCallStatus.Interested }, 'NextActionDateRequired'],
    ['PUT', status, { callStatus: LeadCallStatus.CallBack, ...past }, 'NextActionDateInPast'],
    ['PUT', status, { callStatus: LeadCallStatus.NotInterested, ...activity }, 'NotInterestedNoteRequired'],
    ['PATCH', `/${lead!.leadId}/details`, { name: ' ' }, 'NameRequired'],
    ['PUT', '/999999/status', { callStatus: 3 }, 'LeadNotFound'],
    ['GET', '/search?phone=12', undefined, 'InvalidPhone'],
    ['GET', `/team?date=${today}`, undefined, 'NotAllowed'],
  ] as const) {
    expect(await caller(method, path, body)).toMatchObject({ errorCode });
  }
  // The whole row must equal the one that was handed out, so a request that wrote something to
  // this lead before it was refused would show here.
  expect((await caller<LeadCallRow[]>('GET', `?date=${today}`))[0]).toEqual(lead);
});

it('lends what is due for a day, and only that', async () => {
  const { manager, caller } = await begin();
  const [due, open] = await caller<LeadCallRow[]>('POST', '/allocate', { count: 2 });
  // An outcome with a next date of today makes this lead an action due today; the other one stays
  // merely allocated, which is the difference the loan depends on.
  await caller('PUT', `/${due!.leadId}/status`, {
    callStatus: LeadCallStatus.Interested,
    activityDate: dateToUtcIso(today),
    nextActionDate: dateToUtcIso(today),
  });
  const people = await manager<{ userId: number; userName: string }[]>('GET', `/team?date=${today}`);
  // Takes the first person on the team who is not the owner, since the lead has to go to somebody
  // else.
  const assigneeUserId = people.find(({ userName }) => userName !== 'Meera Pillai')!.userId;
  const lend = (leadId: number, date = today) =>
    manager('POST', '/temporary-assign', { leadId, assigneeUserId, date });
  // An allocated lead without an agreed action is refused, and the body holds nothing but the
  // code.
  expect(await lend(open!.leadId)).toEqual({ errorCode: 'OnlyActionDueCanBeAssigned' });
  await lend(due!.leadId);
  // While it is lent the lead is missing from its owner's list, which leaves the open one alone.
  expect((await caller<LeadCallRow[]>('GET', `?date=${today}`)).map(({ leadId }) => leadId)).toEqual([
    open!.leadId,
  ]);
  const lists = await manager<LeadCallRow[]>('GET', `?date=${today}&userId=${assigneeUserId}`);
  // This row also carries the assignmentId by which the loan is taken back further down.
  const lent = lists.find(({ leadId }) => leadId === due!.leadId);
  expect(lent).toMatchObject({ originalOwnerUserName: 'Meera Pillai', isActionDue: true });
  // What a manager changes on somebody's list stays due there.
  expect(await manager('PUT', `/${due!.leadId}/lead-status`, { statusId: 2 })).toMatchObject({
    isActionDue: true,
  });
  const tomorrow = addDays(today, 1);
  // The second loan is made before the first is taken back, so the one deletion has to end both,
  // although it names only today's assignment.
  await lend(due!.leadId, tomorrow);
  await manager('DELETE', `/temporary-assign/${lent!.assignmentId}`);
  // Two again: the lead that came back and the open one.
  expect(await caller<LeadCallRow[]>('GET', `?date=${today}`)).toHaveLength(2);
  // Lent for two days it is back for both.
  expect(await manager('GET', `?date=${tomorrow}&userId=${assigneeUserId}`)).toEqual([]);
});

it('hands no leads to somebody who can not open the call lists', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn('kavitha');
  const { userId } = await signIn('rahul');
  // The request is made with kavitha's token and names rahul as the one to receive the leads.
  const choice = { assigneeUserId: userId, count: 5, date: today };
  const { body } = await ask('POST', 'LeadCalls/assign', choice, token);
  expect(body).toEqual({ errorCode: 'AssigneeCannotCall' });
});

it('leaves a lead alone for a week after three calls in vain, also one that was agreed upon', async () => {
  const { ask, signIn } = await startForTest();
  // Signs in anew for each request, so that the token is fetched under whatever date is set at
  // that moment.
  const call = async <T>(method: string, path: string, body?: unknown) =>
    (await ask<T>(method, `LeadCalls${path}`, body, (await signIn('meera')).token)).body;
  const [lead] = await call<LeadCallRow[]>('POST', '/allocate', { count: 1 });
  const record = (callStatus: LeadCallStatus, nextActionDate?: string) =>
    call('PUT', `/${lead!.leadId}/status`, { callStatus, nextActionDate });
  // The agreement comes first, so the three vain calls have to outweigh a date that was already
  // fixed.
  await record(LeadCallStatus.Interested, dateToUtcIso(today));
  for (let strike = 0; strike < 3; strike += 1) await record(LeadCallStatus.NotPicked);
  // Only Date is replaced. Real timers go on running, so requests that wait for one still finish.
  vi.useFakeTimers({ toFake: ['Date'] });
  const isListedAfter = async (days: number) => {
    vi.setSystemTime(`${addDays(today, days)}T06:00:00Z`);
    return (await call<LeadCallRow[]>('GET', '')).some(({ leadId }) => leadId === lead!.leadId);
  };
  // The entries are awaited in order, each setting the clock before it reads. Days 1 and 6 lie
  // within the pause and day 7 is the first after it, so both edges of the week are covered.
  expect([await isListedAfter(1), await isListedAfter(6), await isListedAfter(7)]).toEqual([
    false,
    false,
    true,
  ]);
});

/**
 * The shape of ask once the administrator's token is filled in; model is optional because only
 * some replies are read for an id.
 */
type AskAdmin = (
  method: string,
  path: string,
  body?: unknown,
) => Promise<{ body: { model?: { id: number } } }>;
/**
 * Sent along with each change of the account, so that only the field added after it differs.
 */
const meera = { userName: 'meera', role: 'User', hasAccount: true };

// Each row pairs the words for the test's title with the step that takes the leads' owner out of
// service.
it.each<[how: string, leave: (ask: AskAdmin, id: number) => Promise<unknown>]>([
  ['was deleted', (ask, id) => ask('DELETE', `user?id=${id}`)],
  ['may not sign in any more', (ask, id) => ask('PUT', 'user', { ...meera, id, hasAccount: false })],
  [
    'has got a role without leads',
    async (ask, id) => {
      // The flag is switched on before the role is made and given; the role itself has an empty
      // list of permissions.
      await ask('POST', 'FeatureFlags/config', { flagCode: 'RoleBasedAccessControl', isOn: true });
      const { body } = await ask('POST', 'Roles', { name: 'Auditor', permissions: [] });
      await ask('PUT', 'user', { ...meera, id, roleId: body.model?.id });
    },
  ],
])('gives whoever asks for leads first what was agreed with a caller who %s', async (_how, leave) => {
  const { ask, signIn } = await startForTest();
  const [admin, leaver] = await Promise.all([signIn(), signIn('meera')]);
  const account = { userName: 'devi', password: samplePassword(), role: 'User', hasAccount: true };
  await ask('POST', 'user', account, admin.token);
  const next = await signIn('devi');
  // Gives the new caller a lead of her own, against which the order of the allocation can be
  // checked.
  const enquiry = { name: 'Own enquiry', mobile: '9840012345', ownerUserId: next.userId };
  await ask('POST', 'leads', enquiry, admin.token);
  const allocate = async ({ token }: { token: string }, count: number) =>
    (await ask<LeadCallRow[]>('POST', 'LeadCalls/allocate', { count }, token)).body;
  const agreed = (await allocate(leaver, 2)).map(({ leadId }) => leadId);
  for (const [place, leadId] of agreed.entries()) {
    // The place in the list is also the number of days ahead: the first lead is agreed for today
    // (0), the second for tomorrow (1).
    const nextActionDate = dateToUtcIso(addDays(today, place));
    const update = { callStatus: LeadCallStatus.Interested, nextActionDate };
    await ask('PUT', `LeadCalls/${leadId}/status`, update, leaver.token);
  }
  const tomorrow = addDays(today, 1);
  const assign = ({ userId }: { userId: number }, count: number) =>
    ask('POST', 'LeadCalls/assign', { assigneeUserId: userId, count, date: tomorrow }, admin.token);
  // Reads ownership from the leads themselves and not from a call list, so it also finds leads
  // that are listed on another day.
  const leadsOf = async ({ userId }: { userId: number }) => {
    const { body } = await ask<Lead[]>('GET', 'leads', undefined, admin.token);
    return body.filter(({ ownerUserId }) => ownerUserId === userId).map(({ id }) => id);
  };
  const before = await leadsOf(leaver);
  await assign(leaver, 3);
  // What the leaver owns now but did not before is what the assignment for tomorrow brought; this
  // must be worked out before the leaver goes.
  const given = (await leadsOf(leaver)).filter((id) => !before.includes(id));
  await leave((method, path, body) => ask(method, path, body, admin.token), leaver.userId);
  // The order matters: the agreed lead that is due today comes first, then the caller's own
  // enquiry, then the rest.
  const [due, own, ...others] = await allocate(await signIn('devi'), 100);
  expect([due, own]).toMatchObject([{ leadId: agreed[0], isActionDue: true }, { companyName: enquiry.name }]);
  // The second lead was agreed for tomorrow, so even a request for 100 must not hand it out today.
  expect(others.map(({ leadId }) => leadId)).not.toContain(agreed[1]);
  // Whoever is rung up by one of them, and agrees on another day, keeps it.
  const callBack = { callStatus: LeadCallStatus.CallBack, nextActionDate: dateToUtcIso(tomorrow) };
  await ask('PUT', `LeadCalls/${agreed[1]}/status`, callBack, (await signIn('devi')).token);
  expect(await leadsOf(next)).toContain(agreed[1]);
  // Nor does anybody else wait for the day to come on which the leaver was to begin with some.
  await assign(next, 100);
  // arrayContaining is satisfied by an empty list, so the count makes sure that the next check has
  // something to look for.
  expect(given).toHaveLength(3);
  expect(await leadsOf(next)).toEqual(expect.arrayContaining(given));
});

it('lists no lead for a call that was won, lost or made a client since the list was drawn up', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const read = async <T>(path: string) => (await ask<T>('GET', path, undefined, token)).body;
  const listed = (await ask<LeadCallRow[]>('POST', 'LeadCalls/allocate', { count: 4 }, token)).body;
  const [client] = await read<{ id: number }[]>('clients');
  const stages = await read<{ id: number; name: string }[]>('Filter/CRMStatus');
  // Looks the stage up by its name, so the test does not depend on ids; a name that is missing
  // throws here.
  const inStage = (wanted: string) => ({ statusId: stages.find(({ name }) => name === wanted)!.id });
  const ids = listed.map(({ leadId }) => leadId);
  // Each of the first three leads gets one of the changes, on top of the lead as just read. The
  // fourth is left alone and must be all that remains, hence slice(3).
  for (const [i, change] of [{ clientId: client!.id }, inStage('Won'), inStage('Lost')].entries())
    await ask('PUT', `leads/${ids[i]}`, { ...(await read<Lead>(`leads/${ids[i]}`)), ...change }, token);
  expect((await read<LeadCallRow[]>('LeadCalls')).map(({ leadId }) => leadId)).toEqual(ids.slice(3));
});

it("has tomorrow's lists follow what became of the leads today", async () => {
  const { ask, signIn } = await startForTest();
  const as = async (userName?: string) => {
    const { token, userId } = await signIn(userName);
    const call = async <T>(method: string, path: string, body?: unknown) =>
      (await ask<T>(method, path, body, token)).body;
    // Gives one entry for each id in the order asked, and undefined for a lead that is not on the
    // list, so one comparison covers both presence and type.
    const typesOf = async (ids: number[]) => {
      const rows = await call<LeadCallRow[]>('GET', 'LeadCalls');
      return ids.map((id) => rows.find(({ leadId }) => leadId === id)?.assignmentType);
    };
    return { call, userId, typesOf };
  };
  const [manager, meera, suresh] = [await as(), await as('meera'), await as('suresh')];
  // Leads that nobody owns and that have a number, so whatever happens to them below comes from
  // this test.
  const free = (await manager.call<Lead[]>('GET', 'Leads')).filter(
    (lead) => !lead.ownerUserId && lead.mobile,
  );
  // One lead for each story: found by its number, planned by an activity, ticked on the board, and
  // left without a number.
  const [found = 0, planned = 0, ticked = 0, unreachable = 0] = free.map(({ id }) => id);
  const tomorrow = addDays(today, 1);
  const agree = (id: number, day: string) =>
    meera.call<LeadCallRow>('PUT', `LeadCalls/${id}/status`, {
      callStatus: LeadCallStatus.CallBack,
      nextActionDate: dateToUtcIso(day),
    });
  // The lead is read first because the request sends it whole, with the changed fields laid over
  // it.
  const change = async (id: number, fields: Partial<Lead>) =>
    manager.call('PUT', `Leads/${id}`, { ...(await manager.call<Lead>('GET', `Leads/${id}`)), ...fields });

  // Found by their number, on nobody's list.
  expect(await agree(found, today)).toMatchObject({ isActionDue: true, ownerUserId: meera.userId });
  const plan = { activityDate: dateToUtcIso(today), nextActionDate: dateToUtcIso(tomorrow) };
  await meera.call('POST', `LeadCalls/${planned}/activity`, plan);
  // On the board, for all that are ticked at once.
  await meera.call('POST', 'Leads/Activity/bulk', [
    { leadId: ticked, activityDate: today, nextActionDate: tomorrow },
  ]);
  await change(unreachable, { mobile: ' ' });

  const listed = await meera.call<LeadCallRow[]>('POST', 'LeadCalls/allocate', { count: 100 });
  // The found lead is left out, as it is on the list for its agreed action and not as a fresh
  // allocation.
  const others = listed.map(({ leadId }) => leadId).filter((id) => id !== found);
  expect(others).not.toContain(unreachable);
  const [given = 0, lent = 0, declined = 0, lost = 0] = others;
  // A new owner takes the lead off one list and onto the other on the same day.
  await change(given, { ownerUserId: suresh.userId });
  expect([await meera.typesOf([given]), await suresh.typesOf([given])]).toEqual([[undefined], [0]]);
  // Both are agreed for tomorrow before they are lent, because only an action due on that day can
  // be lent. One of them then declines, which must end its loan as well.
  for (const leadId of [lent, declined]) {
    await agree(leadId, tomorrow);
    const loan = { leadId, assigneeUserId: suresh.userId, date: tomorrow };
    expect(await manager.call('POST', 'LeadCalls/temporary-assign', loan)).toEqual({ success: true });
  }
  await meera.call('PUT', `LeadCalls/${declined}/status`, { callStatus: LeadCallStatus.NotInterested });
  const stages = await manager.call<{ id: number; name: string }[]>('GET', 'Filter/CRMStatus');
  const statusId = stages.find(({ name }) => name === 'Lost')!.id;
  await meera.call('PUT', `LeadCalls/${lost}/lead-status`, { statusId });

  vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${tomorrow}T06:00:00Z`) });
  // The expected lists below follow this order, place by place.
  const leads = [found, planned, ticked, given, lent, declined, lost];
  const { ActionDue, Allocated, Temporary } = LeadCallAssignmentType;
  const none = undefined;
  // The found lead was agreed for today and not called since, so it is still due tomorrow. The
  // lent one is missing here because it is with its borrower.
  const ofMeera = [ActionDue, ActionDue, ActionDue, none, none, none, none];
  expect(await (await as('meera')).typesOf(leads)).toEqual(ofMeera);
  // The lead with the new owner stays allocated there on the next day. Those that declined or were
  // lost are on neither list.
  const ofSuresh = [none, none, none, Allocated, Temporary, none, none];
  expect(await (await as('suresh')).typesOf(leads)).toEqual(ofSuresh);
});

const { Interested, NotInterested, NotPicked, CallBack } = LeadCallStatus;
/**
 * The path may contain {id}, which is filled in when the step is run.
 */
type Step = [method: string, path: string, body: Record<string, unknown>];
/**
 * Counts from the day on which the step runs, not from the start of the week: at(2) on day 1 is
 * day 3.
 */
type At = (inDays: number) => string;
/** An activity from the register, with or without a next day. */
const plan =
  (inDays?: number, action = '') =>
  (at: At): Step => [
    'POST',
    'Leads/Activity',
    { action, activityDate: at(0), nextActionDate: inDays && at(inDays), note: 'Register' },
  ];
/**
 * The stage is given by name and exchanged for its id before the request is sent.
 */
const record =
  (callStatus: LeadCallStatus, inDays?: number, stage?: string) =>
  (at: At): Step => [
    'PUT',
    'LeadCalls/{id}/status',
    { callStatus, nextActionDate: inDays && dateToUtcIso(at(inDays)), stage },
  ];
/**
 * The fields are laid over the lead as it is read at that moment, because the register takes it
 * whole.
 */
const inRegister =
  (makeFields: (at: At) => Record<string, unknown>) =>
  (at: At): Step => ['PUT', 'Leads/{id}', makeFields(at)];

// Steps are keyed by the day they happen on, 0 to 6. The last text has one place for each day: its
// digit if the lead is listed once that day's steps are done, a dot if not. In ".1..456" the lead
// is not picked up on day 0 and is back on day 1, where a call in three days is planned; it still
// shows that day, then rests until 1 + 3 = 4.
it.each<[what: string, steps: Record<number, ((at: At) => Step)[]>, listedOn: string]>([
  ['has come with a date', { 0: [inRegister((at) => ({ nextActionDate: at(2) }))] }, '..23456'],
  ['is planned in the register', { 0: [plan(2)] }, '..23456'],
  ['is planned by its finder', { 0: [inRegister(() => ({ ownerUserId: null })), plan(2)] }, '..23456'],
  ['is dealt with in the register', { 0: [plan(2)], 3: [plan()] }, '..23...'],
  ['gets a greeting with all others', { 0: [plan(2)], 3: [plan(undefined, 'WhatsApp')] }, '..23456'],
  ['asks the office for a later call', { 0: [record(NotPicked)], 1: [plan(3)] }, '.1..456'],
  ['was called interested by mistake', { 0: [record(Interested, 5), record(NotPicked)] }, '.123456'],
  ['is won with a follow-up', { 0: [record(Interested, 3, 'Won')] }, '...3456'],
  ['is lost first', { 0: [record(CallBack, 2)], 1: [inRegister(() => ({ stage: 'Lost' }))] }, '.......'],
  ['is lost and then planned', { 0: [inRegister(() => ({ stage: 'Lost' }))], 1: [plan(2)] }, '...3456'],
  ['is a client by then', { 0: [record(CallBack, 2)], 1: [inRegister(() => ({ clientId: 1 }))] }, '.......'],
  ['declines and thinks better of it', { 0: [record(NotInterested)], 2: [plan(2)] }, '....456'],
])('lists a lead that %s on the days on which it is to be called', async (_what, steps, listedOn) => {
  const { ask, signIn } = await startForTest();
  vi.useFakeTimers({ toFake: ['Date'] });
  // Kept outside the loop, since the same lead is followed through all seven days.
  let id = 0;
  let listed = '';
  for (let day = 0; day < 7; day += 1) {
    vi.setSystemTime(`${addDays(today, day)}T06:00:00Z`);
    const { token, userId } = await signIn('meera');
    const call = async <T>(method: string, path: string, body?: unknown) =>
      (await ask<T>(method, path, body, token)).body;
    const isListed = async () =>
      (await call<LeadCallRow[]>('GET', 'LeadCalls')).some(({ leadId }) => leadId === id);
    const stages = await call<{ id: number; name: string }[]>('GET', 'Filter/CRMStatus');
    const lead = { name: 'Sundaram Silks', mobile: '98400 12345', ownerUserId: userId };
    // Creates the lead on day 0 only; from then on the id is set and the right side is not
    // evaluated.
    id ||= (await ask<{ model: Lead }>('POST', 'Leads', lead, (await signIn()).token)).body.model.id;
    // The answer is dropped. The list is read so that the steps meet a day whose list has been
    // asked for already.
    await isListed();
    for (const step of steps[day] ?? []) {
      // The stage is taken out of the body here, as it is only a name within this table.
      const [method, path, { stage, ...body }] = step((inDays) => addDays(today, day + inDays));
      const stageId = stages.find(({ name }) => name === stage)?.id;
      const known = path === 'Leads/{id}' ? await call<Lead>('GET', `Leads/${id}`) : { leadId: id };
      // The stage's id goes out under both names, so that one body serves the register as well as
      // the calls. Without a stage neither name is sent.
      const sent = { ...known, ...body, ...(stageId && { statusId: stageId, leadStatusId: stageId }) };
      await call(method, path.replace('{id}', String(id)), sent);
    }
    listed += (await isListed()) ? day : '.';
  }
  expect(listed).toBe(listedOn);
});
