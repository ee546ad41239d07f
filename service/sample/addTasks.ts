/*
 * Makes sample tasks for one firm, along with the time entries, comments, history, fees and
 * payments that hang on them. The draws for a task build on one another: the due day decides which
 * statuses are likely, the status decides whether time was booked and when the task last changed,
 * and that moment dates the traces. `addTraces` runs right after the task is stored because its
 * rows need the task's id. The draws come from the one generator passed in, so adding, dropping or
 * moving a draw changes what is made after it.
 */
import { DAY_MS, MONTHS } from '@/core/format/calendarUnits';
import type { Tables } from '../store/Database';
import type { TaskWorld } from '../shared/sample/SampleWorld';
import type { StatusRow, TaskRow } from '../tasks/records';
import { dayOf } from '../http/days';
import { billingStatusId } from '../shared/fixedLists';
import type { Random } from '../shared/sample/random';

/**
 * Runs from the fourth entry of `MONTHS` to its last and then takes the first, so the second and
 * third never appear in a title.
 */
const TITLE_MONTHS = [...MONTHS.slice(3), MONTHS[0]!];

const TITLES: Record<string, string[]> = {
  'GST Returns': [
    'GSTR-1 for {month}',
    'GSTR-3B for {month}',
    'GSTR-9 annual return',
    'Reconcile GSTR-2B for {month}',
    'Reply to GST notice ASMT-10',
  ],
  'Income Tax Returns': [
    'Income tax return AY 2026-27',
    'Advance tax computation',
    'Reply to notice under section 142(1)',
    'Rectification request u/s 154',
  ],
  'TDS Returns': ['TDS return 26Q', 'TDS return 24Q', 'Issue Form 16A', 'TDS payment for {month}'],
  'Tax Audit': ['Tax audit, Form 3CD', 'Stock verification', 'Fixed asset register', 'Audit working papers'],
  'ROC Filings': ['AOC-4 filing', 'MGT-7 filing', 'DIR-3 KYC of directors', 'Board minutes for {month}'],
  'Monthly Accounts': [
    'Bookkeeping for {month}',
    'Bank reconciliation for {month}',
    'Payroll for {month}',
    'PF and ESI for {month}',
  ],
};
/**
 * `makeSample` names the projects of each firm from these keys, which is why the lookup by
 * `project.name` below finds its titles.
 */
export const PROJECT_NAMES = Object.keys(TITLES);

const COMMENTS = [
  'Waiting for the purchase register.',
  'Client called, papers come tomorrow.',
  '<p>Please check the <b>input tax credit</b> once more.</p>',
  'The bank statement for the second half is missing.',
  'Done from my side, ready for review.',
];

/** How likely each master status is for a task that is due in the past or still to come. */
function statusFor(world: TaskWorld, random: Random, isPast: boolean): StatusRow {
  // Repeated numbers act as weights: 3 fills four of the eight places for a past task but only one
  // of eight for a coming one.
  const wanted = isPast ? random.pick([3, 3, 3, 3, 5, 4, 2, 1]) : random.pick([1, 1, 1, 2, 2, 2, 4, 3]);
  // Several statuses of a firm may share a master, so one of them is drawn. The firm needs a
  // status for each master from 1 to 5, or there is nothing to pick from.
  return random.pick(world.statuses.filter((status) => status.masterId === wanted));
}

