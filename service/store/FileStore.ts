import { randomUUID } from 'node:crypto';
import { mkdirSync } from 'node:fs';
import { readFile, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { writeWhole } from './writeWhole';

interface StoredFile {
  name: string;
  type: string;
  bytes: Buffer;
}

/** Uploaded files, in a folder when there is one, else in memory. The ids can't be guessed. */
export class FileStore {
  private files = new Map<string, StoredFile>();
  /** Saved and no longer wanted since the last `settle`. */
  private saved: string[] = [];
  private unwanted: string[] = [];

  constructor(private folder?: string) {
    if (folder) mkdirSync(folder, { recursive: true });
  }

  async save(file: StoredFile): Promise<string> {
    const id = randomUUID();
    this.saved.push(id);
    if (this.folder) {
      await writeWhole(join(this.folder, id), file.bytes);
      await writeWhole(join(this.folder, `${id}.json`), JSON.stringify({ name: file.name, type: file.type }));
    } else this.files.set(id, file);
    return id;
  }

  async read(id: string): Promise<StoredFile | undefined> {
    if (!/^[0-9a-f-]{36}$/.test(id)) return undefined;
    if (!this.folder) return this.files.get(id);
    try {
      const about = JSON.parse(await readFile(join(this.folder, `${id}.json`), 'utf8'));
      return { ...about, bytes: await readFile(join(this.folder, id)) };
    } catch {
      return undefined;
    }
  }

  /** The file goes once the rows that named it are gone for good. */
  remove(id: string) {
    this.unwanted.push(id);
  }

  /** Follows the rows: with them stored the removed files go, with them undone the new ones. */
  async settle(areRowsStored: boolean) {
    const gone = areRowsStored ? this.unwanted : this.saved;
    [this.saved, this.unwanted] = [[], []];
    for (const id of gone) await this.erase(id);
  }

  private async erase(id: string) {
    this.files.delete(id);
    if (!this.folder || !/^[0-9a-f-]{36}$/.test(id)) return;
    await rm(join(this.folder, `${id}.json`), { force: true });
    await rm(join(this.folder, id), { force: true });
  }
}
