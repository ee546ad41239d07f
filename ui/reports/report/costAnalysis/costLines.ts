import { csvLine, csvLines } from '@/core/files/csv';
import { headingsOf } from '@/core/files/fileRows';
import type { ReportColumn } from '../panels/ReportColumn';
import { mergeByPersonAndTask, type CostGroups, type CostRow } from './costGroups';

/** The groups as they are shown, each after an empty line and its title. */
export function costLines(columns: readonly ReportColumn<CostRow>[], groups: CostGroups): string[] {
  const parts = columns.map(({ file }) => file);
  const lines = csvLines(parts, []);
  for (const [title, rows] of groups) {
    const [, ...own] = csvLines(parts, mergeByPersonAndTask(rows));
    lines.push('', csvLine(headingsOf(parts).map((_, place) => (place ? '' : title))), ...own);
  }
  return lines;
}
