import { begunForms } from '../records/useBegunForm';
import type { TimeSheetFormState } from './TimeSheetForm';

export const begunEntries = begunForms<TimeSheetFormState>('timeDialog');

/** Hours that were typed for another entry must not take the place of those that a timer has measured. */
export const kindOfEntry = (taskId: number, isMeasured: boolean) =>
  `${isMeasured ? 'timer' : 'task'} ${taskId}`;

export function forgetMeasuredEntry(taskId: number): void {
  const kind = `${kindOfEntry(taskId, true)} `;
  for (const [key] of begunEntries.list()) if (key.startsWith(kind)) begunEntries.keep(key, undefined);
}
