import { sumMoney } from '@/core/money/paise';
import { rowsByKey } from '@/core/state/rowsByKey';
import type { CostAnalysisRow } from '@/core/types/report';
import type { TaskFee } from '@/core/types/taskFee';

export interface CostRow extends CostAnalysisRow {
  /** The fees of the row's task. */
  totalRevenue: number;
}
type RevenueByTask = ReadonlyMap<number, number>;
export type CostGroups = ReadonlyMap<string, CostRow[]>;

export function revenueByTask(fees: readonly TaskFee[]): RevenueByTask {
  const sums = new Map<number, number>();
  for (const { taskId, feesAmount } of fees)
    if (taskId) sums.set(taskId, sumMoney([sums.get(taskId), feesAmount]));
  return sums;
}

/** A row without a value is one of the others; where the server names none at all, the rows are all one group. */
function titleOf<T extends object>(row: T, field: keyof T): string {
  if (!(field in row)) return 'All';
  return String(row[field] ?? '') || 'Other';
}

function groupsOf(row: CostAnalysisRow, groupBy: string, isTimesheet: boolean): string[] {
  switch (groupBy) {
    case 'assigneeName':
      if (isTimesheet) return [titleOf(row, 'userName')];
      return row.taskAssignees?.map((assignee) => titleOf(assignee, 'assigneeUserName')) ?? [];
    case 'clientId':
      return [titleOf(row, 'clientName')];
    default:
      return [titleOf(row, groupBy as keyof CostAnalysisRow)];
  }
}

const isNumber = (title: string) => /^(0|[1-9]\d*)$/.test(title);

/** Numbered groups come first by their number, the others as their first rows come. */
export function groupTaskBySpecifiedProp(
  rows: readonly CostAnalysisRow[],
  groupBy: string,
  isTimesheet: boolean,
  revenue: RevenueByTask,
): CostGroups {
  const withRevenue = rows.map((row) => ({ ...row, totalRevenue: revenue.get(row.id) ?? 0 }));
  const all = [...rowsByKey(withRevenue, (row) => groupsOf(row, groupBy, isTimesheet))];
  const numbered = all.filter(([title]) => isNumber(title)).sort(([a], [b]) => Number(a) - Number(b));
  return new Map([...numbered, ...all.filter(([title]) => !isNumber(title))]);
}

/** The fee of a task counts once, however many people worked on it. */
export function totalsOf(rows: readonly CostRow[]) {
  const charged = new Set<number>();
  const fees: number[] = [];
  let [minutes, cost] = [0, 0];
  for (const row of rows) {
    minutes += row.completedMinutes || 0;
    cost += row.totalCost || 0;
    if (!row.totalRevenue || charged.has(row.id)) continue;
    charged.add(row.id);
    fees.push(row.totalRevenue);
  }
  return { minutes, cost: Math.round(Number(cost.toFixed(2))), revenue: sumMoney(fees) };
}

/** One line for each person and task. */
export function mergeByPersonAndTask(rows: readonly CostRow[]): CostRow[] {
  const merged = new Map<string, CostRow>();
  for (const row of rows) {
    const key = `${row.id} ${row.userName}`;
    const known = merged.get(key);
    const minutes = (known?.completedMinutes ?? 0) + (row.completedMinutes || 0);
    const cost = sumMoney([known?.totalCost, row.totalCost]);
    merged.set(key, { ...(known ?? row), completedMinutes: minutes, totalCost: cost });
  }
  return [...merged.values()];
}
