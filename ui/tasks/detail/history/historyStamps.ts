import {
  formatToLocalDateTimeForInput,
  formatToLocalTimeString,
  localDateFormat,
  toInstant,
} from '@/core/format/dates';
import type { TaskStatusHistoryEntry } from '@/core/types/taskHistory';

/** Day and time of an entry as they were in India, so that both belong to the same midnight. */
export function stampOf(text: string | null | undefined): string {
  const day = formatToLocalDateTimeForInput(text).slice(0, 10);
  return `${localDateFormat(day)} ${formatToLocalTimeString(text)}`.trim();
}

/** An entry without a time counts as the oldest. */
const timeOf = ({ changedDate }: TaskStatusHistoryEntry): number => toInstant(changedDate)?.getTime() ?? 0;

export const newestFirst = (entries: readonly TaskStatusHistoryEntry[]): TaskStatusHistoryEntry[] =>
  [...entries].sort((a, b) => timeOf(b) - timeOf(a));
