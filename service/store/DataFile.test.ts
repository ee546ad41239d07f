// @vitest-environment node
import { spawn } from 'node:child_process';
import { copyFile, mkdir, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { build } from 'vite';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { samplePassword } from '../sample/sampleLogins';
import { makeDatabase } from '../makeDatabase';
import { holdForTest } from '../startForTest';
import { DataFile } from './DataFile';

/**
 * A new folder for each test, so no data file is shared between them.
 */
let folder: string;
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), 'kestrova-store-'));
});
afterEach(() => rm(folder, { recursive: true, force: true }));

/**
 * Does what a start does: empty tables, then the file read into them. Two calls share nothing but
 * the file, so a second one stands for a restart. isRead is false when there was no file to read.
 */
function open(path: string) {
  const database = makeDatabase();
  const file = new DataFile(path, database);
  const isRead = file.read();
  return { ...database, file, isRead };
}

it('gives no id twice, also after a restart', () => {
  const path = join(folder, 'firm.db');
  const before = open(path);
  const { id } = before.tables.statuses.add({ companyId: 2, name: 'Filed' } as never);
  before.file.store();
  // The row is gone from the file before the restart, so the next id can't come from the highest
  // one left. If Filed had 1, New must get 2.
  before.tables.statuses.remove(id);
  before.file.store();
  before.file.close();
  expect(open(path).tables.statuses.add({ companyId: 2, name: 'New' } as never).id).toBe(id + 1);
});

it('holds everything in the one file once it is closed, for whoever copies that', async () => {
  const [path, copy] = [join(folder, 'firm.db'), join(folder, 'copy.db')];
  const { tables, file } = open(path);
  tables.statuses.add({ companyId: 2, name: 'Filed' } as never);
  file.store();
  file.close();
  // Copies only the main file. Rows still in the log beside it would be missing from the copy, so
  // close must have moved them over.
  await copyFile(path, copy);
  expect(open(copy).tables.statuses.all()).toMatchObject([{ name: 'Filed' }]);
});

it('says that the disk is full, and goes on once there is room', () => {
  const { tables, file } = open(join(folder, 'firm.db'));
  // Reaches the private connection to set SQLite's own limit. SQLite doesn't go below the present
  // size, so 1 simply stops the file from growing.
  const limitPages = (count: number) => file['sqlite']!.exec(`PRAGMA max_page_count = ${count}`);
  limitPages(1);
  // At 4096 bytes a page, 100,000 letters need about 25 pages, so the file would have to grow.
  tables.statuses.add({ companyId: 2, name: 'x'.repeat(100_000) } as never);
  expect(() => file.store()).toThrow(expect.objectContaining({ code: 'SQLITE_FULL' }));
  limitPages(1000);
  // The same open file must be able to store after the failure, without a restart.
  expect(() => file.store()).not.toThrow();
});

it('saves once another program, such as a backup, has let go of the file', async () => {
  const path = join(folder, 'firm.db');
  const { tables, file } = open(path);
  // Returns while the lock is still held for up to 300 ms, so store has to wait for it instead of
  // failing at once.
  await holdForTest(path, 300);
  tables.statuses.add({ companyId: 2, name: 'Filed' } as never);
  expect(() => file.store()).not.toThrow();
});

// One file is full of text and one is empty. SQLite would take an empty file for a new database,
// but here it counts as damaged, so it isn't silently filled anew.
it.each(['scribble '.repeat(2000), ''])('neither reads nor changes a damaged file', async (content) => {
  const path = join(folder, 'firm.db');
  await writeFile(path, content);
  expect(() => open(path)).toThrow(`The data file ${path} is damaged`);
  expect(await readFile(path, 'utf8')).toBe(content);
});

it('leaves nothing behind that it could not begin', async () => {
  const path = join(folder, 'firm.db');
  // As on a full disk: the engine can't write beside the file.
  await mkdir(`${path}-journal`);
  expect(() => open(path)).toThrow("can't be read");
  await rm(`${path}-journal`, { recursive: true });
  // An empty file left by the failed start would count as damaged now. False means that none was
  // there and the start is a fresh one.
  expect(open(path).isRead).toBe(false);
});

it.each<[what: string, damage: (content: Buffer) => void]>([
  ['letter', (content) => content.fill(0xff, content.indexOf('Filed'), content.indexOf('Filed') + 1)],
  [
    'page, which then reads as one with fewer rows',
    (content) => {
      // Rounds down to the start of the page: 9000 would give 8192. In SQLite's format the two
      // bytes at offset 3 of such a page count its rows, so one less hides a row while the page
      // stays readable.
      const page = content.lastIndexOf('Filed') & ~4095;
      content.writeUInt16BE(content.readUInt16BE(page + 3) - 1, page + 3);
    },
  ],
])('tells of a single damaged %s', async (_what, damage) => {
  const path = join(folder, 'firm.db');
  const { tables, file } = open(path);
  // With two rows, a page that has lost one still looks like a proper table.
  for (const name of ['New', 'Filed']) tables.statuses.add({ companyId: 2, name } as never);
  file.store();
  file.close();
  const content = await readFile(path);
  damage(content);
  await writeFile(path, content);
  expect(() => open(path)).toThrow(`The data file ${path} is damaged`);
});

