import type { ActivitySignal } from '@/core/desktop/desktopBridge';
import type { ActivityEventType } from '@/core/types/activityEvent';

export interface EventDetails {
  time?: Date;
  taskId?: number;
  context?: string;
}

const plainSignals: Partial<Record<ActivitySignal['type'], ActivityEventType>> = {
  'idle-start': 'IdleStarted',
  'idle-end': 'IdleEnded',
  'screen-lock': 'ScreenLocked',
  'screen-unlock': 'ScreenUnlocked',
};

/** The events that a signal of the desktop host stands for, in their order. */
export function eventsOfSignal(signal: ActivitySignal): [ActivityEventType, EventDetails][] {
  const time = new Date(signal.at);
  if (signal.type !== 'portal') {
    const type = plainSignals[signal.type];
    return type ? [[type, { time }]] : [];
  }
  const { taskId, context, elapsedSeconds, windows } = signal;
  if (signal.open) return [['PortalOpened', { time, taskId, context }]];
  const openFor = elapsedSeconds === undefined ? '' : `open ${elapsedSeconds}s`;
  const closed = { time, taskId, context: [context, openFor].filter(Boolean).join(' | ') };
  // Closing one portal must not look like the end of the work in those still open.
  return windows > 0
    ? [
        ['PortalClosed', closed],
        ['PortalOpened', { time }],
      ]
    : [['PortalClosed', closed]];
}
