/*
 * Builds a firm's data file in a temporary folder, starts the service on it as a process of its
 * own, and finds how long a small request has to wait while the service does heavier work. The
 * file is written and closed before the service opens it. The work comes in a fixed order, since
 * later steps use what earlier ones left: due schedules, reads, refused saves, a schedule for all
 * clients, and the deletion of tasks that runs created. All this is done at the usual size and,
 * unless BENCH_ONCE is set, again at double size.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { createServer, request, type IncomingMessage } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { setTimeout as wait } from 'node:timers/promises';
import { addDays } from '../../ui/core/format/calendarUnits';
import { today } from '../../service/http/days';
import { makeDatabase } from '../../service/makeDatabase';
import { makeSample } from '../../service/sample/makeSample';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { DataFile } from '../../service/store/DataFile';
import { FileStore } from '../../service/store/FileStore';
import { root } from '../ready.mjs';
import { busyNote } from './busyNote';

const LIMIT = 100;
const RUNS = 5;
/** These are due for every client. */
const FOR_ALL = 3;

/** 60 people, 1,500 clients, 30,000 tasks, and 500 schedules that are due today. */
async function makeFirm(path: string, times: number) {
  const database = makeDatabase();
  const { tables } = database;
  const file = new DataFile(path, database);
  file.read();
  const size = { tasks: 30_000 * times, clients: 1_500 * times, people: 60 * times };
  await makeSample(database, new FileStore(`${path}.files`), size);
  const { companyId } = tables.taskSchedules.all()[0]!;
  const clients = tables.clients.of(companyId).filter(({ isActive }) => isActive);
  // Schedules without clients are left out, because most copies below take over the clients of
  // their model.
  const known = tables.taskSchedules.of(companyId).filter((schedule) => schedule.clients.length);
  // Makes each copy due today: on 17 May startDay is 17 and ranUntil is 16 May, so today is not
  // yet covered.
  const due = {
    period: 'monthly',
    startDay: Number(today().slice(8)),
    dueDay: 31,
    startDate: null,
    endDate: null,
    isActive: true,
    ranUntil: addDays(today(), -1),
  } as const;
  // The known schedules are reused in turn: with 40 of them, i = 41 takes the one at index 1.
  for (let i = 0; i < 500 * times; i += 1) {
    const { id: _, ...values } = known[i % known.length]!;
    const own = i < FOR_ALL ? clients : values.clients;
    // Two shapes meet here: client records, whose id is the client's own, and lines of a schedule,
    // which carry a clientId. The lines are numbered from 1 within each schedule.
    const served = own.map((client, n) => ({
      id: n + 1,
      clientId: 'clientId' in client ? client.clientId : client.id,
    }));
    // The order of the spreads matters: due overrides the copied period and dates, and the new
    // title and clients override what was copied.
    tables.taskSchedules.add({ ...values, ...due, taskTitle: `Due work ${i + 1}`, clients: served });
  }
  file.store();
  file.close();
}

async function freePort(): Promise<number> {
  const server = createServer().listen(0, '127.0.0.1');
  await once(server, 'listening');
  // Listening on port 0 makes the system choose a port. The server is closed before the number is
  // handed on, so that the service can bind it.
  const { port } = server.address() as AddressInfo;
  await new Promise((done) => server.close(done));
  return port;
}

/** Each request has its own connection: a kept one could end while the service is busy. */
async function open(port: number, method: string, path: string, token: string, body?: unknown) {
  const headers = { authorization: `Bearer ${token}`, 'content-type': 'application/json' };
  const asked = request({ port, host: '127.0.0.1', path: `/api/${path}`, method, headers, agent: false });
  asked.end(body ? JSON.stringify(body) : undefined);
  // This resolves once the headers are in, and the caller still has to read the body. A connection
  // error rejects instead.
  const [reply] = (await once(asked, 'response')) as [IncomingMessage];
  return reply;
}

async function start(path: string) {
  const port = await freePort();
  const args = ['--import', 'tsx', 'service/serve.ts', '--port', String(port), '--data', path];
  const program = spawn(process.execPath, args, { cwd: root, stdio: ['ignore', 'ignore', 'inherit'] });
  const ended = new Promise((done) => program.once('exit', done));
  // Shared by the requests below and empty until signIn has replaced it.
  let token = '';
  const ask = async <T>(method: string, path: string, body?: unknown): Promise<T> => {
    const reply = await open(port, method, path, token, body);
    const content = await text(reply);
    const { statusCode = 0 } = reply;
    // Other 4xx replies come back like results, which lets a refused save be timed without
    // catching anything.
    if (statusCode >= 500 || statusCode === 404) throw new Error(`${path}: ${statusCode} ${content}`);
    return JSON.parse(content) as T;
  };
  /** To put a long reply together here would hold up the colleague who measures. */
  const fetchAway = async (path: string) => {
    const reply = await open(port, 'GET', path, token);
    if (reply.statusCode !== 200) throw new Error(`${path}: ${reply.statusCode}`);
    // resume discards the body as it arrives; without it the stream would stay paused and its end
    // would not come.
    await once(reply.resume(), 'end');
  };
  const signIn = async (userName: string) => {
    ({ token } = await ask<{ token: string }>('POST', 'user/authenticate', {
      userName,
      password: samplePassword(),
    }));
  };
  let began = 0;
  const isAnswered = async () => {
    // Set anew at every attempt, so firstAnswer is the duration of the sign-in that succeeded,
    // without the start-up before it.
    began = performance.now();
    return signIn(sampleLogins.admin.userName).then(
      () => true,
      () => false,
    );
  };
  while (!(await isAnswered())) {
    // A service that has ended would refuse connections for good, and the loop would not finish.
    if (program.exitCode !== null) throw new Error('The service ended.');
    await wait(5);
  }
  const stop = () => {
    program.kill();
    // Callers wait for the exit before they remove the data folder.
    return ended;
  };
  return { ask, fetchAway, stop, firstAnswer: performance.now() - began };
}
type Service = Awaited<ReturnType<typeof start>>;

