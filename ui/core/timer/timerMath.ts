import { twoDigits } from '../format/durations';
import { steadyNow } from './steadyNow';
import type { TaskTimerState } from '../types/taskTimerState';

/** Elapsed seconds as hours, minutes and seconds: 01:05:09. */
export function formatTime(seconds: number): string {
  const minutes = Math.floor(seconds / 60);
  return [Math.floor(minutes / 60), minutes % 60, seconds % 60].map(twoDigits).join(':');
}

/** Measured from the start instant, so that neither a slow tick nor the computer's sleep loses time. */
export function elapsedSeconds(timer: TaskTimerState, now = steadyNow()): number {
  if (timer.pauseTime) return timer.timeElapsed ?? 0;
  return Math.max(0, Math.floor((now - Date.parse(timer.startTime)) / 1000));
}

export function pausedAt(timer: TaskTimerState, now: number): TaskTimerState {
  return { ...timer, pauseTime: new Date(now).toISOString(), timeElapsed: elapsedSeconds(timer, now) };
}

/** The start moves forward, so that the pause is never counted. */
export function resumedAt(timer: TaskTimerState, now: number): TaskTimerState {
  const startTime = new Date(now - elapsedSeconds(timer, now) * 1000).toISOString();
  return { taskId: timer.taskId, startTime, taskName: timer.taskName };
}

/** The measured time as it is offered for logging: begun minutes count, and at least one. */
export function timeToLog(seconds: number): { hours: number; minutes: number } {
  return { hours: Math.floor(seconds / 3600), minutes: Math.max(1, Math.ceil((seconds % 3600) / 60)) };
}