export function addTasks(tables: Tables, random: Random, world: TaskWorld, count: number) {
  const { companyId, users, reviewers, clients, projects, tags } = world;
  const now = Date.now();
  // Caps a moment at the present, so that no created, updated or completed date lies in the
  // future.
  const stamp = (time: number) => new Date(Math.min(time, now)).toISOString();
  const active = clients.filter((client) => client.isActive);

  for (let i = 0; i < count; i += 1) {
    // Projects take turns: with six of them, tasks 0 and 6 both go to the first.
    const project = projects[i % projects.length]!;
    // Most work lies around today; the sum of two draws thins out to both sides.
    const dueIn = random.int(-16, 16) + random.int(-14, 18);
    const due = now + dueIn * DAY_MS;
    const start = due - random.int(2, 12) * DAY_MS;
    const status = statusFor(world, random, dueIn < 0);
    const isDone = status.masterId === 3;
    // Creation lies at least an hour back, even for work that starts later. A task starting in ten
    // days would otherwise get a creation date in the future.
    const created = Math.min(start - random.int(0, 5) * DAY_MS, now - 3_600_000);
    const lastChange = isDone ? due - random.int(-2, 4) * DAY_MS : now;
    // Keeps the last change between creation and now. A finished task due 10 days ago with a draw
    // of 3 would have changed 13 days ago; if it was created only 12 days ago, the outer maximum
    // moves the change to 12.
    const changed = Math.max(
      created,
      Math.min(lastChange, now - random.int(0, 9) * DAY_MS - random.int(0, 180) * 60_000),
    );
    // The second draw can hit the same person again; the `Set` further down then leaves a single
    // assignee.
    const assignees = [random.pick(users), ...(random.chance(0.2) ? [random.pick(users)] : [])];
    const creator = random.pick(reviewers);
    const estimatedMinutes = random.pick([30, 60, 90, 120, 240, 480]);
    const by = { createdBy: creator.id, createdDate: stamp(created) };
    // A title without the placeholder stays as it is, but a month is drawn for it all the same.
    const title = random
      .pick(TITLES[project.name] ?? ['General work'])
      .replace('{month}', random.pick(TITLE_MONTHS));
    // Master status 1 means no time yet. Otherwise draws of 4 and 3, for example, give 60 and 30
    // minutes, so 90 in total.
    const minutes =
      status.masterId === 1
        ? []
        : [random.int(1, 8) * 15, ...(random.chance(0.3) ? [random.int(1, 6) * 10] : [])];
    // `addTraces` books the same list as time entries, so this total agrees with their sum.
    const completedMinutes = minutes.reduce((sum, m) => sum + m, 0);

    // Remaining time never drops below zero: 30 estimated and 90 booked minutes leave 0. Assignee
    // ids leave ten numbers per task, so task 3 uses 31 and, with a second person, 32.
    const task = tables.tasks.add({
      companyId,
      title,
      description: i % 4 ? '' : `<p>${title}: collect the papers, prepare, get it reviewed, file.</p>`,
      adminNote: '',
      status: status.id,
      priorityId: random.pick(world.priorityIds),
      size: random.pick([1, 3, 3, 5, 10]),
      startDate: `${dayOf(new Date(start))}T00:00:00`,
      targetDate: `${dayOf(new Date(due))}T00:00:00`,
      completedDate: isDone ? stamp(changed) : null,
      estimatedMinutes,
      completedMinutes,
      remainingMinutes: isDone ? 0 : Math.max(0, estimatedMinutes - completedMinutes),
      clientId: random.pick(active).id,
      projectId: project.id,
      parentTaskId: null,
      currentReviewLevel: 1,
      isBillable: random.chance(0.7),
      invoiceStatusId: billingStatusId(isDone && random.chance(0.05) ? 'Written Off' : 'To Be Invoiced'),
      sendWhatsappReminders: false,
      sendEmailReminders: false,
      taskAssignees: [...new Set(assignees)].map((user, n) => ({
        id: i * 10 + n + 1,
        assigneeId: user.id,
        ...by,
      })),
      taskReviewers: random.chance(0.6)
        ? [{ id: i * 10 + 1, reviewerId: random.pick(reviewers).id, heirarchyLevel: 1, ...by }]
        : [],
      tagIds: random.chance(0.35) ? [random.pick(tags).id] : [],
      constraintValues: [],
      // The scheduler, not a person, made every ninth task.
      createdBy: i % 9 === 4 ? 1 : creator.id,
      createdDate: stamp(created),
      updatedDate: stamp(changed),
    });
    addTraces(tables, random, world, task, minutes, changed);
  }
}

/** What work leaves behind on a task: time, talk, history, fees. */
function addTraces(
  tables: Tables,
  random: Random,
  world: TaskWorld,
  task: TaskRow,
  minutes: number[],
  changed: number,
) {
  // The first assignee stands for whoever did the work, both in the history and in the time
  // entries.
  const userId = task.taskAssignees[0]?.assigneeId ?? 0;
  const at = new Date(changed).toISOString();
  const first = world.statuses[0]!;
  tables.activities.add({
    taskId: task.id,
    userId: task.createdBy,
    activity: 'Task created',
    createdDate: task.createdDate,
  });
  // A task still in the firm's first status has not moved, so it gets no history row.
  if (task.status !== first.id)
    tables.histories.add({
      taskId: task.id,
      fromStatusId: first.id,
      toStatusId: task.status,
      changedById: userId,
      changedDate: at,
    });
  minutes.forEach((timeSpent, n) =>
    tables.timesheets.add({
      taskId: task.id,
      userId,
      timeSpent,
      startDateTime: new Date(changed - n * DAY_MS).toISOString(),
      timeCreated: at,
      description: n ? 'Follow-up with the client' : 'Prepared the working',
    }),
  );
  if (random.chance(0.25))
    tables.comments.add({
      taskId: task.id,
      comment: random.pick(COMMENTS),
      commentedBy: random.pick(world.users).userName,
      createdDate: at,
      contentType: 'text',
    });
  // Only billable tasks can go on to a fee, and for the others the second draw is not even made.
  if (!task.isBillable || !random.chance(0.4)) return;
  const feesAmount = random.pick([1180.1, 2360.2, 1500, 3540.3, 5900, 11_800]);
  const fee = tables.fees.add({
    taskId: task.id,
    companyId: world.companyId,
    clientId: task.clientId,
    feesAmount,
    description: 'Professional fee',
    paymentDate: at,
    type: 'Payment',
    createdBy: task.createdBy,
  });
  // A part payment is half the fee in whole units: 1180.1 gives 590.
  if (random.chance(0.5))
    tables.payments.add({
      taskFeeId: fee.id,
      amount: random.chance(0.6) ? feesAmount : Math.round(feesAmount / 2),
      description: '',
      paymentDate: at,
      paymentModeId: random.int(1, 5),
    });
}
