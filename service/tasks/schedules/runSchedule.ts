import type { Actor } from '../../http/call';
import { today } from '../../http/days';
import type { Tables } from '../../store/Database';
import type { ScheduleRow, ScheduleRunRow } from '../records';
import { createTask } from '../saveTask';
import { MONTHS, occurrenceOn, type Occurrence } from './recurrence';

/** Stands for the tasks that nobody in person made. */
const SCHEDULER_ID = 1;
const [COMPLETED, FAILED] = [2, 3];

/** "Dec 2026", or the month before. */
function monthName(day: string, back: number) {
  const month = Number(day.slice(0, 4)) * 12 + Number(day.slice(5, 7)) - 1 - back;
  return `${MONTHS[month % 12]} ${Math.floor(month / 12)}`;
}

function titleStem({ taskTitle, titlePostfixType, period }: ScheduleRow, runDay: string, client: string) {
  const back = period === 'daily' ? 0 : { 1: 0, 2: 1 }[titlePostfixType];
  return [taskTitle, ...(back === undefined ? [] : [monthName(runDay, back)]), client].join(' - ');
}

/** A counter keeps equal titles apart. */
function takeTitle(stem: string, taken: Set<string>) {
  let count = 1;
  while (taken.has(`${stem}-${count}`)) count += 1;
  taken.add(`${stem}-${count}`);
  return `${stem}-${count}`;
}

function addChecklist({ tables }: Actor, taskId: number, schedule: ScheduleRow) {
  const template = tables.checklistTemplates.get(schedule.checklistTemplateId);
  const lines = template
    ? (template.checklistTemplateItems ?? []).map(({ id, ...item }) => ({
        ...item,
        checklistTemplateItemId: id,
      }))
    : tables.projectLines
        .of(schedule.projectId)
        .map(({ checkListName }, i) => ({ title: checkListName, order: i + 1 }));
  for (const line of lines)
    tables.checklist.add({ ...line, taskId, checked: false, actionedBy: '', actionedOn: null });
}

function makeTask(
  scheduler: Actor,
  schedule: ScheduleRow,
  { startDate, targetDate }: Occurrence,
  clientId: number,
  title: string,
) {
  const { tables } = scheduler;
  const client = tables.clients.get(clientId);
  const present = (ids: number[]) => [...new Set(ids)].filter((id) => tables.users.get(id));
  const task = createTask(scheduler, {
    title,
    clientId,
    startDate,
    targetDate,
    projectId: schedule.projectId,
    estimatedMinutes: schedule.estimatedMinutes,
    remainingMinutes: schedule.estimatedMinutes,
    isBillable: schedule.isBillable,
    sendEmailReminders: schedule.sendReminder && !!client?.email,
    sendWhatsappReminders: schedule.sendWhatasappReminder && !!client?.mobile,
    taskAssignees: present([
      schedule.defaultAssigneeId,
      ...schedule.assignees.map(({ assigneeId }) => assigneeId),
    ]).map((assigneeId) => ({ assigneeId })),
    taskReviewers: present([
      schedule.defaultReviewerId,
      ...schedule.reviewers.map(({ reviewerId }) => reviewerId),
    ]).map((reviewerId) => ({ reviewerId })),
  });
  addChecklist(scheduler, task.id, schedule);
  for (const { entityType, constraintId } of tables.constraintLinks.of(schedule.id))
    if (entityType === 3) tables.constraintLinks.add({ constraintId, entityType: 1, entityId: task.id });
  return task;
}

/**
 * Makes the tasks that a schedule's clients still lack of that day's work, and records the run. Tasks that were
 * deleted since don't come back. Without `startedBy` it is the daily run, which comes once.
 */
export function runSchedule(
  tables: Tables,
  schedule: ScheduleRow,
  startedBy = '',
  runDate = today(),
): ScheduleRunRow | undefined {
  const occurrence = schedule.isActive ? occurrenceOn(schedule, runDate) : undefined;
  if (!occurrence) return undefined;
  const work = schedule.period === 'daily' ? runDate : occurrence.startDate.slice(0, 7);
  const former = tables.scheduleRuns.of(schedule.id).filter((run) => run.work === work);
  if (!startedBy && former.some((run) => run.runDate.slice(0, 10) === runDate && !run.createdBy))
    return undefined;
  const served = new Set(former.flatMap(({ made }) => made.map(({ clientId }) => clientId)));
  const missing = schedule.clients.filter(({ clientId }) => !served.has(clientId));
  if (!missing.length) return undefined;

  const startedAt = new Date().toISOString();
  const { companyId } = schedule;
  const scheduler: Actor = { tables, companyId, user: tables.users.recall(SCHEDULER_ID)! };
  const made: ScheduleRunRow['made'] = [];
  const faults: string[] = [];
  let inactive = 0;
  const isProjectGone = schedule.projectId > 0 && !tables.projects.get(schedule.projectId);
  if (isProjectGone) faults.push('The project of this schedule does not exist any more.');
  else {
    const taken = new Set(tables.tasks.of(companyId).map(({ title }) => title));
    for (const { clientId } of missing) {
      const client = tables.clients.get(clientId);
      if (!client) faults.push(`Client ${clientId} does not exist any more.`);
      else if (client.isActive === false) inactive += 1;
      else {
        const title = takeTitle(titleStem(schedule, runDate, client.name), taken);
        made.push({ clientId, taskId: makeTask(scheduler, schedule, occurrence, clientId, title).id });
      }
    }
  }
  return tables.scheduleRuns.add({
    scheduleId: schedule.id,
    work,
    made,
    createdBy: startedBy,
    runDate: `${runDate}T00:00:00`,
    startedAt,
    completedAt: new Date().toISOString(),
    status: isProjectGone ? FAILED : COMPLETED,
    clientCount: schedule.clients.length,
    taskCreatedCount: made.length,
    skippedCount: inactive + schedule.clients.length - missing.length,
    failedCount: isProjectGone ? missing.length : faults.length,
    errorMessage: faults.join(' '),
  });
}

/** The daily run over all firms. */
export function runDueSchedules(tables: Tables) {
  for (const schedule of tables.taskSchedules.all()) runSchedule(tables, schedule);
}

/** Starts the daily run now and again whenever a new day has begun; gives the way to stop. */
export function runEveryDay(run: () => Promise<void>): () => void {
  let lastDay = '';
  const look = () => {
    const day = today();
    if (day === lastDay) return;
    lastDay = day;
    run().catch((failure: unknown) => console.error('The schedules could not be run:', failure));
  };
  look();
  const timer = setInterval(look, 60_000);
  timer.unref();
  return () => clearInterval(timer);
}
