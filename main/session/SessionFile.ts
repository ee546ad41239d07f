import { readFile, rename, rm, writeFile } from 'node:fs/promises';
import type { KeyStore } from '../platform/platform';

/** The one encrypted record of the signed-in user; the host never looks inside it. */
export class SessionFile {
  private last: Promise<unknown> = Promise.resolve();

  constructor(
    private readonly path: string,
    private readonly keyStore: KeyStore,
  ) {}

  /** Null when there is no record or it can't be read. */
  read(): Promise<unknown> {
    return this.inTurn(async () => {
      try {
        const bytes = await readFile(this.path);
        if (!(await this.keyStore.available())) return null;
        return JSON.parse(await this.keyStore.decrypt(bytes)) as unknown;
      } catch {
        return null;
      }
    });
  }

  /** Does nothing where the system can't encrypt: the record never lies on the disk in clear. */
  write(value: unknown): Promise<void> {
    return this.inTurn(async () => {
      if (!(await this.keyStore.available())) return;
      const text = JSON.stringify(value) as string | undefined;
      if (text === undefined) throw new Error('There is no value to store.');
      const draft = `${this.path}.new`;
      await writeFile(draft, await this.keyStore.encrypt(text), { mode: 0o600 });
      await rename(draft, this.path);
    });
  }

  clear(): Promise<void> {
    return this.inTurn(() => rm(this.path, { force: true }));
  }

  /** One after the other: a write still under way must not bring a cleared record back. */
  private inTurn<T>(work: () => Promise<T>): Promise<T> {
    const result = this.last.then(work);
    this.last = result.catch(() => undefined);
    return result;
  }
}
