/*
 * Pins down what the API functions put on the wire and how they read the replies. A catch-all
 * server records each request, and the table compares it with the expected method, path, query
 * and, where given, body. The tests after it cover an upload, which calls reject, and how reply
 * bodies are judged. They guard agreements with the server that types cannot show, such as the
 * case of a path or the form of a date.
 */
import { http, HttpResponse } from 'msw';
import { setupServer } from 'msw/node';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { importLeads } from '@/core/files/upload';
import { httpHelper } from '@/core/http/httpHelper';
import { clearUserLoginData, setUserLoginData } from '@/core/session/loginStore';
import type { Attendance } from '@/core/types/attendance';
import { getAttendance, checkoutAttendanceOnLogout, updateAttendance } from '@/core/api/attendanceService';
import { bulkUploadClientContacts } from '@/core/api/clientContactService';
import * as clientGroups from '@/core/api/clientGroupService';
import * as clients from '@/core/api/clientService';
import { getDailySummary, getWeeklyProgressionTasks } from '@/dashboards/dashboardService';
import { getTrainingVideos } from '@/core/api/lookupService';
import { wasAccepted } from '@/core/api/replyBodies';
import { listOf, modelsOf, recordOf } from '@/core/http/promised';
import {
  getClientReports,
  getCostAnalysisReport,
  getTaskDueAgeSummary,
  getTaskFeeReport,
  getTimeSheetReport,
} from '@/core/api/reportService';
import { removeStatusConstraintLink } from '@/core/api/statusConstraintService';
import { getTaskComments, uploadAudioComment } from '@/tasks/comments/taskCommentService';
import { createTaskRisk } from '@/tasks/detail/risks/taskRiskService';
import {
  changeTask,
  exportAllTasks,
  getCompletedTasks,
  getTaskBoard,
  getTaskListPaged,
  getTasksByMasterStatus,
  moveTask,
} from '@/core/api/taskService';
import { updateTaskTag } from '@/tasks/tags/taskTagService';
import { transferUserAssignments } from '@/core/api/userService';

/**
 * Holds the last request only, so a call that sends several is judged by its final one. It is
 * emptied after each test; otherwise a call that sends nothing could be compared with the request
 * of the row before.
 */
let sent: { line: string; body: string } | undefined;
/**
 * Answers any method and path alike, so that no row needs a handler of its own.
 */
const server = setupServer(
  http.all('*', async ({ request }) => {
    const { pathname, search } = new URL(request.url);
    // Drops the '/api/' prefix and keeps the query in its encoded form. A search for 'a&b c' must
    // thus appear as 'a%26b%20c'; encoded twice, it would show '%2526'.
    const line = `${request.method} ${pathname.replace('/api/', '')}${search}`;
    sent = { line, body: await request.text() };
    return HttpResponse.json({ success: true, id: 6 });
  }),
);

beforeAll(() => server.listen());
// Handlers added by `server.use` are removed here, so that the refusals of one test do not reach
// the next. The login goes too, as the voice note test signs a user in.
afterEach(() => {
  server.resetHandlers();
  clearUserLoginData();
  sent = undefined;
});
afterAll(() => server.close());

/**
 * Without a zone in the text the date is midnight in local time, so '2025-01-05' goes out as
 * 1/5/2025 wherever the tests run. The client summary row is different: it expects
 * 2025-02-28T18:30Z for the first of March, which holds only where local time is five and a half
 * hours ahead of UTC.
 */
const day = (text: string) => new Date(`${text}T00:00:00`);
/**
 * The id is 0 so that the 40 expected in the body can come only from the argument of
 * `updateAttendance`.
 */
const record: Attendance = { id: 0, userId: 12, checkInTime: '2025-03-03T04:00:00.000Z' };
/**
 * Has an id and a company on purpose: the expected body lacks both.
 */
const tag = { id: 3, companyId: 1, name: 'GST', colorCode: '#0d6efd' };

