// @vitest-environment jsdom
import { AxiosError } from 'axios';
import { beforeAll, expect, it, vi } from 'vitest';
import writeWorkbook from 'write-excel-file/node';
import { saveAsset, saveAssetRegister } from '@/admin/assets/assetService';
import { saveCrmStatus } from '@/admin/crmStatuses/crmStatusService';
import { saveEmployeeGrade } from '@/admin/employeeGrades/employeeGradeService';
import { saveRole } from '@/admin/roles/roleService';
import type { Invoice } from '@/core/types/invoice';
import { saveInvoice } from '@/billing/invoices/invoiceService';
import type { BillingEntity, InvoiceBankAccount } from '@/core/types/billingEntity';
import {
  createBankAccount,
  createBillingEntity,
  getBillingEntities,
} from '@/billing/settings/invoiceSettingsService';
import { createEmptyZohoInvoice, createEmptyZohoItem } from '@/core/rules/zohoDocument';
import { createZohoInvoice } from '@/billing/zoho/zohoService';
import { saveClientContact } from '@/core/api/clientContactService';
import { saveClientCredentials } from '@/core/api/clientCredentialService';
import { saveTeam, saveTeamMember } from '@/core/api/teamService';
import { getTaskPayments, saveReceiptOnce, saveTaskFee } from '@/core/api/taskFeeService';
import { saveClientGroup } from '@/core/api/clientGroupService';
import { saveClient } from '@/core/api/clientService';
import { saveLeaveRequest, saveLeaveType, savePublicHoliday } from '@/core/api/leaveService';
import { saveProject, saveProjectChecklist } from '@/core/api/projectService';
import { saveStatusConstraint, saveTaskStatus } from '@/core/api/statusConstraintService';
import { saveAttachment } from '@/core/api/taskAttachmentService';
import { saveTask } from '@/core/api/taskService';
import { saveBulkTimesheets, saveTimesheet } from '@/core/api/timesheetService';
import { getUserSearch, saveUser } from '@/core/api/userService';
import { importAssetRegister } from '@/core/files/upload';
import { HttpHelper, httpHelper } from '@/core/http/httpHelper';
import { getUserId, setUserLoginData } from '@/core/session/loginStore';
import { addLeads, createActivitiesBulk, createActivity } from '@/leads/leadService';
import {
  assignLeads,
  getCallDashboard,
  updateLeadCallStatus,
  updateLeadStatus,
} from '@/leads/calls/leadCallService';
import type { LeadCallRow } from '@/core/rules/leadCall';
import { toFormData } from '@/shell/issues/issueForm';
import { createIssue } from '@/shell/issues/issueService';
import { createUserView } from '@/tasks/board/panel/userViewService';
import {
  saveChecklistTemplate,
  saveTaskChecklist,
  saveTaskChecklistItem,
} from '@/tasks/checklist/checklistService';
import { createTaskTag } from '@/tasks/tags/taskTagService';
import { saveTaskComment } from '@/tasks/comments/taskCommentService';
import { bodyOf, newTask } from '@/tasks/detail/copy/taskCopy';
import { saveClientReminder, SaveTaskMessages } from '@/tasks/detail/messages/clientMessageService';
import { createTaskRisk } from '@/tasks/detail/risks/taskRiskService';
import {
  saveServicePackage,
  saveServicePackageClient,
  saveServicePackagetask,
} from '@/tasks/packages/servicePackageService';
import { saveTaskBulkUpload } from '@/tasks/register/upload/taskBulkUploadService';
import { saveTaskSchedules } from '@/tasks/schedules/taskSchedulerService';
import { samplePassword } from './sample/sampleLogins';
import { startService, type RunningService } from './startService';

let service: RunningService;
/**
 * Talks to the started service directly. The tests also use it to look at what is stored without
 * going through the mocked `httpHelper`.
 */
let reach: HttpHelper;
/**
 * The genuine request function, kept aside so that a mocked request can still reach the service.
 */
let carryOut: HttpHelper['client']['request'];

