import type { Rows, Table } from './Table';

/** The tables of all areas. Each adds its own here, in its `records.ts`, so that the store needs to know none. */
export interface WholeTables {}
export type RowOf<Kind extends keyof WholeTables> = WholeTables[Kind] extends Table<infer Row> ? Row : never;
export type Tables = { [Kind in keyof WholeTables]: Rows<RowOf<Kind>> };

/** Everything the sample firms keep, in memory. */
export class Database {
  constructor(readonly tables: WholeTables) {}

  private get all(): Table<{ id: number }>[] {
    return Object.values(this.tables) as never;
  }
  clear() {
    this.all.forEach((table) => table.clear());
  }
  /** The changes made so far stay. */
  settle() {
    this.all.forEach((table) => table.settle());
  }
  /** Takes back what was changed since the last `settle`. */
  undo() {
    this.all.forEach((table) => table.undo());
  }
}
