import { adminTables } from '../admin/records';
import { billingTables } from '../billing/records';
import { dashboardsTables } from '../dashboards/records';
import { leadsTables } from '../leads/records';
import { reportsTables } from '../reports/records';
import { shellTables } from '../shell/records';
import { tasksTables } from '../tasks/records';
import { Table, type MakeTable, type Rows } from './Table';

function makeTables(make: MakeTable) {
  return {
    ...tasksTables(make),
    ...billingTables(make),
    ...leadsTables(make),
    ...adminTables(make),
    ...dashboardsTables(make),
    ...reportsTables(make),
    ...shellTables(make),
  };
}
export type WholeTables = ReturnType<typeof makeTables>;
export type RowOf<Kind extends keyof WholeTables> = WholeTables[Kind] extends Table<infer Row> ? Row : never;
export type Tables = { [Kind in keyof WholeTables]: Rows<RowOf<Kind>> };

/** Everything the sample firms keep, in memory. */
export class Database {
  readonly tables: WholeTables = makeTables((owner) => new Table(owner));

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