// Starts one service for all tests, so they share its data and see what earlier ones stored. That
// is why the later tests compare counts before and after instead of expecting fixed totals.
beforeAll(async () => {
  service = await startService({ tasks: 20, clients: 15 });
  reach = new HttpHelper(`${service.url}/api`);
  const login = await reach.post('user/authenticate', { userName: 'priya', password: samplePassword() });
  // The cases read the signed-in user with `getUserId()`, so the login has to be in the store
  // before they run.
  setUserLoginData(login?.data as never);
  // Writes a real workbook in memory and puts it into a form that is declared further down. This
  // works because the hook runs only after the whole module has been evaluated.
  const fill = async (form: FormData, rows: string[][]) =>
    form.append('file', new File([new Uint8Array(await writeWorkbook(rows).toBuffer())], 'Filled.xlsx'));
  await fill(upload, [['Title'], ['Return for March']]);
  await fill(register, [
    ['Client', 'Asset', 'In/Out', 'Date'],
    ['C0001', 'Digital signature token', 'In', '15/04/2026'],
  ]);
  // Taken before `loseAnswer` puts a spy on `request`. Looked up later, it would be the spy
  // itself. The binding keeps the client as `this`.
  carryOut = reach['client'].request.bind(reach['client']);
  // The app's save functions call the shared `httpHelper`; these three spies pass their calls on
  // to the service started here.
  vi.spyOn(httpHelper, 'get').mockImplementation((...args) => reach.get(...args) as never);
  vi.spyOn(httpHelper, 'post').mockImplementation((...args) => reach.post(...args) as never);
  vi.spyOn(httpHelper, 'put').mockImplementation((...args) => reach.put(...args) as never);
  // Vitest runs a function returned from `beforeAll` as the clean-up after the last test.
  return () => service.close();
});

const now = () => new Date().toISOString();
const today = now().slice(0, 10);
/**
 * A full moment, fixed when the module loads. The fee is dated with it, while the advance uses a
 * plain day, so both forms are sent.
 */
const opened = now();
/**
 * Both forms are still empty here and are filled in `beforeAll`; the cases hold the same objects
 * and see the files.
 */
const upload = new FormData();
const register = new FormData();
const line = { id: 0, taskId: 101, title: 'Call', order: 90, checked: false };
const activity = {
  id: 0,
  leadId: 1,
  activityDate: today,
  action: 'Visit',
  note: 'Wants an offer',
  nextAction: 'Call',
  nextActionDate: '2031-05-02',
  createdBy: '',
  createdDate: 0,
};
/**
 * A function, so that each call gives a new object with its own creation time. A test that repeats
 * an entry must keep the object instead of calling this again.
 */
const entry = () => ({
  taskId: 101,
  timeSpent: 30,
  startDateTime: `${today}T00:00:00.000Z`,
  timeCreated: now(),
  description: 'Call with client',
});

/**
 * One save per kind of record, keyed by the name shown in the test title. The id passed in marks
 * the attempt: sent again with the same id, the request has to count as the same one. Names listed
 * in `unnamed` must match these keys exactly.
 */
