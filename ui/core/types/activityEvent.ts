export type ActivityEventType =
  | 'Login'
  | 'AppLaunched'
  | 'Heartbeat'
  | 'IdleStarted'
  | 'IdleEnded'
  | 'ScreenLocked'
  | 'ScreenUnlocked'
  | 'PortalOpened'
  | 'PortalClosed'
  | 'AppClosed'
  | 'Logout'
  | 'TaskStarted'
  | 'TaskPaused'
  | 'TaskResumed'
  | 'TaskStopped';

/** One recorded moment of the user's work in the application. */
export interface ActivityEvent {
  type: ActivityEventType;
  /** Local date and time with its offset from UTC. */
  occurredAt: string;
  /** A random UUID; heartbeats carry none. */
  clientEventId?: string;
  taskId?: number;
  context?: string;
}

/** One upload of events, oldest first. */
export interface ActivityBatch {
  sessionId: string;
  deviceId: string;
  appVersion?: string;
  operatingSystem?: string;
  clientSentAt: string;
  events: ActivityEvent[];
}

export interface ActivityBatchReply {
  /** The server closed this session; a new one starts. */
  sessionEnded?: boolean;
}
