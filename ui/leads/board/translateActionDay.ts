import type { TFunction } from 'i18next';

/** The words by which the server tells when a lead's next action is due. */
const dayKeys = {
  Overdue: 'taskSheet.bucketOverdue',
  Today: 'common.today',
  Tomorrow: 'buttons.tomorrow',
  'Next 7 Days': 'buttons.next7Days',
  Later: 'taskSheet.bucketLater',
} as const;

const isKnown = (day: string): day is keyof typeof dayKeys => Object.hasOwn(dayKeys, day);

/** The word in the user's language; one that isn't known as it came. */
export const translateActionDay = (day: string, t: TFunction): string =>
  isKnown(day) ? t(dayKeys[day]) : day;
