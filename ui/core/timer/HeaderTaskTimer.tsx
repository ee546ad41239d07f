import { useEffect } from 'react';
import { settleInterruptedSave } from './interruptedSave';
import { TaskTimer } from './TaskTimer';
import { useStoredTimer } from './useTaskTimer';

/** The running or paused timer in the header, wherever it was started. */
export function HeaderTaskTimer() {
  const timer = useStoredTimer();
  useEffect(() => void settleInterruptedSave(), []);
  return timer?.taskId ? (
    <TaskTimer key={timer.taskId} taskId={timer.taskId} taskName={timer.taskName} />
  ) : null;
}
