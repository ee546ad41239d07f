import { setImmediate as letOthersIn } from 'node:timers/promises';
import { addDays } from '@/core/format/calendarUnits';
import { today } from '../../http/days';
import type { Tables } from '../../store/Database';
import type { Transaction } from '../../store/makeTransaction';
import type { ScheduleRow } from '../records';
import { dueOn, recordFailure, runSchedule } from './runSchedule';

/** Nobody's computer stands still for so many days: on one of them its clock was wrong. */
const LONGEST_REST = 183;

/**
 * The days since the last one that was run: the service may have been closed, or the computer asleep. When that one is
 * still to come, or too long ago, a clock was wrong, and only `day` counts.
 */
function daysToRun({ ranUntil }: ScheduleRow, day: string): string[] {
  const days: string[] = [];
  const isSound = ranUntil < day && day <= addDays(ranUntil, LONGEST_REST);
  for (let next = isSound ? addDays(ranUntil, 1) : day; next <= day; next = addDays(next, 1)) days.push(next);
  return days;
}

/** Makes the tasks of one day and notes both, so that neither a stop nor a fault can repeat or lose them. */
async function runDay(tables: Tables, transaction: Transaction, id: number, day: string) {
  const note = (run: (schedule: ScheduleRow) => void) =>
    transaction(() => {
      const schedule = tables.taskSchedules.get(id);
      if (!schedule || schedule.ranUntil === day) return;
      run(schedule);
      tables.taskSchedules.update(id, { ranUntil: day });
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
  // A day before a schedule was made is none: the computer has started with an old date.
  const isWaiting = ({ ranUntil, activeSince }: ScheduleRow) => ranUntil !== day && !(activeSince > day);
  for (const schedule of tables.taskSchedules.all().filter(isWaiting))
    for (const missed of daysToRun(schedule, day)) {
      if (isStopped()) return;
      if (!dueOn(tables, schedule, missed)) continue;
      await runDay(tables, transaction, schedule.id, missed);
      // Hundreds may be due on one day: the requests that came meanwhile go first.
      await letOthersIn();
    }
  if (isStopped()) return;
  await transaction(() => {
    for (const { id } of tables.taskSchedules.all().filter(isWaiting))
      tables.taskSchedules.update(id, { ranUntil: day });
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