const cases: Record<string, (id: string) => Promise<unknown>> = {
  'task of the form': (id) =>
    saveTask(
      bodyOf({
        ...newTask(),
        title: 'Audit ',
        description: '<p>a</p>',
        clientId: 1,
        projectId: 1,
        targetDate: today,
        taskAssignees: [{ assigneeId: getUserId()!, assigneeName: 'x', createdBy: 1, createdDate: now() }],
      }),
      id,
    ),
  comment: (id) =>
    saveTaskComment(
      {
        taskId: 101,
        comment: 'Done',
        commentedBy: 'priya',
        createdDate: now(),
        contentType: 'text',
        mentionedUserIds: [],
      },
      id,
    ),
  'time entry': (id) => saveTimesheet(entry(), id),
  'time entries': (id) => saveBulkTimesheets([entry(), { ...entry(), taskId: 102 }], [id, `${id}2`]),
  document: (id) => saveAttachment(upload, 101, id),
  risk: (id) => createTaskRisk(101, { risk: 'Late', impact: 'low' }, id),
  'checklist line': (id) => saveTaskChecklistItem(line, id),
  // Takes no id from the test, so the repeat has to be recognised without one from the caller.
  // With `isReplace` false the line is sent as an addition to the list.
  checklist: () => saveTaskChecklist({ taskId: 101, isReplace: false, checklistItems: [line] }),
  'checklist template': (id) =>
    saveChecklistTemplate(
      {
        id: 0,
        name: 'Audit',
        checklistTemplateItems: [{ id: 0, title: 'Call', order: 1 }],
      },
      id,
    ),
  'e-mail': (id) =>
    SaveTaskMessages({ title: 'GST', body: '<p>a</p>', clienId: 1, taskId: 101, attachmentUrls: [] }, id),
  reminder: (id) => saveClientReminder({ title: 'GST', clienId: 1, clientId: 1, taskId: 101 }, id),
  // Charges 300.3 and pays 100 of it in the same save, without a payment mode.
  fee: (id) =>
    saveTaskFee(
      {
        taskId: 101,
        clientId: 1,
        feesAmount: 300.3,
        paidAmount: 100,
        paymentModeId: null,
        description: 'Audit',
        paymentDate: opened,
        type: 'Payment',
      },
      id,
    ),
  // The counterpart of the fee: nothing is charged, and 50 is paid ahead.
  advance: (id) =>
    saveTaskFee(
      {
        taskId: 101,
        clientId: 1,
        feesAmount: 0,
        paidAmount: 50,
        paymentModeId: 1,
        description: 'Audit',
        paymentDate: today,
        type: 'Advance',
      },
      id,
    ),
  project: (id) => saveProject({ name: 'Audit', companyId: 2 }, id),
  'project line': (id) => saveProjectChecklist({ projectId: 1, checkListName: 'Call' }, id),
  client: (id) => saveClient({ name: 'Acme ', mobile: '1', companyId: 2 }, id),
  contact: (id) =>
    saveClientContact({ clientId: 1, contactPerson: 'Ravi', isAdminOnly: false, enableWhatsapp: false }, id),
  credential: (id) => saveClientCredentials({ clientId: 1, userName: 'ravi', password: 'secret' }, id),
  'client group': (id) => saveClientGroup({ name: 'Mills', clientGroupClients: [{ clientId: 2 }] }, id),
  team: (id) => saveTeam({ name: 'Night', leadUserId: String(getUserId()) }, id),
  'public holiday': (id) =>
    savePublicHoliday({ companyId: 2, holidayDate: '2027-02-16', reason: 'Fair' }, id),
  'leave type': (id) => saveLeaveType({ companyId: 2, type: 'Study', totalPerYear: '5' }, id),
  // One day from its second half on, which makes the 0.5 days sent along.
  leave: (id) =>
    saveLeaveRequest(
      {
        companyId: 2,
        userId: getUserId()!,
        fromDate: '2027-02-16',
        toDate: '2027-02-16',
        numberOfDays: 0.5,
        isStartSecondHalf: true,
        isEndFirstHalf: false,
      },
      id,
    ),
  'task status': (id) => saveTaskStatus({ name: 'Parked', masterId: '2', colorCode: '#123456' }, id),
  rule: (id) =>
    saveStatusConstraint(
      {
        name: 'Filed',
        toStatusId: 3,
        isActive: true,
        fields: [{ label: 'Number', fieldType: 1, isRequired: true }],
      },
      id,
    ),
  user: (id) =>
    saveUser(
      {
        companyId: 2,
        userName: 'newcomer',
        fullName: 'New',
        password: 'Sturdy-words-7',
        role: 'User',
        userClients: [],
      },
      id,
    ),
  tag: (id) => createTaskTag({ name: 'Odd', colorCode: '#123456' }, id),
  asset: (id) => saveAsset({ companyId: 2, clientId: 1, assetName: 'Token', expiryDate: '2031-01-01' }, id),
  'asset movement': (id) =>
    saveAssetRegister({ companyId: 2, clientId: 1, assetId: 1, isIn: true, inOutDate: today }, id),
  'import of asset movements': (id) => importAssetRegister(register, id),
  'CRM status': (id) => saveCrmStatus({ id: 0, name: 'Cold', colorCode: '#123456', order: 9 }, id),
  grade: (id) => saveEmployeeGrade({ grade: 'Z' }, id),
  role: (id) =>
    saveRole({ name: 'Guest', permissions: [{ permissionId: 2 }, { permissionId: 1 }] } as never, id),
  lead: (id) =>
    addLeads({ id: 0, name: 'Sri Traders', mobile: '98400 11111', statusId: 0, statusName: '' }, id),
  activity: (id) => createActivity(activity, id),
  activities: (id) => createActivitiesBulk([activity, { ...activity, leadId: 2 }], id),
  issue: (id) =>
    createIssue(toFormData({ title: 'Jumps', description: 'It does.', issueCategory: 'Issue' }), id),
  view: (id) =>
    createUserView({ viewName: 'Mine', isShared: false, config: '{}', pageName: 'TaskBoard' }, id),
  'service package': (id) => saveServicePackage({ title: 'Start-up', projectId: 1, currency: 'INR' }, id),
  'package task': (id) => saveServicePackagetask({ servicePackageId: 1, title: 'Register' }, id),
  onboarding: (id) =>
    saveServicePackageClient(
      {
        servicePackageId: 1,
        projectId: 1,
        clientId: 1,
        clientName: 'Mills',
        startDate: '2031-01-01',
        servicePackageClientTasks: [],
      },
      id,
    ),
  // A receipt belongs to a fee, so this case needs task 101 to have at least one. It takes the
  // first that the service lists.
  receipt: async (id) => {
    const fee = (await getTaskPayments(101))!.data[0]!;
    return saveReceiptOnce({ taskFeeId: fee.id, amount: 1, paymentDate: today }, id);
  },
  'bank account': async (id) => {
    // The account hangs on a billing entity, whose id is read from the service; at least one must
    // exist.
    const [{ id: invoiceSettingsId }] = (await getBillingEntities())!.data as [BillingEntity];
    const account = { id: 0, invoiceSettingsId, bankName: 'SBI', bankAccountNumber: '123' };
    return createBankAccount(account as InvoiceBankAccount, id);
  },
  // Head and line agree: 100 plus 18 tax makes 118 in both.
  invoice: (id) =>
    saveInvoice(
      {
        id: 0,
        invoiceNumber: 'A/77',
        clientId: 1,
        invoiceDate: today,
        totalAmount: 118,
        amount: 100,
        tax: 18,
        invoiceItems: [{ invoiceId: 0, item: 'Audit', qty: 1, amount: 100, tax: 18, totalAmount: 118 }],
      } as Invoice,
      id,
    ),
  'team member': async (id) => {
    // Takes the last user listed for company 2. The id goes out as a string, unlike the numeric
    // one that comes in.
    const user = (await getUserSearch(2))!.data.at(-1)!;
    const member = { teamId: 1, companyId: 2, userId: String(user.id), userName: user.userName };
    return saveTeamMember(member, id);
  },
  schedule: (id) =>
    saveTaskSchedules(
      { companyId: 2, taskTitle: 'GST ', period: 'monthly', clients: [{ clientId: 1, clientName: '' }] },
      id,
    ),
  'task upload': (id) => saveTaskBulkUpload(upload, id),
  'billing company': (id) => createBillingEntity({ id: 0, billingName: 'Second' } as BillingEntity, id),
  'Zoho invoice': (id) =>
    createZohoInvoice(
      {
        ...createEmptyZohoInvoice(1, ''),
        items: [{ ...createEmptyZohoItem(), item: 'Audit', rate: 500, taxPercentage: 18 }],
      },
      id,
    ),
};

