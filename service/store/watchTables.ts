import type { Tables } from './Database';
import type { Table } from './Table';

/** The same tables, with a way to tell whether any that was read through them has changed since. */
export function watchTables(tables: Tables) {
  const seen: { table: Table<{ id: number }>; version: number }[] = [];
  const watched = {} as Tables;
  for (const [kind, value] of Object.entries(tables)) {
    const table = value as unknown as Table<{ id: number }>;
    Object.defineProperty(watched, kind, {
      configurable: true,
      enumerable: true,
      get() {
        seen.push({ table, version: table.version });
        Object.defineProperty(watched, kind, { value: table });
        return table;
      },
    });
  }
  return { tables: watched, hasChanged: () => seen.some(({ table, version }) => table.version !== version) };
}
