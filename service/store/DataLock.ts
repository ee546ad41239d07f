import {
  accessSync,
  chmodSync,
  constants,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { basename, dirname, join } from 'node:path';
import Sqlite from 'libsql';

function readAddress(path: string) {
  try {
    return ` at ${readFileSync(path, 'utf8')}`;
  } catch {
    // The other one is only starting.
    return '';
  }
}

/** Takes the rights of other accounts from the data file and from what lies beside it by its name. */
function hideFromOthers(path: string) {
  const folder = dirname(path);
  try {
    for (const name of readdirSync(folder).filter((one) => one.startsWith(basename(path)))) {
      const file = join(folder, name);
      chmodSync(file, statSync(file).mode & 0o700);
    }
  } catch (failure) {
    console.warn('Other accounts of this computer may be able to read the data file:', failure);
  }
}

/**
 * Gives a data file to one service at a time: each of two would give the ids that the other has given. The system
 * takes the lock back from a service that was killed.
 */
export class DataLock {
  private lock: Sqlite.Database;
  private addressFile: string;

  constructor(path: string) {
    this.addressFile = `${path}.address`;
    // All that this service writes is for its own account alone: clients' passwords are among it.
    process.umask(0o077);
    mkdirSync(dirname(path), { recursive: true });
    try {
      // A copy that was put back may be for reading only: each single save would fail.
      if (existsSync(path)) accessSync(path, constants.R_OK | constants.W_OK);
      this.lock = new Sqlite(`${path}.lock`);
      this.lock.exec('BEGIN EXCLUSIVE');
    } catch (failure) {
      const { code = '', message } = failure as Error & { code?: string };
      // In another folder a firm that has data would find a sample.
      const advice = existsSync(path) ? '' : ' KESTROVA_DATA chooses another folder.';
      throw new Error(
        code.startsWith('SQLITE_BUSY')
          ? `Kestrova runs already${readAddress(this.addressFile)}, with the data in ${dirname(path)}.`
          : `${dirname(path)} can't be written (${message}).${advice}`,
        { cause: failure },
      );
    }
    hideFromOthers(path);
    rmSync(this.addressFile, { force: true });
  }

  /** Where a second start finds the service. */
  announce(url: string) {
    try {
      writeFileSync(this.addressFile, url);
    } catch {
      // On a full disk it is only told less.
    }
  }

  release() {
    rmSync(this.addressFile, { force: true });
    this.lock.close();
  }
}
