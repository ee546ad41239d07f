import type { Tables } from './Database';
import type { Table } from './Table';

type AnyTable = Table<{ id: number }>;

/** Gives the same tables anew for each read, with a way to tell whether any that it looked at has changed since. */
export function watchTables(tables: Tables) {
  const tableOf = tables as unknown as Record<string, AnyTable>;
  /** Remembers a table when it is first asked for, and then steps aside. */
  class Watched {
    private seen = new Map<string, { table: AnyTable; version: number }>();

    /** What was changed during an earlier try stays in this one as it is now, whatever others save. */
    constructor(private copied: readonly string[] = []) {
      for (const kind of copied) this.give(kind, tableOf[kind]!.copy());
    }
    give(kind: string, table: AnyTable) {
      this.seen.set(kind, { table, version: table.version });
      Object.defineProperty(this, kind, { value: table });
      return table;
    }
    get tables() {
      return this as unknown as Tables;
    }
    get changed(): string[] {
      return [...this.seen].flatMap(([kind, { table, version }]) => (table.version === version ? [] : kind));
    }
    again() {
      return new Watched([...this.copied, ...this.changed]);
    }
  }
  for (const kind of Object.keys(tables))
    Object.defineProperty(Watched.prototype, kind, {
      get(this: Watched) {
        return this.give(kind, tableOf[kind]!);
      },
    });
  return () => new Watched();
}
