import { formatToDateString, localDateFormat } from '@/core/format/dates';
import type { EfficiencyTaskRow } from '@/core/types/report';

export const minutesOf = (entries: readonly EfficiencyTaskRow[]): number =>
  entries.reduce((sum, entry) => sum + (entry.completedMinutes || 0), 0);

/** One row for each task, with the time of all its entries. */
export function mergeByTask(entries: readonly EfficiencyTaskRow[]): EfficiencyTaskRow[] {
  const merged = new Map<number, EfficiencyTaskRow>();
  for (const entry of entries) {
    const known = merged.get(entry.id);
    merged.set(entry.id, {
      ...(known ?? entry),
      completedMinutes: minutesOf(known ? [known, entry] : [entry]),
    });
  }
  return [...merged.values()];
}

/** On each day on which something was completed: how much was, and how much should have been. */
export function countByDay(entries: readonly EfficiencyTaskRow[]) {
  const countOf = (field: 'completedDate' | 'targetDate') => {
    const counts = new Map<string, number>();
    for (const entry of entries) {
      const day = formatToDateString(entry[field]);
      if (day) counts.set(day, (counts.get(day) ?? 0) + 1);
    }
    return counts;
  };
  const [completed, targeted] = [countOf('completedDate'), countOf('targetDate')];
  const days = [...completed.keys()].sort();
  return {
    labels: days.map((day) => localDateFormat(day)),
    completed: days.map((day) => completed.get(day) ?? 0),
    targeted: days.map((day) => targeted.get(day) ?? 0),
  };
}
