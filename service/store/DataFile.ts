import { existsSync, mkdirSync, readFileSync, renameSync } from 'node:fs';
import { dirname } from 'node:path';
import type { Database } from './Database';
import { writeWhole } from './writeWhole';

const SAVE_AFTER_MS = 400;

/** Keeps the database in one file: read at the start, written a moment after each change. */
export class DataFile {
  private timer: NodeJS.Timeout | undefined;
  private writing: Promise<void> = Promise.resolve();
  private isDirty = false;

  constructor(
    private path: string,
    private database: Database,
  ) {
    mkdirSync(dirname(path), { recursive: true });
  }

  /** False when there is nothing to read. A file that can't be read is set aside, never overwritten. */
  read(): boolean {
    if (!existsSync(this.path)) return false;
    try {
      this.database.load(JSON.parse(readFileSync(this.path, 'utf8')));
      return true;
    } catch (failure) {
      this.database.clear();
      const aside = `${this.path}.damaged-${Date.now()}`;
      renameSync(this.path, aside);
      console.error(`The data file could not be read and was kept as ${aside}:`, (failure as Error).message);
      return false;
    }
  }

  watch() {
    this.database.onChange = () => {
      this.isDirty = true;
      this.timer ??= setTimeout(() => void this.flush(), SAVE_AFTER_MS);
    };
  }

  flush(): Promise<void> {
    clearTimeout(this.timer);
    this.timer = undefined;
    this.writing = this.writing.then(async () => {
      if (!this.isDirty) return;
      this.isDirty = false;
      try {
        await writeWhole(this.path, JSON.stringify(this.database));
      } catch (failure) {
        this.isDirty = true;
        console.error('The data file could not be written:', (failure as Error).message);
      }
    });
    return this.writing;
  }
}
