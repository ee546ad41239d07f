import { setTimeout as wait } from 'node:timers/promises';
import { addDays } from '@/core/format/calendarUnits';
import { RunStatus } from '@/core/types/taskSchedule';
import { today } from '../../http/days';
import type { Tables } from '../../store/Database';
import type { Transaction } from '../../store/makeTransaction';
import type { ScheduleRow, ScheduleRunRow } from '../records';
import { TakenTitles } from './TakenTitles';
import { begunRun, dueOn, recordFailure, runSchedule } from './runSchedule';

/** An older schedule lacks it: the clock that tells today may have been reset, the last run was on a day that it knew. */
const sinceOf = ({ activeSince, ranUntil }: ScheduleRow) => activeSince ?? ranUntil;

/** The days that have not been run yet, up to `day`: the service may have been closed, or the computer asleep. */
function daysToRun(schedule: ScheduleRow, day: string): string[] {
  const { ranUntil } = schedule;
  const activeSince = sinceOf(schedule) ?? '';
  if (ranUntil === day) return [];
  // A later day comes from a clock that was wrong.
  let next = ranUntil && ranUntil < day ? addDays(ranUntil, 1) : day;
  const days: string[] = [];
  // An earlier day does so as well, when the computer once started with an old date.
  if (next < activeSince) next = activeSince;
  for (; next <= day; next = addDays(next, 1)) days.push(next);
  return days;
}

/** Others are answered after so many tasks. */
const AT_ONCE = 50;
const letOthersIn = () => wait(5);

/** Makes the tasks of one day and notes both, so that neither a stop nor a fault can repeat or lose them. */
async function runDay(
  tables: Tables,
  transaction: Transaction,
  titles: TakenTitles,
  id: number,
  day: string,
  isStopped: () => boolean,
) {
  /** False while tasks are left to make. */
  const note = (run: (schedule: ScheduleRow) => ScheduleRunRow | undefined | void) =>
    transaction(() => {
      const schedule = tables.taskSchedules.get(id);
      if (!schedule) return true;
      const activeSince = sinceOf(schedule) ?? day;
      if (run(schedule)?.status === RunStatus.Running) return false;
      tables.taskSchedules.update(id, { ranUntil: day, activeSince });
      return true;
    });
  try {
    while (!(await note((schedule) => runSchedule(tables, schedule, '', day, titles, AT_ONCE)))) {
      if (isStopped()) return;
      await letOthersIn();
    }
  } catch (failure) {
    console.error(`Schedule ${id} could not be run for ${day}:`, failure);
    await note((schedule) => recordFailure(tables, schedule, day));
  }
}

/** The daily run over all firms, with the days since the last one. */
async function runMissedDays(tables: Tables, transaction: Transaction, isStopped: () => boolean) {
  const day = today();
  const titles = new TakenTitles(tables);
  for (const schedule of tables.taskSchedules.all())
    for (const missed of daysToRun(schedule, day)) {
      if (isStopped()) return;
      if (!dueOn(tables, schedule, missed) && !begunRun(tables, schedule, missed)) continue;
      await runDay(tables, transaction, titles, schedule.id, missed, isStopped);
      // Hundreds may be due on one day: the requests that came meanwhile go first.
      await letOthersIn();
    }
  if (isStopped()) return;
  await transaction(() => {
    for (const schedule of tables.taskSchedules.all())
      if (schedule.ranUntil !== day)
        tables.taskSchedules.update(schedule.id, { ranUntil: day, activeSince: sinceOf(schedule) ?? day });
  });
}

/** Runs the schedules now and whenever a new day has begun; gives the way to stop. */
export function runEveryDay(tables: Tables, transaction: Transaction): () => Promise<void> {
  let [lastDay, isStopped] = ['', false];
  let running: Promise<void> | undefined;
  const run = async () => {
    const day = today();
    try {
      await runMissedDays(tables, transaction, () => isStopped);
      lastDay = day;
    } catch (failure) {
      // Such as a full disk: it is tried again with the next look.
      console.error('The schedules could not be run:', failure);
    }
    running = undefined;
  };
  const look = () => {
    if (!running && today() !== lastDay) running = run();
  };
  look();
  const timer = setInterval(look, 60_000);
  timer.unref();
  return async () => {
    isStopped = true;
    clearInterval(timer);
    await running;
  };
}
