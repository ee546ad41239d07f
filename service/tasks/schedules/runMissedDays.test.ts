/*
 * Runs the daily scheduler on a real data file in a temporary folder, with a clock that the tests
 * set by hand. A test adds schedules, moves the date, lets a minute pass so that the scheduler
 * looks again, and waits until the day is done. The runs are then compared as short texts. Opening
 * the same folder again stands for a restart of the service.
 */
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { makeSample } from '../../sample/makeSample';
import { makeDatabase } from '../../makeDatabase';
import { DataFile } from '../../store/DataFile';
import { FileStore } from '../../store/FileStore';
import { makeTransaction } from '../../store/makeTransaction';
import type { ScheduleRow } from '../records';
import { runEveryDay } from './runMissedDays';

/**
 * As long as the scheduler's interval, so one step of the clock brings one look.
 */
const MINUTE = 60_000;
/**
 * A time without a zone is local, so the date stays the intended one wherever the tests run.
 */
const onDay = (day: string) => vi.setSystemTime(new Date(`${day}T09:00`));

let folder: string;
/**
 * Set anew by each open, so it belongs to the service opened last.
 */
let close: () => Promise<void>;

/** The service as it is started, with the rows of the last time. */
async function open() {
  const database = makeDatabase();
  const file = new DataFile(join(folder, 'firm'), database);
  const files = new FileStore();
  const transaction = makeTransaction(database, files, file);
  // The sample is made on the first start; later starts in the same folder find the saved rows.
  if (!file.read()) await transaction(() => makeSample(database, files, { tasks: 20, clients: 15 }));
  const { tables } = database;
  const { companyId } = tables.taskSchedules.all()[0]!;
  // Clients must belong to the schedule's own firm, or its runs fail, as a test below shows.
  const ownClients = tables.clients.of(companyId).filter(({ isActive }) => isActive);
  const { stop } = runEveryDay(tables, transaction);
  // The scheduler is stopped and awaited first, since a run under way still writes to the file.
  close = async () => {
    await stop();
    file.close();
  };
  return {
    tables,
    firm: companyId,
    add: (change: Partial<ScheduleRow>) =>
      transaction(() => {
        const [known] = tables.taskSchedules.of(companyId);
        // The copied schedule gives up its id, so that the table adds a new row.
        const { id: _, ...values } = known!;
        // Two clients make two tasks in each run, which is the 2 in the expected texts.
        const clients = ownClients.slice(0, 2).map(({ id }, i) => ({ id: i + 1, clientId: id }));
        const plain = {
          period: 'monthly',
          titlePostfixType: 1,
          startDate: null,
          endDate: null,
          projectId: 0,
        };
        const days = { startDay: 10, dueDay: 20, createBefore: 0, isActive: true };
        // The change comes last and so wins over the sample's values and the plain ones.
        return tables.taskSchedules.add({ ...values, ...plain, ...days, clients, ...change });
      }),
    change: transaction,
    update: (id: number, change: Partial<ScheduleRow>) =>
      transaction(() => void tables.taskSchedules.update(id, change)),
    /** What the runs of a schedule made, once the day has been run. */
    runsOf: async ({ id }: ScheduleRow) => {
      // The Swedish form is YYYY-MM-DD, the same as ranUntil, so the two can be compared as texts.
      const day = new Date().toLocaleDateString('sv');
      // Schedules that begin after the present day are passed over by the scheduler and never
      // reach it, so they are not waited for.
      await vi.waitFor(
        () =>
          expect(
            tables.taskSchedules.all().every((row) => row.ranUntil === day || row.activeSince > day),
          ).toBe(true),
        10_000,
      );
      return tables.scheduleRuns.of(id).map(({ runDate, made }) => {
        const tasks = made.map(({ taskId }) => tables.tasks.get(taskId)!);
        // Equal dates fall together: "2026-02-10 2 02-10 02-20" is a run day, two tasks, and the
        // start and target they share. A task with other dates would make the text longer, and a
        // run without tasks ends in 0.
        const days = new Set(
          tasks.map((task) => `${task.startDate?.slice(5, 10)} ${task.targetDate?.slice(5, 10)}`),
        );
        return [runDate.slice(0, 10), tasks.length, ...days].join(' ');
      });
    },
  };
}

beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), 'kestrova-days-'));
  // setImmediate stays real, because the scheduler awaits it between two runs and would otherwise
  // stand still.
  vi.useFakeTimers({ toFake: ['Date', 'setInterval'] });
  onDay('2026-01-15');
});
afterEach(async () => {
  // The file has to be closed before its folder is removed.
  await close();
  vi.useRealTimers();
  await rm(folder, { recursive: true });
});

it('makes up for each run day on which it was closed, once however often it is started', async () => {
  const first = await open();
  const monthly = await first.add({ ranUntil: '2026-01-15' });
  const ended = await first.add({ ranUntil: '2026-01-15', endDate: '2026-02-28T00:00:00' });
  // 1 April 2026 is a Wednesday, so the first ticked days are Friday the 3rd, Monday the 6th and
  // Friday the 10th.
  const daily = await first.add({
    ranUntil: '2026-01-15',
    period: 'daily',
    customMonth: 'Mon,Fri',
    startDate: '2026-04-01T00:00:00',
  });
  await close();

  // 85 days after the last run, which is within the 183 that are made up for.
  onDay('2026-04-10');
  for (let start = 0; start < 3; start += 1) {
    const { runsOf } = await open();
    expect(await runsOf(monthly)).toEqual([
      '2026-02-10 2 02-10 02-20',
      '2026-03-10 2 03-10 03-20',
      '2026-04-10 2 04-10 04-20',
    ]);
    expect(await runsOf(ended)).toEqual(['2026-02-10 2 02-10 02-20']);
    expect(await runsOf(daily)).toEqual([
      '2026-04-03 2 04-03 04-03',
      '2026-04-06 2 04-06 04-06',
      '2026-04-10 2 04-10 04-10',
    ]);
    // The third one is left open for afterEach to close.
    if (start < 2) await close();
  }
});

it('makes up for a day over which the computer slept, and for none after a clock that went ahead', async () => {
  const { add, runsOf } = await open();
  const schedule = await add({ ranUntil: '2026-01-15', startDay: 17 });
  await runsOf(schedule);
  onDay('2026-01-18');
  vi.advanceTimersByTime(MINUTE);
  // The run carries the missed 17th as its date, not the 18th on which it was made.
  expect(await runsOf(schedule)).toEqual(['2026-01-17 2 01-17 01-20']);
  onDay('2026-03-17');
  vi.advanceTimersByTime(MINUTE);
  const made = await runsOf(schedule);
  expect(made).toHaveLength(3);
  // The 17th of February is a run day too, but its run was already made up for in March, so
  // nothing may be added.
  onDay('2026-02-17');
  vi.advanceTimersByTime(MINUTE);
  expect(await runsOf(schedule)).toEqual(made);
});

it('makes up for no day before a schedule was made, though the computer once started with an old date', async () => {
  const { add, runsOf } = await open();
  const schedule = await add({ ranUntil: '2026-01-15', startDate: '2025-04-01T00:00:00', startDay: 17 });
  await runsOf(schedule);
  // The period began in April 2025, so 17 May 2025 would be a run day; activeSince rules it out.
  // That day also leaves ranUntil at 15 January 2026, so the runs of 17 January and 17 February
  // are still made up for afterwards.
  for (const day of ['2025-05-17', '2026-02-20']) {
    onDay(day);
    vi.advanceTimersByTime(MINUTE);
    await runsOf(schedule);
  }
  expect(await runsOf(schedule)).toEqual(['2026-01-17 2 01-17 01-20', '2026-02-17 2 02-17 02-20']);
});

