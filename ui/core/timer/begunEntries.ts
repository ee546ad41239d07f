import { draftsOf } from '../records/draftsOf';
import type { TimeSheetFormState } from './TimeSheetForm';

/** Hours of yesterday are not booked today. */
export const begunEntries = draftsOf<TimeSheetFormState>('timeDialog', {
  together: [['hours', 'minutes', 'selectedDate']],
});

/** Hours that were typed for another entry must not take the place of those that a timer has measured. */
export const kindOfEntry = (taskId: number, isMeasured: boolean) =>
  `${isMeasured ? 'timer' : 'task'} ${taskId}`;

export function forgetMeasuredEntry(taskId: number): void {
  const kind = `${kindOfEntry(taskId, true)} `;
  const { kept } = begunEntries;
  for (const [key] of kept?.list() ?? []) if (key.startsWith(kind)) kept?.keep(key, undefined);
}
