// @vitest-environment node
import { spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { chmod, mkdtemp, readFile, rm, stat, writeFile } from 'node:fs/promises';
import { createServer, type AddressInfo, type Server } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished, vi } from 'vitest';
import { dataFault } from './startFaults.mjs';

/**
 * Port 0 lets the system pick a free port, and the result is the one really taken. When the port
 * is in use, `once` rejects with the server's error.
 */
const listen = async (server: Server, port = 0) => {
  server.listen(port, '127.0.0.1');
  await once(server, 'listening');
  return (server.address() as AddressInfo).port;
};

it('says in one line why it can not start', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'kestrova-start-'));
  const server = createServer();
  onTestFinished(async () => {
    server.close();
    await rm(folder, { recursive: true });
  });
  const taken = String(await listen(server));
  const file = join(folder, 'file');
  await writeFile(file, '');

  // Runs the whole start script and returns what it wrote to stderr. The faults expected here end
  // it before anything is installed or built. An empty server address means the local service.
  const start = (port: string, data: string, serverAddress = '') =>
    spawnSync(process.execPath, ['scripts/start.mjs'], {
      env: { ...process.env, KESTROVA_PORT: port, KESTROVA_DATA: data, VITE_API_URL: serverAddress },
      encoding: 'utf8',
      timeout: 20_000,
    }).stderr.trim();
  // Without the m flag, `^`, `.` and `$` accept a single line only, so a stack trace would fail
  // the test.
  expect(start('abc', folder)).toMatch(/^KESTROVA_PORT is "abc", which is no port.*$/);
  expect(start(taken, folder)).toMatch(/^Port \d+ is in use\..*KESTROVA_PORT.*$/);
  // The port has to be free from here on: it is checked before the data folder, whose fault would
  // otherwise not be reached. The folder can't be made because its parent is a file.
  server.close();
  const unwritable = start(taken, join(file, 'data'));
  expect(unwritable).toContain(join(file, 'data'));
  expect(unwritable).toMatch(/^Kestrova can't write.*KESTROVA_DATA.*$/);

  // With a server address the local port isn't checked. Nothing listens on `taken` any more, so
  // the last address finds no server; being on this machine, that ends the start instead of only
  // warning.
  const named = (address: string) => start(taken, folder, address);
  expect(named('kestrova')).toMatch(/^VITE_API_URL is "kestrova", which is no address\.$/);
  expect(named('http://api.firm.example/api')).toMatch(/^VITE_API_URL .*https only\.$/);
  expect(named(`http://127.0.0.1:${taken}/api`)).toMatch(/^VITE_API_URL .*no server can be reached.*$/);
});

// Linux only, as the service's process id is read from /proc. Empty display variables keep the
// window away, which leaves the service as the only child, so the list of children reads as one
// number.
it.skipIf(process.platform !== 'linux')('starts the service again until it is back', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'kestrova-start-'));
  const other = createServer();
  const port = await listen(other);
  other.close();
  const program = spawn(process.execPath, ['scripts/start.mjs'], {
    env: {
      ...process.env,
      DISPLAY: '',
      WAYLAND_DISPLAY: '',
      KESTROVA_PORT: String(port),
      KESTROVA_DATA: folder,
    },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  // Taken before the program can end, so that the clean-up can wait for it and removes the folder
  // only after its processes are done with it.
  const ended = once(program, 'exit');
  onTestFinished(async () => {
    other.close();
    program.kill();
    await ended;
    await rm(folder, { recursive: true });
  });
  // Any HTTP answer counts, whatever its status; only a refused connection is tried again. The
  // minute leaves time for the installation and builds that may come first.
  const isServed = () =>
    vi.waitFor(() => fetch(`http://127.0.0.1:${port}/api`), { timeout: 60_000, interval: 50 });
  await isServed();
  const service = Number(await readFile(`/proc/${program.pid}/task/${program.pid}/children`, 'utf8'));
  process.kill(service, 'SIGKILL');
  // Something stands in its way for a while.
  await vi.waitFor(() => listen(other, port));
  // The start script tries again one second after each end of the service, so attempts fall into
  // this time and find the port taken.
  await new Promise((passed) => setTimeout(passed, 4000));
  other.close();
  await isServed();
});

it.skipIf(process.platform === 'win32')(
  'keeps other accounts out of a data folder that is there already',
  async () => {
    const folder = await mkdtemp(join(tmpdir(), 'kestrova-start-'));
    onTestFinished(() => rm(folder, { recursive: true }));
    // Making a folder that exists leaves its rights alone, so only the chmod in dataFault can turn
    // 755 into 700.
    await chmod(folder, 0o755);
    expect(dataFault(folder)).toBeUndefined();
    expect((await stat(folder)).mode & 0o777).toBe(0o700);
  },
);