it('takes years between two days for a wrong clock, and makes up for none of them', async () => {
  const { add, runsOf } = await open();
  const known = await add({ ranUntil: '2026-01-15', startDay: 17 });
  onDay('2019-05-16');
  vi.advanceTimersByTime(MINUTE);
  await runsOf(known);
  // Made while the clock is wrong, so its last day lies almost seven years before the next date.
  const made = await add({ ranUntil: '2019-05-16', activeSince: '2019-05-16', startDay: 17 });
  // On 20 February 2026 the known schedule is 36 days behind and catches up, while the other is
  // years behind and gets just that day, which is no 17th. The jump to 2041 is too long for both,
  // but that day is itself a run day. Back in March 2026, ranUntil lies ahead, so the 18th alone
  // counts and makes nothing.
  for (const day of ['2026-02-20', '2041-02-17', '2026-03-18']) {
    onDay(day);
    vi.advanceTimersByTime(MINUTE);
    await runsOf(known);
  }
  const ahead = '2041-02-17 2 02-17 02-20';
  expect(await runsOf(made)).toEqual([ahead]);
  expect(await runsOf(known)).toEqual(['2026-01-17 2 01-17 01-20', '2026-02-17 2 02-17 02-20', ahead]);
});

it('tries a failed run again until it succeeds, and lets it hold up no other', async () => {
  const { tables, firm, add, update, runsOf } = await open();
  const error = vi.spyOn(console, 'error').mockReturnValue();
  // A client of another firm makes each run of this schedule fail.
  const foreign = tables.clients.all().find(({ companyId }) => companyId !== firm)!;
  const broken = await add({
    ranUntil: '2026-01-15',
    clients: [{ id: 1, clientId: foreign.id }],
    startDay: 16,
  });
  const without = await add({ ranUntil: '2026-01-15', projectId: 987_654, startDay: 16 });
  const sound = await add({ ranUntil: '2026-01-15', startDay: 16 });
  for (const day of ['2026-01-16', '2026-01-17']) {
    onDay(day);
    vi.advanceTimersByTime(MINUTE);
    await runsOf(sound);
  }
  // With the project corrected, the next day's attempt succeeds. Its run is dated the 18th, but
  // the tasks keep the dates of the 16th, when the work was due to start.
  await update(without.id, { projectId: 0 });
  for (const day of ['2026-01-18', '2026-01-19']) {
    onDay(day);
    vi.advanceTimersByTime(MINUTE);
    await runsOf(sound);
  }
  expect(await runsOf(sound)).toEqual(['2026-01-16 2 01-16 01-20']);
  expect(await runsOf(without)).toEqual(['2026-01-16 0', '2026-01-17 0', '2026-01-18 2 01-16 01-20']);
  // Four days, four failed attempts, each noted with status 3.
  expect(tables.scheduleRuns.of(broken.id).map(({ status }) => status)).toEqual([3, 3, 3, 3]);
  expect(error).toHaveBeenCalledTimes(4);
});

it('answers others between two schedules, and tells each person once of a run', async () => {
  const { tables, add, runsOf } = await open();
  const [{ defaultAssigneeId }] = [tables.taskSchedules.all()[0]!];
  let last: ScheduleRow | undefined;
  for (let i = 0; i < 5; i += 1)
    last = await add({ ranUntil: '2026-01-15', startDay: 16, taskTitle: `Due ${i}`, defaultAssigneeId });
  const told = () => tables.notifications.of(defaultAssigneeId).length;
  const before = told();
  onDay('2026-01-16');
  vi.advanceTimersByTime(MINUTE);
  // The scheduler gives way after each schedule, so one turn of the event loop is too short for
  // all five and the last has no run yet.
  await new Promise((resolve) => setImmediate(resolve));
  expect(tables.scheduleRuns.of(last!.id)).toEqual([]);
  expect(await runsOf(last!)).toEqual(['2026-01-16 2 01-16 01-20']);
  // Five runs of two tasks each bring five notifications, not ten.
  expect(told() - before).toBe(5);
});
