import { setImmediate as letOthersIn } from 'node:timers/promises';
import { addDays } from '@/core/format/calendarUnits';
import { today } from '../../http/days';
import type { Tables } from '../../store/Database';
import type { Transaction } from '../../store/makeTransaction';
import type { ScheduleRow } from '../records';
import { dueOn, recordFailure, runSchedule } from './runSchedule';

/** An older schedule lacks it: the clock that tells today may have been reset, the last run was on a day that it knew. */
const sinceOf = ({ activeSince, ranUntil }: ScheduleRow) => activeSince ?? ranUntil;

/** Nobody's computer stands still for so many days: on one of them its clock was wrong. */
const LONGEST_REST = 183;
const isLongBefore = (day: string, other: string) => addDays(day, LONGEST_REST) < other;

/** The days that have not been run yet, up to `day`: the service may have been closed, or the computer asleep. */
function daysToRun(tables: Tables, schedule: ScheduleRow, day: string): string[] {
  const { ranUntil } = schedule;
  const activeSince = sinceOf(schedule) ?? '';
  if (ranUntil === day) return [];
  // A later day comes from a clock that was wrong.
  let next = ranUntil && ranUntil < day ? addDays(ranUntil, 1) : day;
  // An earlier day does so as well, when the computer once started with an old date.
  if (next < activeSince) next = activeSince;
  if (isLongBefore(next, day)) {
    const known = tables.scheduleRuns
      .of(schedule.id)
      .map(({ runDate }) => runDate.slice(0, 10))
      .filter((ran) => ran < day);
    const last = known.toSorted().at(-1);
    next = last && !isLongBefore(last, day) ? addDays(last, 1) : day;
  }
  const days: string[] = [];
  for (; next <= day; next = addDays(next, 1)) days.push(next);
  return days;
}

/** Makes the tasks of one day and notes both, so that neither a stop nor a fault can repeat or lose them. */
async function runDay(tables: Tables, transaction: Transaction, id: number, day: string) {
  const note = (run: (schedule: ScheduleRow) => void) =>
    transaction(() => {
      const schedule = tables.taskSchedules.get(id);
      if (!schedule || schedule.ranUntil === day) return;
      const activeSince = sinceOf(schedule) ?? day;
      run(schedule);
      tables.taskSchedules.update(id, { ranUntil: day, activeSince });
    });
  try {
    await note((schedule) => runSchedule(tables, schedule, '', day));
  } catch (failure) {
    console.error(`Schedule ${id} could not be run for ${day}:`, failure);
    await note((schedule) => recordFailure(tables, schedule, day));
  }
}

/** The daily run over all firms, with the days since the last one. */
async function runMissedDays(tables: Tables, transaction: Transaction, isStopped: () => boolean) {
  const day = today();
  for (const schedule of tables.taskSchedules.all())
    for (const missed of daysToRun(tables, schedule, day)) {
      if (isStopped()) return;
      if (!dueOn(tables, schedule, missed)) continue;
      await runDay(tables, transaction, schedule.id, missed);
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

/** Runs the schedules now, and whenever a new day has begun. */
export function runEveryDay(tables: Tables, transaction: Transaction) {
  let [lastDay, isStopped] = ['', false];
  let running: Promise<void> | undefined;
  const run = async () => {
    try {
      while (today() !== lastDay && !isStopped) {
        lastDay = today();
        await runMissedDays(tables, transaction, () => isStopped);
      }
    } catch (failure) {
      lastDay = '';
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
  return {
    stop: async () => {
      isStopped = true;
      clearInterval(timer);
      await running;
    },
  };
}
