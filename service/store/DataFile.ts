import { rmSync, statSync } from 'node:fs';
import Sqlite from 'libsql';
import type { Database } from './Database';
import type { Table } from './Table';

/** A backup may hold the file for a moment. */
const SCHEMA = `
  PRAGMA busy_timeout = 5000;
  PRAGMA journal_mode = WAL;
  PRAGMA synchronous = FULL;
  CREATE TABLE IF NOT EXISTS rows (kind TEXT, id INTEGER, content TEXT, PRIMARY KEY (kind, id)) WITHOUT ROWID;
  CREATE TABLE IF NOT EXISTS next_ids (kind TEXT PRIMARY KEY, id INTEGER) WITHOUT ROWID;`;

function open(path: string) {
  const sqlite = new Sqlite(path);
  sqlite.exec(SCHEMA);
  return sqlite;
}

/** Keeps the rows on the disk: read at the start, afterwards each request's changes before its answer. */
export class DataFile {
  private sqlite?: Sqlite.Database;
  private tables: [kind: string, table: Table<{ id: number }>][];

  constructor(
    private path: string,
    private database: Database,
  ) {
    this.tables = Object.entries(database.tables) as never;
  }

  /**
   * False when there is nothing to read. A damaged file stays as it is and lets no service start: in place of the
   * firm's own data its people would go on in the sample.
   */
  read(): boolean {
    const { path } = this;
    const size = statSync(path, { throwIfNoEntry: false })?.size;
    try {
      // SQLite would take it for a new one.
      if (size === 0) throw new SyntaxError('it is empty');
      this.sqlite = open(path);
      // A damaged page can read as one with fewer rows.
      const [fault] = this.sqlite.prepare('PRAGMA quick_check(1)').raw().get() as [string];
      if (fault !== 'ok') throw new SyntaxError(fault);
      this.load(this.sqlite);
    } catch (failure) {
      this.letGo();
      // Begun just now, on a full disk: left empty, it would count as damaged from now on.
      if (size === undefined) rmSync(path, { force: true });
      const { code = '', message } = failure as Error & { code?: string };
      // Anything else, such as a full disk or missing rights, says nothing against the file.
      if (!(failure instanceof SyntaxError) && !/^(SQLITE_(NOTADB|CORRUPT)|ERR_ENCODING)/.test(code))
        throw new Error(`The data file ${path} can't be read (${message}).`, { cause: failure });
      throw new Error(
        `The data file ${path} is damaged (${message}). Kestrova has left it as it is. Put back a copy of its folder, or move the folder away to begin with the sample firm.`,
        { cause: failure },
      );
    }
    this.database.settle();
    return this.database.tables.companies.size > 0;
  }

  /** Writes all that changed since the last `settle`, or nothing and throws. */
  store() {
    const { sqlite } = this;
    const changed = this.tables.filter(([, table]) => table.changed.length);
    if (!sqlite || !changed.length) return;
    const put = sqlite.prepare('INSERT OR REPLACE INTO rows VALUES (?, ?, ?)');
    const remove = sqlite.prepare('DELETE FROM rows WHERE kind = ? AND id = ?');
    const putNext = sqlite.prepare('INSERT OR REPLACE INTO next_ids VALUES (?, ?)');
    // Our own steps: the library's hide the cause, such as a full disk, when the engine has undone them already.
    // A file that is held is met here: a statement that met it would bar every later commit.
    sqlite.exec('BEGIN IMMEDIATE');
    try {
      for (const [kind, table] of changed) {
        for (const id of table.changed) {
          const row = table.recall(id);
          if (row) put.run(kind, id, JSON.stringify(row));
          else remove.run(kind, id);
        }
        putNext.run(kind, table.idsFrom);
      }
      sqlite.exec('COMMIT');
    } catch (failure) {
      if (sqlite.inTransaction) sqlite.exec('ROLLBACK');
      throw failure;
    }
  }

  /** What was changed last lies beside the file until it is brought in: a copy of the file alone would lack it. */
  close() {
    try {
      this.sqlite?.exec('PRAGMA wal_checkpoint(TRUNCATE)');
    } catch (failure) {
      console.error('The last changes stay beside the data file:', failure);
    }
    this.letGo();
  }

  private letGo() {
    this.sqlite?.close();
    this.sqlite = undefined;
  }

  private load(sqlite: Sqlite.Database) {
    // As bytes: the engine ends the whole process over a text that is no UTF-8.
    const decoder = new TextDecoder('utf-8', { fatal: true });
    const decode = (bytes: Buffer) => decoder.decode(bytes);
    const read = (query: string) => sqlite.prepare(query).raw().iterate();
    const tables = new Map(this.tables);
    const rows = read('SELECT CAST(kind AS BLOB), CAST(content AS BLOB) FROM rows ORDER BY kind, id');
    for (const [kind, content] of rows as Iterable<[Buffer, Buffer]>)
      tables.get(decode(kind))?.add(JSON.parse(decode(content)));
    const nextIds = read('SELECT CAST(kind AS BLOB), id FROM next_ids');
    for (const [kind, id] of nextIds as Iterable<[Buffer, number]>) tables.get(decode(kind))?.startIdsAt(id);
  }
}
