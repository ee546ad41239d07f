/** The one running or paused task timer of a window. Instants are ISO text in UTC. */
export interface TaskTimerState {
  /** 1 when the timer was started without a task. */
  taskId: number;
  /** Moved forward by a resume, so that the pause is left out. */
  startTime: string;
  taskName: string;
  /** Only while paused, as is `timeElapsed`. */
  pauseTime?: string;
  /** Seconds measured up to the pause. */
  timeElapsed?: number;
}