/** Bundled, as the application starts it: compiled anew each time, 24 starts take minutes on a busy machine. */
const PROGRAM = '.cache/killed/serve.js';
const buildProgram = () =>
  build({
    configFile: false,
    publicDir: false,
    logLevel: 'warn',
    resolve: { tsconfigPaths: true },
    build: { ssr: 'service/serve.ts', outDir: dirname(PROGRAM), target: 'node20' },
  });

/** Starts the service on its own, so that it can be killed. */
async function startProgram(dataFile: string) {
  // Port 0 lets several of these services run side by side.
  const args = [PROGRAM, '--port', '0', '--tasks', '5', '--data', dataFile];
  const program = spawn(process.execPath, args, { stdio: ['ignore', 'pipe', 'inherit'] });
  const ended = new Promise((done) => program.once('exit', done));
  // Settles on whichever comes first: an address in the output, or the end of the process. Without
  // the second, a failed start would hang until the test's time limit.
  const url = await new Promise<string>((found, failed) => {
    program.stdout.on('data', (text) => {
      const address = /http:\/\/\S+/.exec(String(text))?.[0];
      if (address) found(address);
    });
    void ended.then(() => failed(new Error('The service ended.')));
  });
  const kill = () => {
    // SIGKILL can't be caught, so the service gets no chance to save or close. Waiting for the
    // returned promise makes sure it is gone before the next start.
    program.kill('SIGKILL');
    return ended;
  };
  const ask = async (method: string, path: string, token = '', body?: unknown) => {
    const headers = { authorization: `Bearer ${token}`, 'content-type': 'application/json' };
    const reply = await fetch(`${url}/api/${path}`, { method, headers, body: JSON.stringify(body) });
    // Throws on a refused request, so its comment isn't counted as confirmed.
    if (!reply.ok) throw new Error(`${path} answered ${reply.status}`);
    return reply.json();
  };
  return { ask, kill };
}

/** Kills the service again and again while it writes; gives what was confirmed and then missing. */
async function killOften(dataFile: string, times: number) {
  const confirmed: string[] = [];
  let tokens = { token: '', refreshToken: '' };
  // With times at 5, rounds 0 to 4 write and are killed, and round 5 only reads. Four such runs
  // make the 24 starts and 20 kills.
  for (let round = 0; ; round += 1) {
    const { ask, kill } = await startProgram(dataFile);
    try {
      // Signs in only once. Later rounds go on with the tokens of the round before, so a lost
      // session fails the test.
      if (round === 0)
        tokens = await ask('POST', 'user/authenticate', '', {
          userName: 'priya',
          password: samplePassword(),
        });
      const comments: { comment: string }[] = await ask('GET', 'task/101/Comments', tokens.token);
      const found = new Set(comments.map((row) => row.comment));
      if (round === times) return { confirmed, missing: confirmed.filter((text) => !found.has(text)) };
      tokens = await ask('POST', 'user/refresh-token', '', tokens);
      const before = confirmed.length;
      // Has no end of its own: it writes until the kill breaks a request, which its caller takes
      // as the normal end.
      const write = async (writer: number) => {
        for (let i = 0; ; i += 1) {
          const comment = `${round} ${writer} ${i}`;
          await ask('POST', 'taskComments', tokens.token, { taskId: 101, comment, contentType: 'text' });
          // Counts only after the answer. A comment cut off by the kill may be in the file or not;
          // neither is an error.
          confirmed.push(comment);
          // However slow the machine is, it is killed in the middle of its work.
          if (confirmed.length === before + 2) setTimeout(kill, round * 17);
        }
      };
      const writers = [0, 1, 2].map((writer) => write(writer).catch(() => undefined));
      await Promise.all(writers);
    } finally {
      // Also waits for the process to end, so the next round finds the data file free.
      await kill();
    }
  }
}

it('loses nothing that was confirmed, nor the sign-in, when the service is killed 20 times', async () => {
  await buildProgram();
  const runs = await Promise.all([1, 2, 3, 4].map((run) => killOften(join(folder, `${run}.db`), 5)));
  for (const { confirmed, missing } of runs) {
    // Each of the 5 rounds confirms at least 2 comments before its kill, so 10 are certain. The
    // check keeps an empty run from passing.
    expect(confirmed.length).toBeGreaterThan(5);
    expect(missing).toEqual([]);
  }
}, 240_000);
