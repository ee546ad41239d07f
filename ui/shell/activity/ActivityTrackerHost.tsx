import { useEffect } from 'react';
import { activityTracker } from './ActivityTracker';

/** Starts the tracker with the signed-in layout; it goes on until the sign-out stops it. */
export function ActivityTrackerHost() {
  useEffect(() => activityTracker.start(), []);
  return null;
}
