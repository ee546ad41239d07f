import i18next from 'i18next';

/**
 * How far a target date is off. The server words it in English; in other languages a text that tells the days is
 * worded anew, while any other, such as that of a finished task, stays.
 */
export function dueInWords(due: string | undefined, days: number | null | undefined): string {
  if (!due || days == null || i18next.language.startsWith('en')) return due ?? '';
  if (days === 0) return /today/i.test(due) ? i18next.t('taskSheet.statDueToday') : due;
  const count = Math.abs(days);
  if (!due.match(/\d+/g)?.includes(String(count))) return due;
  const inDays = new Intl.NumberFormat(i18next.language, { style: 'unit', unit: 'day', unitDisplay: 'long' });
  const time = inDays.format(count);
  return days > 0 ? i18next.t('buttons.dueIn', { time }) : i18next.t('buttons.overdueBy', { time });
}
