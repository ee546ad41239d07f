import type { WorkbookCell } from '@/core/files/workbookCell';
import { formatMinutesToHHMM } from '@/core/format/durations';
import type { ClientWorkSummaryRow } from '@/core/types/report';

export interface ClientWorkLine {
  /** Two clients may have one name. */
  place: number;
  clientName: string;
  /** One for each user, in the order of `users`. */
  minutes: number[];
  total: number;
}

/** Clients down, users across; the users stand in the order in which they are met. */
export function clientWorkTable(rows: readonly ClientWorkSummaryRow[]) {
  const users = [...new Set(rows.flatMap((row) => row.users.map(({ userName }) => userName)))];
  const lines = rows.map((row, place): ClientWorkLine => {
    const byUser = new Map<string, number>();
    for (const { userName, totalMinutesWorked } of row.users)
      byUser.set(userName, (byUser.get(userName) ?? 0) + totalMinutesWorked);
    const minutes = users.map((name) => byUser.get(name) ?? 0);
    return { place, clientName: row.clientName, minutes, total: minutes.reduce((sum, one) => sum + one, 0) };
  });
  return { users, lines };
}

/** The same as rows of cells: a user may be called "Client" or "Total" without taking that column. */
export const clientWorkCells = ({ users, lines }: ReturnType<typeof clientWorkTable>): WorkbookCell[][] => [
  ['Client', ...users, 'Total'],
  ...lines.map(({ clientName, minutes, total }) => [
    clientName,
    ...minutes.map(formatMinutesToHHMM),
    formatMinutesToHHMM(total),
  ]),
];