/**
 * Carries a code but no response, which is how axios reports a connection that broke before an
 * answer came.
 */
const lost = new AxiosError('Network Error', 'ERR_NETWORK');
/** The next request is carried out, and its answer gets lost. */
function loseAnswer() {
  // Returned while still empty and filled once the request has run, so callers look into it only
  // after the save.
  const answers: Made[] = [];
  // Only the next call of `request` is caught, whichever it is; later ones go through as usual.
  // The function must therefore be called right before the save whose answer should vanish.
  vi.spyOn(reach['client'], 'request').mockImplementationOnce(async (request) => {
    // Waits for the service to finish before failing. Throwing first would test a request that
    // never arrived, not one that was stored without the caller knowing.
    answers.push((await carryOut<Made>(request)).data);
    throw lost;
  });
  return answers;
}

/**
 * Answers carry the new id either inside `model` or at the top level.
 */
interface Made {
  id?: number;
  model?: { id?: number };
}
/**
 * Prefers the id inside `model`; an answer without any id, or none at all, gives undefined.
 */
const idIn = (answer: Made = {}) => answer.model?.id ?? answer.id;

/**
 * Cases whose answer is not required to bring a numeric id in `model`.
 */
const unnamed = [
  'time entries',
  'activities',
  'task upload',
  'checklist',
  'import of asset movements',
  'issue',
  'Zoho invoice',
];

// Each save is called just once, so the second request has to come from the code beneath it. A
// save that passed the network error on would fail here.
it.each(Object.entries(cases))('stores one %s though the answer gets lost', async (name, save) => {
  const lostAnswers = loseAnswer();
  const reply = (await save('the same')) as { data?: Made } | undefined;
  expect(reply?.data).toMatchObject({ success: true });
  // The lost answer and the one that got through must name the same record. Storing a second one
  // would give a new id, say 12 lost and 13 received. The list also has to hold exactly one entry,
  // which proves that an answer was really lost.
  expect(lostAnswers.map(idIn)).toEqual([idIn(reply?.data)]);
  if (!unnamed.includes(name)) expect(reply?.data).toMatchObject({ model: { id: expect.any(Number) } });
});

