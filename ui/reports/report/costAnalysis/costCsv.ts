/*
 * Lays out cost groups as the lines of a four-column CSV, merging each group's rows by person and
 * task before they are written.
 */
import { csvCell } from '@/core/files/csv';
import { formatMinutesToTime } from '@/core/format/durations';
import { costText, mergeByPersonAndTask, type CostGroups } from './costGroups';

/** The groups as they are shown, each after an empty line and its title. */
export function costLines(groups: CostGroups): string[] {
  const lines = ['User,Task,Time(HH:MM),Cost'];
  for (const [title, rows] of groups) {
    // Three empty cells follow the title, so that this line has as many cells as the heading line.
    lines.push('', [title, '', '', ''].map(csvCell).join(','));
    for (const row of mergeByPersonAndTask(rows)) {
      const texts = [
        row.userName,
        `${row.id} | ${row.title ?? ''}`,
        formatMinutesToTime(row.completedMinutes),
      ];
      lines.push([...texts.map(csvCell), costText(row.totalCost)].join(','));
    }
  }
  return lines;
}