// Each row gives a rule, a call, the request line and, if it matters, the body. Many rows pass
// values that stand for no filter, such as 0, 'all', an empty text or an empty list, and expect
// them to be absent: the second row has five such filters and keeps only company, page and page
// size. Other rows show where a false value must be sent, as with `showDone` and `showInactive`.
// Path and parameter names differ in case between endpoints, and the rows hold them as they are.
test.each<[string, () => Promise<unknown>, string, unknown?]>([
  [
    'dates of the board as month/day/year',
    () => getTaskBoard(day('2025-01-05'), day('2025-02-04'), 7, false),
    'GET tasks/board?companyId=7&fromDate=1/5/2025&toDate=2/4/2025&showDone=false',
  ],
  [
    'filters that hold nothing are left out',
    () =>
      getTaskListPaged(7, 1, 50, {
        priorityId: 0,
        invoiceStatusId: 0,
        isBillable: false,
        titleSearch: '',
        clientIds: [],
      }),
    'GET tasks/paged?companyId=7&page=1&pageSize=50',
  ],
  [
    'searches are encoded once, and the sort starts ascending',
    () => getTaskListPaged(7, 2, 25, { clientIds: [3, 5, 8], titleSearch: 'a&b c', isBillable: true }, 'due'),
    'GET tasks/paged?companyId=7&page=2&pageSize=25&isBillable=true&titleSearch=a%26b%20c&clientId=3,5,8&sortColumn=due&sortDirection=asc',
  ],
  [
    'the export filters as the page does',
    () => exportAllTasks(7, { assigneeIds: [4], statusIds: [1, 2], teamIds: [9], reviewerIds: [6] }),
    'GET tasks/paged?companyId=7&fetchAll=true&assignedTo=4&reviewerId=6&includeStatus=1,2&teamId=9',
  ],
  [
    'an end date alone opens the query',
    () => getTasksByMasterStatus(3, undefined, day('2025-02-04')),
    'GET tasks/masterstatus/3?toDate=2/4/2025',
  ],
  ['half a period counts as none', () => getCompletedTasks(undefined, 'x'), 'GET Tasks/completed?days=0'],
  ['comments have a singular path', () => getTaskComments(6), 'GET task/6/Comments'],
  [
    'a cleared date is named, as what is left out of a whole task stays as it was',
    () => changeTask(6, () => ({ id: 6, title: 'Audit', startDate: '' })),
    'PUT tasks',
    { id: 6, title: 'Audit', startDate: null, targetDate: null },
  ],
  [
    'a tag sends its text only',
    () => updateTaskTag(3, tag),
    'PUT tasks/tags/3',
    { name: 'GST', colorCode: '#0d6efd' },
  ],
  [
    'a risk names its task',
    () => createTaskRisk(6, { risk: 'late', impact: 'low' }, 'a'),
    'POST Tasks/risk',
    { taskId: 6, risk: 'late', impact: 'low' },
  ],
  [
    'every client and every user are no filter',
    () => getCostAnalysisReport(4, 0, 'all', undefined, undefined, 5, true),
    'GET CostAnalysis?CompanyId=4&isTimeSheet=true',
  ],
  [
    'a report of one client and user in a period',
    () => getTimeSheetReport(4, 2, 8, day('2025-03-01'), day('2025-03-31'), 5),
    'GET Reports/timesheets?CompanyId=4&ClientId=2&assignedTo=8&startDate=3/1/2025&endDate=3/31/2025',
  ],
  [
    'overdue tasks of a team',
    () => getTaskDueAgeSummary(4, 1, 1, undefined, undefined, 1, 7),
    'GET Reports/taskdueage?CompanyId=4&teamId=7',
  ],
  [
    'the client summary takes UTC instants under lower-case names',
    () => getClientReports(4, 0, day('2025-03-01'), day('2025-03-31')),
    'GET Reports/client-work-summary?CompanyId=4&startdate=2025-02-28T18:30:00.000Z&enddate=2025-03-30T18:30:00.000Z',
  ],
  ['fees without a filter', () => getTaskFeeReport(), 'GET TaskFee'],
  ['fees of one client', () => getTaskFeeReport(undefined, undefined, 9, 0), 'GET TaskFee?clientId=9'],
  [
    'days of the summary go out as they are',
    () => getDailySummary('2025-01-01', '2025-01-31'),
    'GET dashboard/daily-summary?fromDate=2025-01-01&toDate=2025-01-31',
  ],
  [
    'own weekly tasks name no team',
    () => getWeeklyProgressionTasks('my', 'stillopen', 0),
    'GET Reports/weekly-progression/tasks?scope=my&metric=stillopen',
  ],
  [
    'attendance of calendar days',
    () => getAttendance(12, '2025-03-01', day('2025-03-31')),
    'GET Attendance?userId=12&fromDate=3/1/2025&toDate=3/31/2025',
  ],
  [
    'a changed attendance carries the id of its path',
    () => updateAttendance(40, record),
    'PUT Attendance/40',
    { ...record, id: 40 },
  ],
  [
    'a transfer has an empty record as body',
    () => transferUserAssignments(1, 2),
    'POST user/1/transfer/2',
    {},
  ],
  [
    'inactive clients only when asked',
    () => clients.getClientSearch(7),
    'GET Clients?companyId=7&showInactive=false',
  ],
  ['groups of a company', () => clients.getClientGroups(7), 'GET ClientGroups?companyId=7'],
  ['groups of one’s own company', () => clientGroups.getClientGroups(), 'GET ClientGroups'],
  ['the misspelt path of the videos', () => getTrainingVideos(), 'GET Filter/TrainigVideos'],
  [
    'a dry run of an import',
    () => bulkUploadClientContacts(new FormData(), true),
    'POST ClientContact/bulk?dryRun=true',
  ],
  [
    'a link is removed by its query',
    () => removeStatusConstraintLink(5, 2, 9),
    'DELETE StatusConstraint/links?constraintId=5&entityType=2&entityId=9',
  ],
])('%s', async (_rule, call, line, body) => {
  await call();
  // Compares the whole line, so the order and the case of the parameters count as well.
  expect(sent?.line).toBe(line);
  // Rows without a body leave it unchecked. An empty object is truthy, so the transfer row does
  // check that '{}' was sent.
  if (body) expect(JSON.parse(sent?.body ?? '')).toEqual(body);
});

