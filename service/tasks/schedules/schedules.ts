/*
 * Answers the requests that list, read, create, change and switch schedules. Input is read and
 * checked in full before it is stored; then whatever is due today is made at once, and the stored
 * schedule is sent back with names added. A user sees a schedule when they see one of its clients,
 * but may change it just when they see them all. The dates ranUntil and activeSince are set here
 * and never leave in a reply.
 */
import { addDays, SHORT_MONTHS, SHORT_WEEKDAYS } from '@/core/format/calendarUnits';
import { sees, everybody, either, byRank, leaders, may } from '../../access/access';
import { RunStatus, type TaskSchedule } from '@/core/types/taskSchedule';
import type { Call } from '../../http/call';
import { storedDay, today } from '../../http/days';
import { done, notFound, refuse, requireFields } from '../../http/reply';
import { del, get, patch, post, put, type Route } from '../../http/router';
import { flag, list, num, text } from '../../http/values';
import { fullNameOf } from '../../shared/fullNameOf';
import { named } from '../../shared/named';
import type { ScheduleRow } from '../records';
import { hiddenFrom } from '../saving/taskChecks';
import { nextOccurrence, ticked } from './recurrence';
import { runSchedule } from './runSchedule';
import { mayChangeSchedule, maySeeSchedule, visibleSchedules } from './scheduleAccess';

/**
 * Used both for a stored schedule and for the client list in a request.
 */
const HIDDEN_CLIENTS = 'This schedule also makes tasks of clients that you do not see.';

/**
 * Callers use the result unchecked, so notFound has to end the request and not return.
 */
const scheduleOf = (call: Call, id = call.id()) => {
  const schedule = call.own(call.tables.taskSchedules, id);
  return maySeeSchedule(call, schedule) ? schedule : notFound();
};
/** Its next tasks are those of all its clients. */
const changedSchedule = (call: Call, id = call.id()) => {
  // Looks first and checks the right to change second: with clients 1 and 2, someone who sees
  // neither gets "not found", someone who sees just client 1 gets the refusal with its reason.
  const schedule = scheduleOf(call, id);
  return mayChangeSchedule(call, schedule) ? schedule : refuse(HIDDEN_CLIENTS);
};

/**
 * Builds what leaves the server. Hidden clients are left out, so a user who sees some of them gets
 * a shortened list; sending that back would drop the rest, which changedSchedule prevents.
 */
function whole(call: Call, { ranUntil: _ran, activeSince: _since, ...schedule }: ScheduleRow): TaskSchedule {
  const { tables } = call;
  const userName = (id: number) => {
    const user = tables.users.get(id);
    return user ? fullNameOf(user) : '';
  };
  // The stored fields come first, so that the ones below replace them.
  return {
    ...schedule,
    // An estimate of nothing is none.
    estimatedMinutes: schedule.estimatedMinutes || undefined,
    period: schedule.period as TaskSchedule['period'],
    // Those who were deleted since have no name to show.
    clients: schedule.clients
      .filter(({ clientId }) => call.maySeeClient(clientId))
      .map((row) => ({ ...row, clientName: tables.clients.get(row.clientId)?.name ?? '' }))
      .filter(({ clientName }) => clientName),
    assignees: schedule.assignees
      .map((row) => ({ ...row, assigneeName: userName(row.assigneeId) }))
      .filter(({ assigneeName }) => assigneeName),
    reviewers: schedule.reviewers
      .map((row) => ({ ...row, reviewerName: userName(row.reviewerId) }))
      .filter(({ reviewerName }) => reviewerName),
    defaultAssigneeName: userName(schedule.defaultAssigneeId),
  };
}

/**
 * Adds the last and next run to a schedule for the list. The last run is the last entry stored,
 * whether the daily run or a save made it.
 */
function listed(call: Call, schedule: ScheduleRow): TaskSchedule {
  const last = call.tables.scheduleRuns.of(schedule.id).at(-1);
  const isRunToday = last?.runDate.slice(0, 10) === today();
  // The later of the two days; as year-month-day text they compare correctly. Normally that is
  // today, but a day of activation that still lies ahead wins.
  const from = schedule.activeSince > today() ? schedule.activeSince : today();
  // Without clients there is nothing to make.
  const next = schedule.isActive && !!schedule.clients.length && nextOccurrence(schedule, from);
  // What ran today is not announced again: a monthly schedule for the 20th that ran on the 20th
  // shows the 20th of the next month.
  const after =
    next && isRunToday && next.runDay === today() ? nextOccurrence(schedule, addDays(today(), 1)) : next;
  return {
    ...whole(call, schedule),
    lastRunAt: last?.startedAt ?? null,
    isLastRunFailed: last?.status === RunStatus.Failed,
    lastRunTaskCount: last?.taskCreatedCount ?? 0,
    nextRunDate: after ? `${after.runDay}T00:00:00` : null,
  };
}

