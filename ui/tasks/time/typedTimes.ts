import { formatToDateString } from '@/core/format/dates';
import { over } from '@/core/records/draft';
import { rowDraftsOf, type TypedRow } from '@/core/records/rowDrafts';
import type { MyActiveTask } from '@/core/types/myActiveTask';
import type { NewTimesheetEntry } from '@/core/types/timesheetEntry';

/** Time for a task, in texts as they stand in the inputs. */
export interface TypedTime {
  workNote: string;
  hours: string;
  minutes: string;
  /** Year-month-day. */
  day: string;
  /** Kept with it, as the task can leave the list of active tasks before its time is saved. */
  task: MyActiveTask;
}
export type TimeRow = TypedRow<TypedTime>;

/** By task. The day that stood beside it when typing began stays: a change of the task must not move the time. */
export const typedTimes = rowDraftsOf<TypedTime>('typedTimes');

export const noTimeOf = (task: MyActiveTask): TypedTime => ({
  workNote: '',
  hours: '',
  minutes: '',
  day: formatToDateString(task.updatedDate) || formatToDateString(new Date()),
  task,
});

const isWhole = (value: number) => Number.isInteger(value) && value >= 0;

/** The typed hours and minutes in minutes, or nothing when one of them is negative or a fraction. */
export function typedMinutes({ hours, minutes }: Pick<TypedTime, 'hours' | 'minutes'>): number | undefined {
  const [h, m] = [Number(hours) || 0, Number(minutes) || 0];
  return isWhole(h) && isWhole(m) ? h * 60 + m : undefined;
}

export function timeEntryOf({ record, draft }: TimeRow): NewTimesheetEntry {
  const time = over(record, draft);
  return {
    taskId: time.task.taskId,
    timeSpent: typedMinutes(time) ?? 0,
    // The day as it was shown, whatever the time zone here.
    startDateTime: `${time.day}T00:00:00.000Z`,
    timeCreated: new Date().toISOString(),
    description: time.workNote,
  };
}
