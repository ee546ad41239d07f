/*
 * Answers for one client who works for it, what was billed and received, and how its tasks stand.
 * The handlers share one reading step, which resolves the client from the call and keeps its tasks
 * out of those that the TaskReader gives as visible. The team, the sums and the task list all rest
 * on these tasks, so they can differ from one caller to another. Everything is computed at each
 * call.
 */
import { either, everybody, may, sees } from '../access/access';
import { subtractMoney, sumMoney } from '@/core/money/paise';
import type { ClientDashboardOverview, ClientRevenue, RevenuePeriod } from '@/core/types/clientDashboard';
import { feesInPeriod } from '../billing/door';
import type { Call } from '../http/call';
import { dayOf, daysBetween, today } from '../http/days';
import { get, type Route } from '../http/router';
import { TaskReader } from '../shared/TaskReader';

const COLOURS = ['#1358d6', '#7c3aed', '#0e7490', '#b45309', '#15803d'];

/**
 * "Rao Shenoy LLP" gives RS, as only the first two words count. An empty name gives a question
 * mark.
 */
const initialsOf = (name: string) =>
  name
    .split(/\s+/)
    .slice(0, 2)
    .map((word) => word.charAt(0).toUpperCase())
    .join('') || '?';

function readTasks(call: Call) {
  const { id } = call.client(call.id());
  const reader = new TaskReader(call);
  return { reader, tasks: reader.visible().filter((task) => task.clientId === id) };
}

function overview(call: Call): ClientDashboardOverview {
  const { name, contactPersonName, email, mobile, gstin, pan } = call.client(call.id());
  const { reader, tasks } = readTasks(call);
  // Sorting the dates as text puts the earliest first. A client without visible tasks has no first
  // date, and since stays undefined.
  const first = tasks.map((task) => task.createdDate).sort()[0];
  const since = first && new Date(first).toLocaleDateString('en-GB', { month: 'short', year: 'numeric' });
  // The set keeps a person once, however many tasks they have, in the order of first appearance.
  const members = new Set(tasks.flatMap((task) => task.taskAssignees.map((a) => a.assigneeId)));
  // Colours go by position and start again after the fifth, so the sixth member has the colour of
  // the first.
  return {
    client: { name, contactPersonName, email, mobile, gstin, pan, since },
    team: [...members].map((userId, i) => ({
      userId,
      name: reader.nameOf(userId),
      initials: initialsOf(reader.nameOf(userId)),
      color: COLOURS[i % COLOURS.length]!,
      role: call.tables.users.recall(userId)?.role,
    })),
  };
}

/** Billed are the fees of the period, collected is what was received against them. */
function revenue(call: Call): ClientRevenue {
  const { reader, tasks } = readTasks(call);
  // Payments are reached through the fees of the period, and their own dates are not looked at
  // here: money received later still counts as collected for the period of its fee.
  const period = (label: string, from: string, to: string): RevenuePeriod => {
    const inside = tasks
      .flatMap((task) => feesInPeriod(call, task.id, from, to))
      .map((fee) => reader.fee(fee));
    const billed = sumMoney(inside.map((fee) => fee.feesAmount));
    const collected = sumMoney(inside.flatMap((fee) => fee.payments ?? []).map((payment) => payment.amount));
    // With 100 billed and 120 collected, pending is 0 and not -20.
    return {
      label,
      billed,
      collected,
      pending: Math.max(0, subtractMoney(billed, collected)),
    };
  };
  const now = new Date();
  // The financial year starts in April, which is month 3 as getMonth counts from 0. In February
  // 2025 the year is 2024, which gives the name FY 2024-25 and the days 2024-04-01 to 2025-03-31.
  const year = now.getMonth() >= 3 ? now.getFullYear() : now.getFullYear() - 1;
  const name = (from: number) => `FY ${from}-${String(from + 1).slice(2)}`;
  // Day 0 of the next month is the last day of this one, in December too. The ytd period has no
  // real start: from year 0000 it takes in all fees up to today, as its label says.
  return {
    month: period(
      now.toLocaleDateString('en-GB', { month: 'long', year: 'numeric' }),
      `${today().slice(0, 8)}01`,
      dayOf(new Date(now.getFullYear(), now.getMonth() + 1, 0)),
    ),
    fy: period(name(year), `${year}-04-01`, `${year + 1}-03-31`),
    lastFy: period(name(year - 1), `${year - 1}-04-01`, `${year}-03-31`),
    ytd: period(`Up to ${now.toLocaleDateString('en-GB')}`, '0000-01-01', today()),
  };
}

function tasksOfClient(call: Call) {
  const { reader, tasks } = readTasks(call);
  return tasks.map((task) => {
    const entry = reader.entry(task);
    const assigneeName = entry.taskAssignees?.[0]?.assigneeName ?? '';
    // A task without a target date is treated as due in one day, which makes it "future".
    const days = task.targetDate ? daysBetween(today(), task.targetDate) : 1;
    return {
      ...entry,
      statusName: entry.status,
      assigneeName,
      assigneeInitials: initialsOf(assigneeName),
      dueState: days < 0 ? 'overdue' : days === 0 ? 'today' : 'future',
    };
  });
}

/** The list of clients leads here too. */
const readClient = either(may('ClientDashboard', 'View', everybody), sees('Client', everybody));

export const clientDashboardRoutes: Route[] = [
  get('clientDashboard/{id}/overview', readClient, overview),
  get('clientDashboard/{id}/revenue', readClient, revenue),
  get('clientDashboard/{id}/tasks', readClient, tasksOfClient),
];
