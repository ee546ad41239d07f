import type { ActivityDay, ActivityMinutes } from '@/core/types/activityReport';

const none: ActivityMinutes = {
  online: 0,
  working: 0,
  paused: 0,
  available: 0,
  idle: 0,
  break: 0,
  locked: 0,
  workingInPortal: 0,
};

/** The figures of several days in one; focus is the work out of the time at the computer. */
export function sumDays(days: readonly ActivityDay[]) {
  const totals = { ...none };
  for (const { minutes } of days)
    for (const field of Object.keys(none) as (keyof ActivityMinutes)[]) totals[field] += minutes[field] || 0;
  const atComputer = totals.online - totals.break - totals.locked;
  return {
    totals,
    logged: days.reduce((sum, day) => sum + (day.timesheetMinutes || 0), 0),
    focus: atComputer > 0 ? totals.working / atComputer : undefined,
  };
}
