type TimerAction = 'started' | 'paused' | 'resumed' | 'stopped';
type TimerActionListener = (action: TimerAction, taskId: number) => void;

const listeners = new Set<TimerActionListener>();

/** Tells of the user's own use of the timer; gives the function that ends it. */
export function onTimerAction(listener: TimerActionListener): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const reportTimerAction: TimerActionListener = (action, taskId) =>
  listeners.forEach((listener) => listener(action, taskId));
