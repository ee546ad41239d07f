import type { NewTimesheetEntry } from '@/core/types/timesheetEntry';
import type { TimeInputs, TypedTime } from './typedTimes';

const isWhole = (value: number) => Number.isInteger(value) && value >= 0;

/** The typed hours and minutes in minutes, or nothing when one of them is negative or a fraction. */
export function typedMinutes({ hours, minutes }: TimeInputs): number | undefined {
  const [h, m] = [Number(hours ?? 0) || 0, Number(minutes ?? 0) || 0];
  return isWhole(h) && isWhole(m) ? h * 60 + m : undefined;
}

export const timeEntryOf = (time: TypedTime): NewTimesheetEntry => ({
  taskId: time.task.taskId,
  timeSpent: typedMinutes(time) ?? 0,
  // The day as it was shown, whatever the time zone here.
  startDateTime: `${time.selectedDate || time.shownDay}T00:00:00.000Z`,
  timeCreated: new Date().toISOString(),
  description: time.workNote ?? '',
});
