import { createHash } from 'node:crypto';
import { rmSync } from 'node:fs';
import { createConnection, createServer } from 'node:net';
import { join } from 'node:path';

/** Longer paths can't name a socket. */
const MAX_SOCKET_PATH = 100;

/**
 * True for the first start over a profile folder. A later start tells the first one, which calls
 * `onSecondStart`, and gets false: it has nothing left to do.
 */
export async function isFirstStart(profile: string, onSecondStart: () => void): Promise<boolean> {
  const address = socketAddress(profile);
  for (let attempt = 0; attempt < 3; attempt++) {
    if (await canListen(address, onSecondStart)) return true;
    if (await canReach(address)) return false;
    // Left behind by a process that was ended from outside.
    rmSync(address, { force: true });
  }
  throw new Error(`The profile folder ${profile} can't be used.`);
}

function socketAddress(profile: string): string {
  const short = createHash('sha256').update(profile).digest('hex').slice(0, 16);
  if (process.platform === 'win32') return `\\\\.\\pipe\\kestrova-${short}`;
  const path = join(profile, 'running.sock');
  return path.length <= MAX_SOCKET_PATH
    ? path
    : join(process.env.XDG_RUNTIME_DIR ?? '/tmp', `kestrova-${short}.sock`);
}

function canListen(address: string, onSecondStart: () => void): Promise<boolean> {
  return new Promise((resolve) => {
    const server = createServer((other) => {
      other.on('error', () => undefined);
      other.end();
      onSecondStart();
    });
    server.once('error', () => resolve(false));
    server.listen(address, () => resolve(true));
    server.unref();
  });
}

function canReach(address: string): Promise<boolean> {
  return new Promise((resolve) => {
    const connection = createConnection(address);
    connection.once('connect', () => resolve(true)).once('error', () => resolve(false));
    connection.resume();
  });
}