/** The longest time that a colleague's small request takes meanwhile. */
async function longestWait({ ask }: Service, work: () => Promise<unknown>) {
  let [longest, isDone] = [0, false];
  const colleague = async () => {
    while (!isDone) {
      const started = performance.now();
      await ask('GET', 'Filter/TaskStatus');
      longest = Math.max(longest, performance.now() - started);
    }
  };
  // The first request is on its way before the work begins, as an async function runs at once up
  // to its first await.
  const asking = colleague();
  // Set even when the work fails, so that the colleague stops asking.
  await work().finally(() => (isDone = true));
  // The request still open when the work ends may be the longest, so it is waited for. Replies
  // after 4, 180 and 6 ms give 180.
  await asking;
  return longest;
}

const days = (back: number) => `from=${addDays(today(), -back)}&to=${today()}`;
const year = `startDate=${addDays(today(), -364)}&endDate=${today()}`;
const READS: [name: string, path: string][] = [
  ['activity, 7 days', `activity-reports/summary?${days(6)}`],
  ['activity, 60 days', `activity-reports/summary?${days(59)}`],
  ['activity by task, 60 days', `activity-reports/tasks?${days(59)}`],
  ['who works now', 'activity-reports/live'],
  ['insights', 'reports/weekly-progression'],
  ['time of a year', `reports/timesheets?${year}`],
  ['efficiency over a year', `reports/team-efficiency?${year}`],
  ['costs of a year', `costAnalysis?${year}`],
  ['the register of all tasks', 'tasks/board'],
  ['after the sign-in: tasks', 'tasks/summary'],
  ['after the sign-in: counts', 'dashboard/task-counts'],
  ['after the sign-in: points', 'reports/my-badges'],
  ['after the sign-in: best of the year', 'reports/employee-leaderboard'],
  ['after the sign-in: time of today', 'reports/me/timesheets/today'],
];

async function measureFirm(times: number): Promise<Map<string, number>> {
  const folder = mkdtempSync(join(tmpdir(), 'kestrova-large-'));
  const path = join(folder, 'firm.db');
  await makeFirm(path, times);
  const service = await start(path);
  const { ask, fetchAway } = service;
  const figures = new Map<string, number>();
  try {
    type Log = { items: { id: number; taskCreatedCount: number }[]; totalCount: number };
    const runs = () => ask<Log>('GET', `taskSchedules/runLogs?fromDate=${today()}&pageSize=2000`);
    const allRun = async () => {
      while ((await runs()).totalCount < 500 * times) await wait(500);
    };
    // The service may already be busy with the schedules when it answers the sign-in, so that wait
    // counts too.
    figures.set(
      '500 schedules on one day',
      Math.max(service.firstAnswer, await longestWait(service, allRun)),
    );
    for (const [name, address] of READS) {
      const waits: number[] = [];
      for (let run = 0; run < RUNS; run += 1)
        waits.push(await longestWait(service, () => fetchAway(address)));
      // Each value is already the worst wait of one run; the lowest of the five is the one least
      // disturbed from outside: 52, 48, 110, 50, 49 gives 48.
      figures.set(name, Math.min(...waits));
    }
    const refused: number[] = [];
    for (let run = 0; run < RUNS; run += 1)
      refused.push(
        await longestWait(service, () => ask('POST', 'tasks', { title: 'Audit', advanceAmount: -5 })),
      );
    figures.set('a refused save', Math.min(...refused));
    const clients = await ask<{ id: number }[]>('GET', 'Clients');
    const schedule = {
      taskTitle: 'Saved by hand',
      startDay: today().slice(8),
      clients: clients.map(({ id }) => ({ clientId: id })),
    };
    const saveSchedule = async () => {
      await ask('POST', 'taskSchedules', schedule);
      // Looks at the first entry of the log alone, so the new run has to be listed there.
      while ((await runs()).items[0]!.taskCreatedCount < clients.length) await wait(100);
    };
    figures.set('a schedule for all clients saved', await longestWait(service, saveSchedule));
    // There is one figure for each run with over 1,000 tasks, not RUNS of them. With no such run
    // Math.min() gives Infinity, which the report marks as too slow.
    const large = (await runs()).items.filter(({ taskCreatedCount }) => taskCreatedCount > 1000);
    const deleted: number[] = [];
    for (const { id } of large)
      deleted.push(await longestWait(service, () => ask('DELETE', `taskSchedules/runLogs/${id}/tasks`)));
    figures.set("a run's tasks deleted", Math.min(...deleted));
  } finally {
    await service.stop();
    rmSync(folder, { recursive: true });
  }
  return figures;
}

/** How long the service of a firm ten times as large as usual answers nobody else, and with twice the data. */
export async function measureLargeFirm(): Promise<string[]> {
  const once = await measureFirm(1);
  const twice = process.env.BENCH_ONCE ? undefined : await measureFirm(2);
  const lines = [...once].map(([name, ms]) => {
    const more = twice?.get(name);
    // The mark depends on the usual size alone; the doubled figure is there for comparison.
    return `${name}: ${ms.toFixed(0)} ms${more ? `, with twice the data ${more.toFixed(0)}` : ''}${ms > LIMIT ? '  TOO SLOW' : ''}`;
  });
  const note = busyNote();
  return note ? [note, ...lines] : lines;
}
