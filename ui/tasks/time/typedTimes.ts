import { useSyncExternalStore } from 'react';
import { formatToDateString } from '@/core/format/dates';
import { getUserId, onLoginChange } from '@/core/session/loginStore';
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
  isSending?: boolean;
}
export type TypedTimes = ReadonlyMap<number, TypedTime>;

// Outlives the screen: another tab, a side trip or a sign-in again must not cost what was typed.
let times: TypedTimes = new Map();
let owner: number | undefined;
const listeners = new Set<() => void>();

function change(edit: (next: Map<number, TypedTime>) => void): void {
  const next = new Map(times);
  edit(next);
  times = next;
  listeners.forEach((listener) => listener());
}

onLoginChange((login) => {
  if (login && times.size > 0 && login.userId !== owner) change((next) => next.clear());
});

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export const typedTimes = (): TypedTimes => times;
export const useTypedTimes = (): TypedTimes => useSyncExternalStore(subscribe, typedTimes);

/** The day that a task's next time entry starts with. */
export const dayOfTask = ({ updatedDate }: MyActiveTask): string =>
  formatToDateString(updatedDate) || formatToDateString(new Date());

export function typeTime(task: MyActiveTask, typed: TimeInputs): void {
  owner = getUserId();
  change((next) => {
    const old = next.get(task.taskId) ?? { task, shownDay: dayOfTask(task) };
    // What is on its way to the server is either stored or comes back as it was.
    if (old.isSending) return;
    const time = { ...old, ...typed };
    if (time.workNote || time.hours || time.minutes || time.selectedDate) next.set(task.taskId, time);
    else next.delete(task.taskId);
  });
}

/** Marks the times as on their way; gives them back as they now stand. */
export function startSending(sent: readonly TypedTime[]): TypedTime[] {
  const marked = sent.map((time) => ({ ...time, isSending: true }));
  change((next) => marked.forEach((time) => next.set(time.task.taskId, time)));
  return marked;
}

/** Forgets the times that are stored, or makes them editable again. */
export function endSending(sent: readonly TypedTime[], isStored: boolean): void {
  change((next) =>
    sent.forEach((time) => {
      const { taskId } = time.task;
      if (!next.get(taskId)?.isSending) return;
      if (isStored) next.delete(taskId);
      else next.set(taskId, { ...time, isSending: false });
    }),
  );
}

/** A task that leaves the list shows the status for which it left. */
export function noteStatus(taskId: number, status: number): void {
  const time = times.get(taskId);
  if (time) change((next) => next.set(taskId, { ...time, task: { ...time.task, status } }));
}
