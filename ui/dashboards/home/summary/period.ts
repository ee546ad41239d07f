export type Preset = 'today' | 'yesterday' | 'thisweek' | 'custom';

/** The instants a period runs between; the week begins on Monday. */
export function getPresetDates(preset: Preset, now = new Date()): { from: Date; to: Date } {
  const daysAgo = (days: number) => {
    const date = new Date(now);
    date.setDate(date.getDate() - days);
    return date;
  };
  if (preset === 'yesterday') return { from: daysAgo(1), to: daysAgo(1) };
  if (preset === 'thisweek') return { from: daysAgo((now.getDay() + 6) % 7), to: now };
  return { from: now, to: now };
}
