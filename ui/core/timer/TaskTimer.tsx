/*
 * Draws a task's stopwatch as a start button, a running time or a standing one, depending on the
 * stored timer and on whether the entry dialog is open. The display follows the store, while a
 * click reads it afresh, because another widget or window may have changed it since. Stopping
 * claims the timer for this window and opens the dialog with the measured time. Closing that
 * dialog, after a save or without one, removes the timer.
 */
import { useTranslation } from 'react-i18next';
import { steadyNow } from './steadyNow';
import { useCallback, useState } from 'react';
import { formatToDateString } from '../format/dates';
import { noteAnswered, noteSending } from './interruptedSave';
import { PlayIconButton } from './PlayIconButton';
import { NO_TASK_ID, resumeTimer, startTimer } from './startTimer';
import { changeTimer, claimTimer, readTimer, removeTimer } from './taskTimerStore';
import { TimerButton } from './TimerButton';
import { PauseIcon, PlayIcon, StopIcon } from './TimerIcons';
import { TimeSheetModal, type TimeSheetPrefill } from './TimeSheetModal';
import { reportTimerAction } from './timerActions';
import { elapsedSeconds, formatTime, pausedAt, timeToLog } from './timerMath';
import { useElapsedSeconds, useStoredTimer } from './useTaskTimer';
import { tellTimeLogged, useOnTimeLogged } from './useOnTimeLogged';
import './TaskTimer.css';

interface Props {
  taskId: number;
  taskName?: string;
  /** Reads the task again once the measured time is stored. */
  fetchTask?: () => void;
}

/** The stopwatch of one task: its buttons act on the timer as it is stored, not as it was last drawn. */
export function TaskTimer({ taskId, taskName, fetchTask }: Props) {
  const { t } = useTranslation();
  const stored = useStoredTimer();
  // A missing task id is matched as NO_TASK_ID, and a timer stored under that id belongs to
  // whichever widget looks at it. With taskId 5, the ids 5 and 1 fit, while 6 and undefined don't.
  const isOwn = useCallback(
    (id: number | undefined) => id === (taskId || NO_TASK_ID) || id === NO_TASK_ID,
    [taskId],
  );
  const timer = isOwn(stored?.taskId) ? stored : undefined;
  // Set from stop until the dialog closes; meanwhile the widget stays drawn even if the stored
  // timer disappears.
  const [entry, setEntry] = useState<TimeSheetPrefill>();
  const seconds = useElapsedSeconds(entry ? undefined : timer);

  // Compares the plain task id, so time logged from the header's widget reaches the task's one
  // too.
  useOnTimeLogged((id) => id === taskId && fetchTask?.());

  const readOwnTimer = () => {
    const current = readTimer();
    return isOwn(current?.taskId) ? current : undefined;
  };

  const pauseTimer = () => {
    const current = readOwnTimer();
    // A timer that was paused elsewhere keeps its first pause time, and no second action is
    // reported.
    if (!current || current.pauseTime) return;
    changeTimer(pausedAt(current, steadyNow()));
    reportTimerAction('paused', current.taskId);
  };

  const stopTimer = () => {
    const current = readOwnTimer();
    if (!current) return;
    reportTimerAction('stopped', current.taskId);
    // Claiming before the dialog opens makes other windows let go, so they don't offer the same
    // time as well. It also rewrites the stored timer as paused, while current still holds it as
    // it was read.
    claimTimer();
    const time = timeToLog(elapsedSeconds(current));
    // The date is that of stopping, even for a timer that began before midnight.
    setEntry({ ...time, description: '', startDate: formatToDateString(new Date()) });
  };

  const clearTimerState = () => {
    // The dialog's entry goes together with the timer: if it stayed, the widget would not return
    // to the start button.
    setEntry(undefined);
    removeTimer();
  };

  if (!timer && !entry) return <PlayIconButton onClick={() => void startTimer(taskId, taskName)} />;
  // While the dialog is open the time is drawn as standing, because the claimed timer is stored
  // paused.
  const isRunning = timer && !timer.pauseTime && !entry;
  return (
    <span className="task-timer">
      {isRunning ? (
        <>
          <button
            type="button"
            className="timer-pill"
            title={t('buttons.timerRuns', { task: `${taskId}|${timer.taskName}` })}
          >
            {formatTime(seconds)}
          </button>
          <TimerButton look="pause" name={t('buttons.pauseTimer')} onClick={pauseTimer}>
            <PauseIcon />
          </TimerButton>
        </>
      ) : (
        <>
          <strong className="task-timer-time">{formatTime(seconds)}</strong>
          <TimerButton look="play" name={t('buttons.resumeTimer')} onClick={resumeTimer}>
            <PlayIcon />
          </TimerButton>
        </>
      )}
      <TimerButton look="stop" name={t('buttons.stopTimer')} onClick={stopTimer}>
        <StopIcon />
      </TimerButton>
      {entry && (
        <TimeSheetModal
          timeSheetVal={entry}
          selectedTaskId={taskId}
          closeModal={clearTimerState}
          saveCallback={() => tellTimeLogged(taskId)}
          onSending={noteSending}
          onAnswered={noteAnswered}
        />
      )}
    </span>
  );
}