/** The records named in a list, each once; rows that are there already keep their id. */
function readRows<K extends string>(call: Call, kind: 'clients' | 'users', value: unknown, key: K) {
  // Keyed by the record, so a repeated one collapses and its last row id wins. A row without an id
  // holds 0 until it gets one below.
  const rows = new Map(list(value).map((row) => [num(row[key]), num(row.id)]));
  // New ids start above the highest one in use. With record 7 on row 3 and a new record 9 after
  // it, next is 3 and record 9 gets 3 + 1 + 1 = 5. Gaps can occur, duplicates among new ids can't.
  const next = Math.max(0, ...rows.values());
  return [...rows]
    .filter(([id]) => named(call, kind, id))
    .map(
      ([id, rowId], i) => ({ id: rowId || next + i + 1, [key]: id }) as { id: number } & Record<K, number>,
    );
}

/**
 * An empty value takes the default without a check. A 0 isn't empty: it is refused for the start
 * and due day, but allowed for createBefore. Fractions are refused too.
 */
const within = (value: unknown, first: number, last: number, otherwise: number, name: string) => {
  if (value === undefined || value === null || value === '') return otherwise;
  const day = num(value);
  if (!Number.isInteger(day) || day < first || day > last) refuse(`${name} must be ${first} to ${last}.`);
  return day;
};

/**
 * Takes a stored schedule or a freshly read one, so both can be compared. An id of 0 means that no
 * default person was chosen.
 */
const peopleOf = (schedule: ScheduleRow | ReturnType<typeof readSchedule>) => [
  schedule.defaultAssigneeId,
  schedule.defaultReviewerId,
  ...schedule.assignees.map(({ assigneeId }) => assigneeId),
  ...schedule.reviewers.map(({ reviewerId }) => reviewerId),
];

/** Refuses people who would never see the tasks that are made for them. */
function checkPeople(call: Call, next: ReturnType<typeof readSchedule>, before?: ScheduleRow) {
  const clientIds = next.clients.map(({ clientId }) => clientId);
  // Without a former schedule this set is empty, so every client counts as new.
  const knownClients = new Set(before?.clients.map(({ clientId }) => clientId));
  const newClients = clientIds.filter((id) => !knownClients.has(id));
  const knownPeople = before ? peopleOf(before) : [];
  for (const userId of peopleOf(next)) {
    // People already on the schedule are checked against added clients, newcomers against all. If
    // clients 1 and 2 gain 3, a known person is checked for 3 and a new one for 1, 2 and 3. So
    // someone restricted later doesn't block an unrelated change; makeTask leaves them out where
    // they may not see the client.
    const fault = hiddenFrom(call, userId, knownPeople.includes(userId) ? newClients : clientIds);
    if (fault) refuse(fault);
  }
  return next;
}

/**
 * The former schedule is passed on for the single references alone; everything else comes from the
 * body, so a change has to send the whole schedule. The omitted fields are for the routes to set,
 * so a request can't move a schedule to another company or switch it on.
 */
