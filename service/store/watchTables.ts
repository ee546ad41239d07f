import type { Tables } from './Database';
import type { Table } from './Table';

type AnyTable = Table<{ id: number }>;

/** Gives the same tables anew for each read, with a way to tell whether any that it looked at has changed since. */
export function watchTables(tables: Tables) {
  /** Remembers a table when it is first asked for, and then steps aside. */
  class Watched {
    readonly seen = new Map<AnyTable, number>();
  }
  for (const [kind, value] of Object.entries(tables)) {
    const table = value as unknown as AnyTable;
    Object.defineProperty(Watched.prototype, kind, {
      get(this: Watched) {
        this.seen.set(table, table.version);
        Object.defineProperty(this, kind, { value: table });
        return table;
      },
    });
  }
  return () => {
    const watched = new Watched();
    return {
      tables: watched as unknown as Tables,
      hasChanged: () => [...watched.seen].some(([table, version]) => table.version !== version),
    };
  };
}