test('a voice note goes out as one file named after its author', async () => {
  setUserLoginData({ token: 't', refreshToken: 'r', userName: 'user1', userId: 1, companyId: 1 });
  // Replacing `post` catches the form before it is serialised, so its file can be read directly.
  const post = vi.spyOn(httpHelper, 'post').mockResolvedValue(undefined);
  await uploadAudioComment(new Blob(['sound'], { type: 'audio/webm' }), 6);
  // The fallback turns a call that never came into a failed comparison of `path` instead of an
  // error while destructuring.
  const [path, form] = post.mock.lastCall ?? [];
  expect(path).toBe('TaskComments/audio/upload?taskId=6');
  expect(((form as FormData).get('file') as File).name).toMatch(/^user1-\d{13}\.wav$/);
  // `afterEach` restores no spies, so without this line later posts would still end in the mock.
  post.mockRestore();
});

// Callers that handle a failure themselves need the rejection, with the status or the server's
// message in it. Other calls resolve to undefined, so their callers must check for a missing
// reply.
test('only the calls whose callers handle a failure reject', async () => {
  server.use(http.all('*', () => HttpResponse.json({ message: 'No' }, { status: 400 })));
  const refused = { response: { status: 400 } };
  await expect(checkoutAttendanceOnLogout()).rejects.toMatchObject(refused);
  // The body must survive in the error, as it holds the server's reason.
  await expect(importLeads(new FormData(), 'a')).rejects.toMatchObject({
    response: { data: { message: 'No' } },
  });
  // The same call is made with and without the last argument: with true the refusal rejects,
  // without it the promise resolves to undefined.
  await expect(moveTask({ id: 1, status: 2 }, true)).rejects.toMatchObject(refused);
  await expect(moveTask({ id: 1, status: 2 })).resolves.toBeUndefined();
});

// Only an explicit false under `success` or the other spelling, `sucess`, makes a present reply a
// refusal. A body without either flag, like `{ id: 4 }`, is accepted.
test('an empty reply is a yes, a missing one or a refusal is not', () => {
  const reply = (data: unknown) => ({ data, status: 200 }) as Parameters<typeof wasAccepted>[0];
  expect([undefined, reply({ success: false }), reply({ sucess: false })].map(wasAccepted)).toEqual([
    false,
    false,
    false,
  ]);
  expect([reply(''), reply({ id: 4 }), reply({ sucess: true })].map(wasAccepted)).toEqual([true, true, true]);
});

test('a read gives the kind of body it promises, or counts as failed', async () => {
  // Keeps the expected messages out of the test output and counts them for the last check.
  const told = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const page = '<html>Maintenance</html>';
  const body = (data: unknown) => Promise.resolve({ data }) as never;
  // An array stays as it is, a single record becomes a list of one, and an empty or undefined body
  // becomes an empty list. A page of HTML or a body with `success: false` gives undefined, so that
  // a failure is not mistaken for an empty list.
  const lists = [[{ id: 1 }], { id: 4 }, '', undefined, page, { success: false }];
  expect(await Promise.all(lists.map(async (data) => (await listOf(body(data)))?.data))).toEqual([
    [{ id: 1 }],
    [{ id: 4 }],
    [],
    [],
    undefined,
    undefined,
  ]);
  // The record must carry the id asked for, and '7' as text matches 7. Another id, a missing one,
  // a list, a page and an empty body all count as failed.
  const records = [{ id: 7 }, { id: '7' }, { id: 8 }, {}, [{ id: 7 }], page, ''];
  const kept = await Promise.all(records.map(async (data) => Boolean(await recordOf(body(data), 7))));
  expect(kept).toEqual([true, true, false, false, false, false, false]);
  // An envelope without a `model` gives an empty list if it reports success or has the key at all;
  // a refusal, a bare message and a page give undefined.
  const envelopes = [{ success: true }, { model: undefined }, { success: false }, { message: 'Down' }, page];
  const models = await Promise.all(envelopes.map(async (data) => (await modelsOf(body(data)))?.data.model));
  expect(models).toEqual([[], [], undefined, undefined, undefined]);
  // Each failed read is logged once: two of the lists, five of the records and three of the
  // envelopes.
  expect(told).toHaveBeenCalledTimes(10);
  told.mockRestore();
});
