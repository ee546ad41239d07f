/*
 * Holds what the activity panels share about states: colours, text keys and the order of display.
 * The colours are CSS variables, so their values are set in the styles. A state leads from here to
 * its text, its minutes field and its icon.
 */
import type { TextKey } from '@/catalogue/textKey';
import type { ActivityMinutes, ActivityState } from '@/core/types/activityReport';
import type { ActivityIconName } from './ActivityIcon';

export const stateColors: Record<ActivityState, string> = {
  Working: 'var(--activity-working)',
  Paused: 'var(--activity-paused)',
  Available: 'var(--activity-available)',
  Idle: 'var(--activity-idle)',
  Break: 'var(--activity-break)',
  Locked: 'var(--activity-locked)',
  Offline: 'var(--activity-offline)',
};
export const PRIMARY = 'var(--activity-online)';

/**
 * Working gives "activity.working"; the cast means the compiler doesn't check that such a text
 * exists.
 */
export const stateKey = (state: ActivityState): TextKey => `activity.${state.toLowerCase()}` as TextKey;

/** The states of signed-in time, in the order of tiles, charts and legends. */
export const tiles: readonly {
  /**
   * Offline has a colour but no entry here, as it is no part of signed-in time.
   */
  state: ActivityState;
  field: keyof ActivityMinutes;
  icon: ActivityIconName;
}[] = [
  { state: 'Working', field: 'working', icon: 'working' },
  { state: 'Paused', field: 'paused', icon: 'paused' },
  { state: 'Available', field: 'available', icon: 'available' },
  { state: 'Idle', field: 'idle', icon: 'idle' },
  { state: 'Break', field: 'break', icon: 'break' },
  { state: 'Locked', field: 'locked', icon: 'locked' },
];
