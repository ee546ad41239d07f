/*
 * Turns the client rows of the report into table lines and builds the columns to match. The lines
 * must be made first, because the user columns are found in their `minutes` maps. Each column
 * holds a cell for the screen and one for the file, which keeps both in the same order.
 */
import type { TFunction } from 'i18next';
import { formatMinutesToHHMM } from '@/core/format/durations';
import type { ClientWorkSummaryRow } from '@/core/types/report';
import type { ReportColumn } from '../panels/ReportColumn';

export interface ClientWorkLine {
  /** Two clients may have one name. */
  place: number;
  clientName: string;
  /** By user name. */
  minutes: ReadonlyMap<string, number>;
  total: number;
}

export const clientWorkLines = (rows: readonly ClientWorkSummaryRow[]): ClientWorkLine[] =>
  rows.map(({ clientName, users }, place) => {
    // A user listed twice under one client is added up: 30 and 45 minutes become 75.
    const minutes = new Map<string, number>();
    for (const { userName, totalMinutesWorked } of users)
      minutes.set(userName, (minutes.get(userName) ?? 0) + totalMinutesWorked);
    // Summed from the map, so the total agrees with the user cells of its line.
    return { place, clientName, minutes, total: [...minutes.values()].reduce((sum, one) => sum + one, 0) };
  });

/** Users across, in the order in which they are met. One may be called "Client" or "Total". */
export const clientWorkColumns = (
  t: TFunction,
  lines: readonly ClientWorkLine[],
): ReportColumn<ClientWorkLine, string>[] => [
  {
    heading: t('clientWorkSummary.client'),
    cell: ({ clientName }) => clientName,
    file: { Client: ({ clientName }) => clientName },
  },
  ...[...new Set(lines.flatMap(({ minutes }) => [...minutes.keys()]))].map(
    (user): ReportColumn<ClientWorkLine, string> => ({
      heading: user,
      isFigure: true,
      // No entry and 0 minutes both show as '--' on the screen, while the file gets a formatted
      // zero.
      cell: ({ minutes }) => (minutes.get(user) ? formatMinutesToHHMM(minutes.get(user)) : '--'),
      file: { [user]: ({ minutes }) => formatMinutesToHHMM(minutes.get(user) ?? 0) },
    }),
  ),
  {
    heading: t('clientWorkSummary.total'),
    isFigure: true,
    cell: ({ total }) => formatMinutesToHHMM(total),
    file: { Total: ({ total }) => formatMinutesToHHMM(total) },
  },
];
