import { subDays } from 'date-fns';

export type Preset = 'today' | 'yesterday' | 'thisweek' | 'custom';

/** The instants a period runs between; the week begins on Monday. */
export function getPresetDates(preset: Preset, now = new Date()): { from: Date; to: Date } {
  if (preset === 'yesterday') return { from: subDays(now, 1), to: subDays(now, 1) };
  if (preset === 'thisweek') return { from: subDays(now, (now.getDay() + 6) % 7), to: now };
  return { from: now, to: now };
}
