/*
 * Fills the sample company with schedules and a history of their runs. One helper adds a schedule
 * whose fields vary with the number already stored, the other logs a run and takes its tasks from
 * a pool shared by the runs. Clients, users, projects, checklist templates and tasks have to be in
 * the tables before this is called, since both helpers pick from them. A company with many tasks
 * also gets a long list of schedules and runs.
 */
import { dayOf } from '../../http/days';
import type { SampleWorld } from '../../shared/sample/SampleWorld';
import type { ScheduleRow, ScheduleRunRow } from '../records';
import { DAY_MS, SHORT_WEEKDAYS } from '@/core/format/calendarUnits';
import { RunStatus } from '@/core/types/taskSchedule';

const { Completed: COMPLETED, Failed: FAILED } = RunStatus;

/**
 * A negative number goes back in time; a day counts as 24 hours here.
 */
const inDays = (days: number) => new Date(Date.now() + days * DAY_MS);
const dayIn = (days: number) => `${dayOf(inDays(days))}T00:00:00`;

/** In a firm with thousands of tasks the lists are long too. */
const MANY_TASKS = 3000;
const TITLES = ['GSTR-1', 'GSTR-3B', 'TDS payment', 'Payroll', 'Bank reconciliation', 'Stock statement'];

/** None is due today or tomorrow: the sample holds as many tasks as were asked for. */
export function addScheduleSample(world: SampleWorld) {
  const { tables, companyId, users, clients, projects, random } = world;
  const active = clients.filter(({ isActive }) => isActive);
  const add = (taskTitle: string, change: Partial<ScheduleRow> = {}) => {
    // The count grows with every schedule added, so it serves as the running number that varies
    // the fields: number 0 ends in 275 days and is billable, number 1 has no end and 90 minutes.
    const i = tables.taskSchedules.countOf(companyId);
    // Lands 4 to 23 days ahead. The cap at 28 keeps the day within every month, February too.
    const startDay = Math.min(28, inDays(4 + (i % 20)).getDate());
    // Number 7 starts at index 2 of the active clients and takes up to four, with row ids from 1.
    // The change is spread last, so it wins over these defaults.
    return tables.taskSchedules.add({
      companyId,
      taskTitle,
      titlePostfixType: i % 3,
      startDate: dayIn(-90),
      endDate: i % 2 ? null : dayIn(275),
      startDay,
      dueDay: Math.min(31, startDay + 7),
      createBefore: 0,
      period: 'monthly',
      customMonth: '',
      projectId: projects[i % projects.length]!.id,
      clientGroupId: 0,
      clients: active.slice(i % 5, (i % 5) + 4).map(({ id }, n) => ({ id: n + 1, clientId: id })),
      defaultAssigneeId: users[i % users.length]!.id,
      defaultReviewerId: 0,
      assignees: [],
      reviewers: [],
      checklistTemplateId: 0,
      estimatedMinutes: i % 2 ? 90 : 0,
      isBillable: i % 2 === 0,
      sendReminder: false,
      sendWhatasappReminder: false,
      isActive: true,
      ranUntil: dayOf(new Date()),
      activeSince: dayOf(new Date()),
      ...change,
    });
  };
  // A daily schedule keeps its ticked weekdays in customMonth, so the cash book is due on just
  // this one, the weekday four days from now.
  const restDay = SHORT_WEEKDAYS[inDays(4).getDay()]!;
  const gst = add('GSTR-1 of the month', {
    checklistTemplateId: tables.checklistTemplates.of(companyId)[0]?.id,
  });
  const tds = add('TDS return of the quarter', { period: 'quaterly' });
  const payroll = add('Payroll');
  const daily = add('Daily cash book', { period: 'daily', customMonth: restDay });
  add('Advance tax instalment', { period: 'custom', customMonth: 'Jun,Sep,Dec,Mar' });
  add('Year-end closing and a check of every ledger that was not reconciled during the last financial year', {
    isActive: false,
  });
  // Its last day has passed, but nobody has switched it off.
  const old = add('Festival bonus', { endDate: dayIn(-20), clients: [] });

  // The tasks that the scheduler made, some to each run.
  const own = tables.tasks.of(companyId).filter(({ createdBy, clientId }) => createdBy === 1 && clientId);
  const run = (schedule: ScheduleRow, daysAgo: number, change: Partial<ScheduleRunRow> = {}) => {
    // Splicing takes the tasks out of the pool, so no task belongs to two runs. Once the pool is
    // empty, a run lists none and its default counts are 0.
    const made = own.splice(0, 3).map(({ id, clientId }) => ({ taskId: id, clientId: clientId! }));
    const started = inDays(-daysAgo).getTime();
    tables.scheduleRuns.add({
      scheduleId: schedule.id,
      work: '',
      made,
      createdBy: '',
      runDate: dayIn(-daysAgo),
      startedAt: new Date(started).toISOString(),
      completedAt: new Date(started + random.int(200, 9000)).toISOString(),
      status: COMPLETED,
      clientCount: made.length,
      taskCreatedCount: made.length,
      skippedCount: 0,
      failedCount: 0,
      errorMessage: '',
      ...change,
    });
  };
  run(old, 50, { made: [], clientCount: 0, taskCreatedCount: 0 });
  // Looks like a run whose tasks were deleted together a day later: five were made, none is listed
  // any more.
  run(payroll, 40, {
    made: [],
    clientCount: 5,
    taskCreatedCount: 5,
    deletedBy: users[0]!.fullName ?? '',
    deletedDate: inDays(-39).toISOString(),
  });
  // A name in createdBy marks a run set off by a person's save, not by the daily run.
  run(gst, 24, { createdBy: users[0]!.fullName ?? '' });
  run(tds, 17, {
    clientCount: 5,
    failedCount: 2,
    errorMessage: 'Client 4711 does not exist any more. Client 4712 does not exist any more.',
  });
  run(payroll, 12);
  // Mirrors what runSchedule logs when the project is gone: nothing made and every client counted
  // as failed.
  run(daily, 3, {
    made: [],
    status: FAILED,
    clientCount: 4,
    taskCreatedCount: 0,
    failedCount: 4,
    errorMessage: 'The project of this schedule does not exist any more.',
  });

  if (tables.tasks.countOf(companyId) < MANY_TASKS) return;
  // Fills the list up to 300 schedules, with a number that rises after each round of the six
  // titles: index 0 gives "GSTR-1 1", index 6 "GSTR-1 2". The 2000 runs then go round these
  // schedules, 25 to a day, from 4 to 83 days ago.
  const many = Array.from({ length: 300 - tables.taskSchedules.countOf(companyId) }, (_, i) =>
    add(`${TITLES[i % TITLES.length]} ${Math.floor(i / TITLES.length) + 1}`),
  );
  // Their tasks were deleted one by one since.
  for (let i = 0; i < 2000; i += 1)
    run(many[i % many.length]!, 4 + Math.floor(i / 25), { clientCount: 4, taskCreatedCount: 4 });
}
