import { rmSync } from 'node:fs';
import { createServer } from 'node:net';
import { socketAddress, wakeRunning } from './wakeRunning.mjs';

/**
 * True for the first start over a profile folder. A later start tells the first one, which calls
 * `onSecondStart`, and gets false: it has nothing left to do.
 */
export async function isFirstStart(profile: string, onSecondStart: () => void): Promise<boolean> {
  const address = socketAddress(profile);
  for (let attempt = 0; attempt < 3; attempt++) {
    if (await canListen(address, onSecondStart)) return true;
    if (await wakeRunning(profile)) return false;
    // Left behind by a process that was ended from outside.
    rmSync(address, { force: true });
  }
  throw new Error(`The profile folder ${profile} can't be used.`);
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
