import { adminTables } from '../admin/records';
import { billingTables } from '../billing/records';
import { dashboardsTables } from '../dashboards/records';
import { leadsTables } from '../leads/records';
import { reportsTables } from '../reports/records';
import { shellTables } from '../shell/records';
import { tasksTables } from '../tasks/records';
import { Table, type MakeTable } from './Table';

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
export type Tables = ReturnType<typeof makeTables>;

/** Everything the sample firms keep, in memory; `onChange` is told after each change. */
export class Database {
  onChange: () => void = () => {};

  readonly tables: Tables = makeTables((owner) => new Table(() => this.onChange(), owner));

  toJSON() {
    return { version: 1, tables: this.tables };
  }

  clear() {
    Object.values(this.tables).forEach((table) => table.clear());
  }

  load(saved: { tables: Record<string, { nextId: number; rows: never[] }> }) {
    for (const [name, table] of Object.entries(this.tables)) {
      const rows = saved.tables[name];
      if (rows) table.load(rows);
    }
  }
}
