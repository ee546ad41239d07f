import { steadyNow } from './steadyNow';
import i18next from 'i18next';
import { alertDialog, confirmDialog } from '../feedback/dialogs';
import type { TaskTimerState } from '../types/taskTimerState';
import { beginTimer, changeTimer, readTimer } from './taskTimerStore';
import { reportTimerAction } from './timerActions';
import { elapsedSeconds, formatTime, resumedAt } from './timerMath';

/** Stands for the task of a timer that was started without one. */
export const NO_TASK_ID = 1;

const askToDiscard = (timer: TaskTimerState): Promise<boolean> =>
  confirmDialog({
    title: i18next.t('records.discardTimeTitle'),
    text: i18next.t('records.discardTimeText', {
      time: formatTime(elapsedSeconds(timer)),
      task: timer.taskName || `Task ${timer.taskId}`,
    }),
    confirmText: i18next.t('records.discardTime'),
    danger: true,
  });

/** Goes on with the stored timer, unless another window or widget has already done so. */
export function resumeTimer(): void {
  const timer = readTimer();
  if (!timer?.pauseTime) return;
  changeTimer(resumedAt(timer, steadyNow()));
  reportTimerAction('resumed', timer.taskId);
}

export async function startTimer(taskId: number | undefined, taskName: string | undefined) {
  const id = taskId || NO_TASK_ID;
  const stored = readTimer();
  if (stored && stored.taskId === id) return resumeTimer();
  if (stored && !stored.pauseTime) {
    return alertDialog({ title: i18next.t('taskTimer.popupAlert'), icon: 'warning' });
  }
  if (stored) {
    const agreed = await askToDiscard(stored);
    // While the question stood, the timer may have gone on or changed.
    if (!agreed || JSON.stringify(readTimer()) !== JSON.stringify(stored)) return;
  }
  beginTimer({ taskId: id, startTime: new Date(steadyNow()).toISOString(), taskName: taskName ?? '' });
  reportTimerAction('started', id);
}
