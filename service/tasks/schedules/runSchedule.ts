import { addDays, SHORT_MONTHS } from '@/core/format/calendarUnits';
import { RunStatus } from '@/core/types/taskSchedule';
import type { Actor } from '../../http/call';
import { today } from '../../http/days';
import type { Tables } from '../../store/Database';
import { tellAssignees } from '../../shared/notify';
import type { ScheduleRow, TaskRow } from '../records';
import { hiddenFrom } from '../saving/taskChecks';
import { storeNewTask } from '../saving/newTask';
import { linkConstraint } from '../saving/taskConstraints';
import { isInPeriod, lastOccurrence, occurrenceOn, type Occurrence } from './recurrence';

/** Stands for the tasks that nobody in person made. */
const SCHEDULER_ID = 1;
const { Completed: COMPLETED, Failed: FAILED } = RunStatus;

/** "Dec 2026", or the month before. */
function monthName(day: string, back: number) {
  const month = Number(day.slice(0, 4)) * 12 + Number(day.slice(5, 7)) - 1 - back;
  return `${SHORT_MONTHS[month % 12]} ${Math.floor(month / 12)}`;
}

function titleStem({ taskTitle, titlePostfixType, period }: ScheduleRow, runDay: string, client: string) {
  const back = period === 'daily' ? 0 : { 1: 0, 2: 1 }[titlePostfixType];
  return [taskTitle, ...(back === undefined ? [] : [monthName(runDay, back)]), client].join(' - ');
}

/** The first free one of "stem-1", "stem-2" and so on. */
function freeTitle({ tables, companyId }: Actor, stem: string): string {
  for (let count = 1; ; count += 1) {
    const title = `${stem}-${count}`;
    if (!tables.tasks.naming('title', title).some((task) => task.companyId === companyId)) return title;
  }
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
  // Nobody would miss a task whose only assignee may no longer see its client.
  const present = (ids: number[]) =>
    [...new Set(ids)].filter((id) => tables.users.get(id) && !hiddenFrom(scheduler, id, [clientId]));
  const task = storeNewTask(scheduler, {
    title,
    clientId,
    startDate,
    targetDate,
    projectId: schedule.projectId,
    estimatedMinutes: schedule.estimatedMinutes || undefined,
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
    if (entityType === 3) linkConstraint(scheduler, task.id, constraintId);
  return task;
}

/** Which piece of recurring work it is: a day's, or a month's. */
const workOf = ({ period }: ScheduleRow, { runDay, startDate }: Occurrence) =>
  period === 'daily' ? runDay : startDate.slice(0, 7);

/**
 * What is to be done on a day: its own work, or that of the last run day when it failed. A schedule that was corrected
 * and saved also makes up for a run whose tasks were deleted together.
 */
export function dueOn(
  tables: Tables,
  schedule: ScheduleRow,
  day: string,
  isSaved = false,
): Occurrence | undefined {
  if (!schedule.isActive || !isInPeriod(schedule, day)) return undefined;
  const own = occurrenceOn(schedule, day);
  const runs = tables.scheduleRuns.of(schedule.id);
  const last = runs.at(-1);
  if (own || !last || (last.status === COMPLETED && !isSaved)) return own;
  const former = lastOccurrence(schedule, addDays(day, -1));
  if (!former) return undefined;
  const work = workOf(schedule, former);
  const isOpen =
    (last.status !== COMPLETED && last.work === work) ||
    (isSaved && runs.some((run) => run.work === work && run.deletedDate));
  return isOpen ? former : undefined;
}

/**
 * Makes the tasks that a schedule's clients still lack of that day's work, and records the run. Tasks that were
 * deleted one by one don't come back, those of a run that was deleted whole do with the next save. Without `createdBy`
 * it is the daily run, which comes once.
 */
export function runSchedule(tables: Tables, schedule: ScheduleRow, createdBy = '', runDate = today()) {
  const occurrence = dueOn(tables, schedule, runDate, !!createdBy);
  if (!occurrence) return;
  const work = workOf(schedule, occurrence);
  const former = tables.scheduleRuns.of(schedule.id).filter((run) => run.work === work);
  if (!createdBy && former.some((run) => run.runDate.slice(0, 10) === runDate && !run.createdBy)) return;
  const served = new Set(
    former.flatMap(({ made, deletedDate }) => (deletedDate ? [] : made.map(({ clientId }) => clientId))),
  );
  const missing = schedule.clients.filter(({ clientId }) => !served.has(clientId));
  if (!missing.length) return;

  const startedAt = new Date().toISOString();
  const { companyId } = schedule;
  const scheduler: Actor = { tables, companyId, user: tables.users.recall(SCHEDULER_ID)! };
  const made = new Map<number, TaskRow>();
  const faults: string[] = [];
  let inactive = 0;
  const isProjectGone = schedule.projectId > 0 && !tables.projects.get(schedule.projectId);
  if (isProjectGone) faults.push('The project of this schedule does not exist any more.');
  else
    for (const { clientId } of missing) {
      const client = tables.clients.get(clientId);
      if (!client) faults.push(`Client ${clientId} does not exist any more.`);
      else if (client.isActive === false) inactive += 1;
      else {
        const title = freeTitle(scheduler, titleStem(schedule, occurrence.runDay, client.name));
        made.set(clientId, makeTask(scheduler, schedule, occurrence, clientId, title));
      }
    }
  tellAssignees(scheduler, [...made.values()], schedule.taskTitle);
  tables.scheduleRuns.add({
    scheduleId: schedule.id,
    work,
    made: Array.from(made, ([clientId, { id }]) => ({ clientId, taskId: id })),
    createdBy,
    runDate: `${runDate}T00:00:00`,
    startedAt,
    completedAt: new Date().toISOString(),
    status: isProjectGone ? FAILED : COMPLETED,
    clientCount: schedule.clients.length,
    taskCreatedCount: made.size,
    skippedCount: inactive + schedule.clients.length - missing.length,
    failedCount: isProjectGone ? missing.length : faults.length,
    errorMessage: faults.join(' '),
  });
}

/** A run of which nothing could be kept, so that somebody learns of it and it is tried again. */
export function recordFailure(tables: Tables, schedule: ScheduleRow, day: string) {
  const at = new Date().toISOString();
  const occurrence = dueOn(tables, schedule, day);
  if (!occurrence) return;
  tables.scheduleRuns.add({
    scheduleId: schedule.id,
    work: workOf(schedule, occurrence),
    made: [],
    createdBy: '',
    runDate: `${day}T00:00:00`,
    startedAt: at,
    completedAt: at,
    status: FAILED,
    clientCount: schedule.clients.length,
    taskCreatedCount: 0,
    skippedCount: 0,
    failedCount: schedule.clients.length,
    errorMessage: 'The tasks could not be made.',
  });
}
