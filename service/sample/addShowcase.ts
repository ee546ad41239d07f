/*
 * Adds a handful of hand-written tasks to one firm, then hangs rules, a checklist, comments, time,
 * a file, a risk, messages and history on the first of them. Rows refer to each other by id, so
 * the tasks have to exist before anything that belongs to them. The world must bring at least two
 * statuses, a person with the role User and a reviewer, as these are read without a fallback.
 * Dates count from now, so the tasks look equally recent whenever the sample is made.
 */
import type { ConstraintRow, StatusRow, TaskRow } from '../tasks/records';
import type { Tables } from '../store/Database';
import { DAY_MS } from '@/core/format/calendarUnits';
import { dayOf } from '../http/days';
import type { FileStore } from '../store/FileStore';
import { PUBLIC_TEMPLATES } from '../tasks/publicTemplates';
import type { TaskWorld } from '../shared/sample/SampleWorld';

/**
 * A negative number lies ahead: ago(-1) is this time tomorrow.
 */
const ago = (days: number) => new Date(Date.now() - days * DAY_MS).toISOString();
/**
 * Gives midnight of a day without a zone, as the planned dates are written here, whereas ago gives
 * an exact moment in UTC.
 */
const dayIn = (days: number) => `${dayOf(new Date(Date.now() + days * DAY_MS))}T00:00:00`;

/**
 * Choices stand in one text, parted by a bar, and are filled only for field type 4.
 */
const RULE_FIELDS = [
  { label: 'Acknowledgement number (ARN)', fieldType: 1, isRequired: true, options: '' },
  { label: 'Filing date', fieldType: 3, isRequired: true, options: '' },
  { label: 'Filed through', fieldType: 4, isRequired: false, options: 'GST portal|Offline tool|Consultant' },
];
/**
 * One field of each type from 1 to 6, so that a single form shows them all.
 */
const ALL_KINDS = [
  { label: 'Remarks', fieldType: 1, isRequired: true, options: '' },
  { label: 'Tax paid', fieldType: 2, isRequired: true, options: '' },
  { label: 'Paid on', fieldType: 3, isRequired: false, options: '' },
  { label: 'Paid through', fieldType: 4, isRequired: true, options: 'Net banking|UPI|Challan' },
  { label: 'Client informed', fieldType: 5, isRequired: true, options: '' },
  { label: 'Challan copy', fieldType: 6, isRequired: false, options: '' },
];

function addRules(tables: Tables, companyId: number, statuses: StatusRow[]): [ConstraintRow, ConstraintRow] {
  // A status name that the firm does not have gives 0, not an error.
  const idOf = (name: string) => statuses.find((status) => status.name === name)?.id ?? 0;
  const rule = (name: string, to: string, from: string | null, fields: typeof RULE_FIELDS, firstId: number) =>
    tables.constraints.add({
      companyId,
      name,
      description: 'Asked for once, before the task may move on.',
      fromStatusId: from ? idOf(from) : null,
      toStatusId: idOf(to),
      isActive: true,
      fields: fields.map((field, i) => ({ ...field, id: firstId + i })),
    });
  // Field ids run on across the rules of all firms, so this is counted before either rule is
  // added. With 9 fields there already, the first rule gets 10 to 12 and the second 13 to 18.
  const base = tables.constraints.all().flatMap((r) => r.fields).length;
  return [
    rule('Filing details', 'Filed', null, RULE_FIELDS, base + 1),
    rule('Payment details', 'Completed', 'In Progress', ALL_KINDS, base + 1 + RULE_FIELDS.length),
  ];
}

