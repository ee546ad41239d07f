import { createHash } from 'node:crypto';
import { createConnection } from 'node:net';
import { join } from 'node:path';

/** Longer paths can't name a socket. */
const MAX_SOCKET_PATH = 100;

/** Where the host that runs over a profile folder listens for later starts. */
export function socketAddress(profile) {
  const short = createHash('sha256').update(profile).digest('hex').slice(0, 16);
  if (process.platform === 'win32') return `\\\\.\\pipe\\kestrova-${short}`;
  const path = join(profile, 'running.sock');
  return path.length <= MAX_SOCKET_PATH
    ? path
    : join(process.env.XDG_RUNTIME_DIR ?? '/tmp', `kestrova-${short}.sock`);
}

/** Brings the window of a running Kestrova to the front; false when none runs. */
export function wakeRunning(profile) {
  return new Promise((resolve) => {
    const connection = createConnection(socketAddress(profile));
    connection.once('connect', () => resolve(true)).once('error', () => resolve(false));
    connection.resume();
  });
}
