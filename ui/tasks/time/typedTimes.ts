import { formatToDateString } from '@/core/format/dates';
import { onLoginChange } from '@/core/session/loginStore';
import { mapOfUser } from '@/core/session/mapOfUser';
import { watchedValue } from '@/core/state/watchedValue';
import type { MyActiveTask } from '@/core/types/myActiveTask';

/** What the user can type beside a task; texts as they stand in the inputs. */
export interface TimeInputs {
  workNote?: string;
  hours?: string;
  minutes?: string;
  /** The picked day, year-month-day. */
  selectedDate?: string;
}

/** Time that is typed and not yet stored. */
export interface TypedTime extends TimeInputs {
  /** Kept with it, as the task can leave the list of active tasks before its time is saved. */
  task: MyActiveTask;
  /** The day that stood beside the task when typing began; a change of the task must not move the time. */
  shownDay: string;
  requestId: string;
  isSending?: boolean;
}
export type TypedTimes = ReadonlyMap<number, TypedTime>;

const times = mapOfUser<number, TypedTime>('times', (one, other) => ({ ...one, ...other }));
/** On their way to the server: either they are stored or they come back as they were. */
const sending = new WeakSet<TypedTime>();
const shown = watchedValue<TypedTimes>(
  () =>
    new Map([...times()].map(([id, time]) => [id, sending.has(time) ? { ...time, isSending: true } : time])),
);
const show = shown.refresh;
onLoginChange(show);

export const typedTimes = shown.get;
export const useTypedTimes = shown.useValue;

/** The day that a task's next time entry starts with. */
export const dayOfTask = ({ updatedDate }: MyActiveTask): string =>
  formatToDateString(updatedDate) || formatToDateString(new Date());

export function typeTime(task: MyActiveTask, typed: TimeInputs): void {
  const { taskId } = task;
  const old = times().get(taskId) ?? {
    task,
    shownDay: dayOfTask(task),
    requestId: crypto.randomUUID(),
  };
  if (sending.has(old)) return;
  const time = { ...old, ...typed };
  if (time.workNote || time.hours || time.minutes || time.selectedDate) times().set(taskId, time);
  else times().delete(taskId);
  show();
}

/** Sends what is typed for these tasks. Stored times are forgotten, others can be edited again. */
export async function sendTimes(taskIds: readonly number[], save: () => Promise<boolean>): Promise<boolean> {
  // Somebody else may have signed in by the time the answer comes.
  const mine = times();
  const setSending = (isSending: boolean) => {
    for (const time of taskIds.flatMap((id) => mine.get(id) ?? []))
      if (isSending) sending.add(time);
      else sending.delete(time);
    show();
  };
  setSending(true);
  const isStored = await save();
  setSending(false);
  if (isStored) {
    taskIds.forEach((id) => mine.delete(id));
    show();
  }
  return isStored;
}

/** A task that leaves the list shows the status for which it left. */
export function noteStatus(taskId: number, status: number): void {
  const time = times().get(taskId);
  if (!time) return;
  const next = { ...time, task: { ...time.task, status } };
  if (sending.has(time)) sending.add(next);
  times().set(taskId, next);
  show();
}
