import { SHORT_MONTHS, SHORT_WEEKDAYS } from '@/core/format/calendarUnits';
import type { OptionItem } from '@/core/types/optionItem';
import type { Client } from '@/core/types/client';
import type { SchedulePeriod, TaskSchedule } from '@/core/types/taskSchedule';

const dayOf = (date: string | null | undefined) => date?.split('T')[0];

/** A schedule as the form holds it: the server's dates have a time. */
export const withDays = (schedule: TaskSchedule): TaskSchedule => ({
  ...schedule,
  startDate: dayOf(schedule.startDate),
  endDate: dayOf(schedule.endDate),
});

export const titlePostfixTypes: OptionItem<number>[] = [
  { label: 'Current Month & Year (MMM YY)', value: 1 },
  { label: 'Previous Month & Year (MMM YY)', value: 2 },
  { label: 'None', value: 0 },
];

// Labels and values are spelled as the server knows them.
export const schedulePeriods: OptionItem<SchedulePeriod>[] = [
  { label: 'Monthly', value: 'monthly' },
  { label: 'Quaterly', value: 'quaterly' },
  { label: 'Daily', value: 'daily' },
  { label: 'Custom', value: 'custom' },
];

/** What is to be ticked for an interval. */
export const ticksOf = (period: SchedulePeriod | undefined): string[] =>
  period === 'custom' ? SHORT_MONTHS : period === 'daily' ? SHORT_WEEKDAYS : [];

export const tickedIn = (customMonth: string | undefined): string[] => customMonth?.split(',') ?? [];

/** Months and weekdays share the field; the last tick stays. */
export function changeTick(customMonth: string | undefined, name: string, isTicked: boolean) {
  const others = tickedIn(customMonth).filter((one) => one !== name);
  const next = isTicked ? [...others, name] : others;
  return next.length > 0 ? next.join(',') : customMonth;
}

export function getInfoTitle({ taskTitle, titlePostfixType }: TaskSchedule): string {
  const base = taskTitle || 'GST';
  const [how, suffix] =
    titlePostfixType === 1
      ? ['by adding the current month on generation', ' Feb 25']
      : titlePostfixType === 2
        ? ['by adding the previous month of generation', ' Jan 25']
        : ['using the given title and client name', ''];
  return (
    `The title will be auto generated ${how}. A counter is appended to avoid duplicates ` +
    `(example: ${base}${suffix}-1, ${base}${suffix}-2)`
  );
}

const wholeNumber = (typed: string) => parseInt(typed, 10) || 0;

/** The estimate that the typed hours and minutes make; nothing when it comes to none. */
export function estimateOf([hours, minutes]: readonly [hours: string, minutes: string]): number | undefined {
  const total = wholeNumber(hours) * 60 + wholeNumber(minutes);
  return total > 0 ? total : undefined;
}

/** One row for each choice of a tag picker; who stayed keeps the server's row. */
export function keepRows<R extends { id?: number }, K extends keyof R, N extends keyof R>(
  rows: readonly R[] | undefined,
  chosen: readonly OptionItem<number>[],
  idField: K,
  nameField: N,
): R[] {
  return chosen.map(({ value, label }) => {
    const known = rows?.find((row) => row[idField] === value);
    return { ...(known?.id && { id: known.id }), [idField]: value, [nameField]: label } as R;
  });
}

/** Adds the members of a group that are not chosen yet. */
export function withGroup(
  chosen: TaskSchedule['clients'] = [],
  clients: readonly Client[],
  memberIds: readonly number[],
): NonNullable<TaskSchedule['clients']> {
  const [members, known] = [new Set(memberIds), new Set(chosen.map(({ clientId }) => clientId))];
  const added = clients.filter(({ id }) => members.has(id) && !known.has(id));
  return [...chosen, ...added.map(({ id, name }) => ({ clientId: id, clientName: name }))];
}