/** A few tasks with known ids that show every tab filled, and the odd cases that lists must bear. */
export async function addShowcase(tables: Tables, files: FileStore, world: TaskWorld) {
  const { companyId, users, reviewers, clients, projects, statuses, tags } = world;
  // Taken by position, so the firm's list must begin with these two.
  const [toDo, inProgress] = statuses as [StatusRow, StatusRow];
  const [worker, reviewer] = [users.find((user) => user.role === 'User')!, reviewers[0]!];
  const by = { createdBy: reviewer.id, createdDate: ago(6) };
  // The given values are spread last, so they win over every default, including a null or an empty
  // list.
  const add = (title: string, other: Partial<TaskRow> = {}) =>
    tables.tasks.add({
      companyId,
      title,
      description: '',
      adminNote: '',
      status: toDo.id,
      priorityId: world.priorityIds[0] ?? 0,
      size: 3,
      startDate: dayIn(-2),
      targetDate: dayIn(3),
      completedDate: null,
      estimatedMinutes: 120,
      completedMinutes: 0,
      remainingMinutes: 120,
      clientId: clients[0]?.id ?? null,
      projectId: projects[0]?.id ?? null,
      parentTaskId: null,
      currentReviewLevel: 1,
      isBillable: true,
      invoiceStatusId: 1,
      sendWhatsappReminders: false,
      sendEmailReminders: false,
      taskAssignees: [{ id: 1, assigneeId: worker.id, ...by }],
      taskReviewers: [{ id: 1, reviewerId: reviewer.id, heirarchyLevel: 1, ...by }],
      tagIds: [],
      constraintValues: [],
      ...by,
      updatedDate: ago(1),
      ...other,
    });

  // 75 minutes done and 45 left make up the estimate of 120, and the 75 are the sum of the two
  // time entries added below. Change them together.
  const main = add('GSTR-3B filing with every paper', {
    status: inProgress.id,
    targetDate: dayIn(0),
    description:
      '<p>Reconcile with <b>GSTR-2B</b> first, then <i>pay the challan</i>.</p><ul><li>Sales register</li><li>Purchase register</li></ul>',
    completedMinutes: 75,
    remainingMinutes: 45,
    tagIds: tags.slice(0, 2).map((tag) => tag.id),
  });
  add('Match the purchase register', { parentTaskId: main.id });
  add('Pay the challan', { parentTaskId: main.id, status: inProgress.id });
  // Put in the second project, so that the rule linked to the first project below does not reach
  // it as well as its own.
  const paid = add('Advance tax, second instalment', {
    status: inProgress.id,
    projectId: projects[1]?.id ?? null,
  });
  // A task without client, project, dates or people, for lists that sort, group or filter by any
  // of these.
  const nothing = {
    clientId: null,
    projectId: null,
    startDate: null,
    targetDate: null,
    taskAssignees: [],
    taskReviewers: [],
  };
  add('Somebody should look into this', nothing);
  // A title that begins with an equals sign would be taken for a formula by a spreadsheet if
  // exported as it is.
  add('=SUM(A1:A9) check of the ledger', { clientId: clients[7]?.id ?? null, createdDate: ago(0) });
  add('வருமான வரி தாக்கல்', { clientId: clients[2]?.id ?? null });
  add('जीएसटी रिटर्न की जाँच', { clientId: clients[4]?.id ?? null });
  // Markup in the title and script in the description: a page that puts either in unfiltered shows
  // it at once, by bold text or an alert. The target date makes the task 12 days late.
  add('<b>Bold</b> & "quoted" title, with a comma', {
    description:
      '<p onclick="alert(1)">Harmless text</p><img src="x" onerror="alert(2)"><a href="javascript:alert(3)">link</a>',
    targetDate: dayIn(-12),
  });

  const [filing, payment] = addRules(tables, companyId, statuses);
  // Entity type 1 goes with the id of a task, type 2 with that of a project. The main task belongs
  // to the first project, so the filing rule reaches it by both links.
  tables.constraintLinks.add({ constraintId: filing.id, entityType: 1, entityId: main.id });
  tables.constraintLinks.add({ constraintId: payment.id, entityType: 1, entityId: paid.id });
  if (projects[0])
    tables.constraintLinks.add({ constraintId: filing.id, entityType: 2, entityId: projects[0].id });

  const taskId = main.id;
  // Takes the second public template; if it is missing or has no items, the task simply gets no
  // checklist. The first two items are ticked, with the person and time that go with that.
  PUBLIC_TEMPLATES[1]?.checklistTemplateItems?.forEach(({ title, order }, i) =>
    tables.checklist.add({
      taskId,
      title,
      description: '',
      order,
      checked: i < 2,
      actionedBy: i < 2 ? worker.fullName : '',
      actionedOn: i < 2 ? ago(1) : null,
      checklistTemplateItemId: 0,
    }),
  );
  // The first comment mentions a person, with the user name in square brackets and the id in round
  // ones.
  const comments: [string, string][] = [
    [`@[${worker.userName}](${worker.id}) please start with the purchase register.`, reviewer.userName],
    ['<p>Two invoices are <b>missing</b> in GSTR-2B.</p>', worker.userName],
  ];
  // The first comment is three days old and the second two, so they read in the order written.
  comments.forEach(([comment, commentedBy], i) =>
    tables.comments.add({ taskId, comment, commentedBy, createdDate: ago(3 - i), contentType: 'text' }),
  );
  // 45 minutes today and 30 yesterday, together the 75 that the main task shows as done.
  [45, 30].forEach((timeSpent, i) =>
    tables.timesheets.add({
      taskId,
      userId: worker.id,
      timeSpent,
      startDateTime: ago(i),
      timeCreated: ago(i),
      description: i ? 'Sorted the invoices' : 'Matched GSTR-2B',
    }),
  );
  const bytes = Buffer.from('Purchase register\n\nInvoice 101  Sri Murugan Traders  11,800.00\n');
  // The file is saved while the row is being put together, so a failed save leaves no attachment
  // that points to nothing.
  tables.attachments.add({
    taskId,
    fileId: await files.save({ name: 'Purchase register.txt', type: 'text/plain; charset=utf-8', bytes }),
    fileName: 'Purchase register.txt',
    size: 0.01,
    createdDate: ago(2),
  });
  tables.risks.add({
    taskId,
    risk: 'The client may pay late',
    impact: 'medium',
    createdBy: reviewer.id,
    createdDate: ago(2),
  });
  const message = { taskId, messageTitle: 'Papers for your GST return', attachmentUrls: [] };
  const messageBody = '<p>Please send us the sales register of the month.</p>';
  // The address, like the number used further down, is the one addClients makes for the first
  // client, whose task this is.
  tables.messages.add({
    ...message,
    messageBody,
    channel: 'email',
    sendTo: 'accounts1@client.example',
    sendOn: ago(4),
    status: 3,
  });
  // Its time is a day ahead, so this message is still waiting, unlike the other two.
  tables.messages.add({
    ...message,
    messageBody,
    channel: 'email',
    sendTo: 'accounts1@client.example',
    sendOn: ago(-1),
    status: 1,
  });
  tables.messages.add({
    ...message,
    messageBody,
    channel: 'whatsapp',
    sendTo: '+919000010000',
    sendOn: ago(3),
    status: 2,
  });
  // The move ends in the status that the main task has now, and lies between its creation six days
  // ago and its last update.
  tables.histories.add({
    taskId,
    fromStatusId: toDo.id,
    toStatusId: inProgress.id,
    changedById: worker.id,
    changedDate: ago(3),
  });
  // Dated six days ago like the task itself, and under the reviewer who is entered as its creator.
  tables.activities.add({ taskId, userId: reviewer.id, activity: 'Task created', createdDate: ago(6) });
  return { main };
}