it('books each time once though it comes again alone, with others or after them', async () => {
  // Made once and reused below, so each repeat carries the same content. Tasks 103 and 104 are not
  // touched by the cases above.
  const [one, other] = [
    { ...entry(), taskId: 103 },
    { ...entry(), taskId: 104 },
  ];
  // Counts the stored entries of both tasks, in the order 103, 104.
  const booked = async () =>
    Promise.all(
      [103, 104].map(async (id) => (await reach.get<unknown[]>(`tasks/${id}/timesheets`))!.data.length),
    );
  const [before, beforeOther] = (await booked()) as [number, number];
  loseAnswer();
  await saveTimesheet(one, 'one');
  loseAnswer();
  // The first entry is already stored and comes again next to a new one. The service has to skip
  // the one and still take the other, and then cope with the whole batch being repeated.
  await saveBulkTimesheets([one, other], ['one', 'other']);
  // An entry first stored with others is now sent alone. The repeat must be answered as a success,
  // not refused as a duplicate.
  expect((await saveTimesheet(other, 'other'))?.data).toMatchObject({ success: true });
  expect((await saveTimesheet(one, 'one'))?.data).toMatchObject({ success: true });
  // However often each entry was sent, each task gains exactly one.
  expect(await booked()).toEqual([before + 1, beforeOther + 1]);
});

it('hands over leads once', async () => {
  const request = { stateIds: [], leadStatusIds: [], tagIds: [], callStatuses: [], count: 2, date: today };
  // Hands the leads to someone other than the signed-in user.
  const { id: assigneeUserId } = (await getUserSearch(2))!.data.find(({ id }) => id !== getUserId())!;
  // Both presses below use the same id, which is what makes the second a repeat and not a new
  // order for two more leads.
  const assign = () => assignLeads({ ...request, assigneeUserId }, 'press');
  const listed = async () => (await getCallDashboard(today, assigneeUserId)).length;
  const before = await listed();
  loseAnswer();
  // The first press loses its answer and is repeated beneath, then comes the second press. Each
  // must still report the two leads of the original handover.
  for (const _press of [1, 2]) expect((await assign())?.data.model).toMatchObject({ assigned: 2 });
  // Two more than before, where counting the second press as new would give four.
  expect(await listed()).toBe(before + 2);
});

it('counts a call in vain once, and the next one as well', async () => {
  // Needs a lead that can still be allocated, since the row is used without a check.
  const [row] = (await reach.post<LeadCallRow[]>('LeadCalls/allocate', { count: 1 }))!.data as [LeadCallRow];
  // No id is passed here; the only things that tell one record from another are the row and the
  // outcome.
  const record = (on: LeadCallRow, callStatus: 1 | 3 | 4) =>
    updateLeadCallStatus(on, { callStatus, nextActionDate: '2031-05-02' });
  loseAnswer();
  // The answer is lost after the service has counted, so a repeat taken as new would raise the
  // count by two.
  const once = await record(row, 3);
  expect(once?.notPickedCount).toBe(row.notPickedCount + 1);
  // Starts from the row returned by the first record, not from the original one. That makes it a
  // new attempt with the same outcome, and it has to count: from 0 the count goes to 1 and then to
  // 2.
  const twice = await record(once!, 3);
  expect(twice?.notPickedCount).toBe(row.notPickedCount + 2);

  // Another outcome of the same row is another one.
  loseAnswer();
  expect((await record(twice!, 1))?.callStatus).toBe(1);
  // Sent from the same row as the line before, so only the outcome differs. Were the row alone
  // compared, this would pass for a repeat and the status would stay 1.
  expect((await record(twice!, 4))?.callStatus).toBe(4);

  loseAnswer();
  expect(await updateLeadStatus(row.leadId, 2)).toMatchObject({ statusId: 2 });
});

it('goes on with the task that it made though the server answers only that it is stored', async () => {
  // Each post is carried out, but its answer is replaced by a bare success without an id. Nothing
  // here puts the earlier forwarding back, so tests that need full answers belong before this one.
  vi.mocked(httpHelper.post).mockImplementation(async (...args) => {
    await reach.post(...args);
    return { data: { success: true } } as never;
  });
  const task = { ...newTask(), title: 'Told by nobody ', status: 1, taskAssignees: [] };
  await saveTask(bodyOf(task), 'task');
  // The same save with the same id once more. The answer to the post names no task, yet the result
  // must, so the id has to be found in another way.
  const id = (await saveTask(bodyOf(task), 'task'))?.data.model?.id;
  // Reads past the mocked helper and shows that the id belongs to this very task, whose title was
  // stored without the trailing space.
  expect((await reach.get(`tasks/${id}`))?.data).toMatchObject({ title: 'Told by nobody' });
  // A second task from the repeated save would have taken the following id. The failed read is
  // turned into undefined, which here is the wanted result.
  expect((await reach.get(`tasks/${id! + 1}`).catch(() => undefined))?.data).toBeUndefined();
});