function readSchedule(
  call: Call,
  before?: ScheduleRow,
): Omit<ScheduleRow, 'id' | 'companyId' | 'isActive' | 'ranUntil' | 'activeSince'> {
  const { body } = call;
  requireFields(body, { taskTitle: 'Task title' });
  const startDate = storedDay(body.startDate) ?? `${today()}T00:00:00`;
  const endDate = storedDay(body.endDate);
  // Both are stored days in the same form, so comparing them as text is enough. A period of a
  // single day passes.
  if (endDate && endDate < startDate) refuse('The period ends before it starts.');
  const startDay = within(body.startDay, 1, 31, Number(startDate.slice(8, 10)), 'Start Day');
  const period = text(body.period) || 'monthly';
  const customMonth = text(body.customMonth);
  // customMonth holds weekdays for a daily schedule and months for a custom one. Without a valid
  // tick neither would ever be due; other periods aren't checked for it.
  if (period === 'daily' && !ticked({ customMonth }, SHORT_WEEKDAYS).length) refuse('Please tick a weekday.');
  if (period === 'custom' && !ticked({ customMonth }, SHORT_MONTHS).length) refuse('Please tick a month.');
  const clients = readRows(call, 'clients', body.clients, 'clientId');
  // It would never make a task.
  if (!clients.length) refuse('Please choose a client.');
  // Checks the list that was sent. For a change, changedSchedule has already checked the stored
  // list, so neither adding nor dropping a hidden client gets through.
  if (!mayChangeSchedule(call, { clients })) refuse(HIDDEN_CLIENTS);
  return {
    taskTitle: text(body.taskTitle).trim(),
    titlePostfixType: num(body.titlePostfixType),
    startDate,
    endDate,
    startDay,
    dueDay: within(body.dueDay, 1, 31, startDay, 'Due Day'),
    createBefore: within(body.createBefore, 0, 31, 0, 'Create Before'),
    period,
    customMonth,
    projectId: named(call, 'projects', body.projectId, before?.projectId) ?? 0,
    clientGroupId: named(call, 'clientGroups', body.clientGroupId, before?.clientGroupId) ?? 0,
    clients,
    assignees: readRows(call, 'users', body.assignees, 'assigneeId'),
    reviewers: readRows(call, 'users', body.reviewers, 'reviewerId'),
    defaultAssigneeId: named(call, 'users', body.defaultAssigneeId, before?.defaultAssigneeId) ?? 0,
    defaultReviewerId: named(call, 'users', body.defaultReviewerId, before?.defaultReviewerId) ?? 0,
    checklistTemplateId:
      named(call, 'checklistTemplates', body.checklistTemplateId, before?.checklistTemplateId) ?? 0,
    estimatedMinutes: num(body.estimatedMinutes),
    isBillable: flag(body.isBillable),
    sendReminder: flag(body.sendReminder),
    sendWhatasappReminder: flag(body.sendWhatasappReminder),
  };
}

/** What is due today doesn't wait for tomorrow's run. */
function answer(call: Call, schedule: ScheduleRow) {
  // The user's name tells runSchedule that this is a save and not the daily run, so it may run
  // more than once a day and also make up for a run that was deleted whole.
  runSchedule(call.tables, schedule, fullNameOf(call.user));
  return done(whole(call, schedule));
}

function setActive(call: Call, isActive: boolean) {
  const schedule = changedSchedule(call);
  // Just the step from off to on moves the two dates. Activating a schedule that is already on
  // leaves them alone, and so does switching off.
  const isSwitchedOn = isActive && !schedule.isActive;
  // Its former days don't count as missed.
  const change = isSwitchedOn ? { isActive, ranUntil: today(), activeSince: today() } : { isActive };
  return call.tables.taskSchedules.update(schedule.id, change)!;
}

export const scheduleRoutes: Route[] = [
  get('taskSchedules', sees('TaskScheduler', everybody), (call) =>
    visibleSchedules(call).map((schedule) => listed(call, schedule)),
  ),
  get('taskSchedules/expiredActive', either(sees('TaskScheduler', everybody), byRank(leaders)), (call) => ({
    count: visibleSchedules(call).filter(
      ({ isActive, endDate }) => isActive && endDate && endDate.slice(0, 10) < today(),
    ).length,
  })),
  get('taskSchedules/{id}', sees('TaskScheduler', everybody), (call) => done(whole(call, scheduleOf(call)))),
  post('taskSchedules', may('TaskScheduler', 'Create', leaders), (call) =>
    answer(
      call,
      call.tables.taskSchedules.add({
        ...checkPeople(call, readSchedule(call)),
        companyId: call.companyId,
        isActive: true,
        ranUntil: today(),
        activeSince: today(),
      }),
    ),
  ),
  put('taskSchedules', may('TaskScheduler', 'Edit', leaders), (call) => {
    // The id comes from the body, as this path has none. The stored schedule is needed first,
    // since the checks below compare against it.
    const known = changedSchedule(call, num(call.body.id));
    const next = checkPeople(call, readSchedule(call, known), known);
    // One that is still to come was told by a clock that was wrong.
    const activeSince = known.activeSince < today() ? known.activeSince : today();
    // The new values hold no isActive, so a schedule that is switched off stays off, and the run
    // in answer then makes nothing.
    return answer(call, call.tables.taskSchedules.update(known.id, { ...next, activeSince })!);
  }),
  del('taskSchedules/{id}', may('TaskScheduler', ['Edit', 'Delete'], leaders), (call) =>
    done(whole(call, setActive(call, false))),
  ),
  patch('taskSchedules/{id}/activate', may('TaskScheduler', ['Edit', 'Delete'], leaders), (call) =>
    answer(call, setActive(call, true)),
  ),
];
