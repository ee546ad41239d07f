import { formatToLocalDateTimeForInput, formatToLocalTimeString, localDateFormat } from '@/core/format/dates';
import type { TaskStatusHistoryEntry } from '@/core/types/taskHistory';

/** Day and time of an entry as they were in India, so that both belong to the same midnight. */
export function stampOf(text: string | null | undefined): string {
  const day = formatToLocalDateTimeForInput(text).slice(0, 10);
  return `${localDateFormat(day)} ${formatToLocalTimeString(text)}`.trim();
}

const HAS_ZONE = /(Z|[+-]\d{2}:?\d{2})$/i;

/** An entry without a time counts as the oldest. */
function instantOf({ changedDate }: TaskStatusHistoryEntry): number {
  if (!changedDate) return 0;
  return Date.parse(HAS_ZONE.test(changedDate) ? changedDate : `${changedDate}Z`) || 0;
}

export const newestFirst = (entries: readonly TaskStatusHistoryEntry[]): TaskStatusHistoryEntry[] =>
  [...entries].sort((a, b) => instantOf(b) - instantOf(a));
