import { formatToDateString } from '../format/dates';
import type { NewTimesheetEntry } from '../types/timesheetEntry';
import type { TimeSheetFormState } from './TimeSheetForm';

export function emptyTimeSheet(): TimeSheetFormState {
  const today = formatToDateString(new Date());
  return { hours: '', minutes: '', description: '', startDate: today, selectedDate: today };
}

/** The time entry as the form describes it; a part of a minute that was typed is the server's to round. */
export function timeSheetEntryOf(form: TimeSheetFormState, taskId: number): NewTimesheetEntry {
  const now = new Date();
  return {
    taskId,
    timeSpent: Number(form.hours) * 60 + Number(form.minutes),
    // The day as it was chosen, whatever the time zone here.
    startDateTime: `${form.selectedDate || formatToDateString(now)}T00:00:00.000Z`,
    timeCreated: now.toISOString(),
    description: form.description,
  };
}
