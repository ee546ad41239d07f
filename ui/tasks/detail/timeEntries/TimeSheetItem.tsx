/*
 * Draws one recorded time entry with its person, day, duration and description, and offers its
 * removal to those who may. The item decides just whether the menu is shown; asking, deleting and
 * updating the list are left to the removeTimeSheet it is given.
 */
import { memo, useMemo } from 'react';
import { useAccess } from '@/core/access/useAccess';
import { formatStoredDay } from '@/core/format/dates';
import { formatMinutesToHMM } from '@/core/format/durations';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { mayRemoveTimeEntry } from '@/core/timer/mayRemoveTimeEntry';
import type { TimesheetEntry } from '@/core/types/timesheetEntry';
import { MoreMenuPopout } from '@/core/controls/menus/MoreMenuPopout';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import './TimeSheetItem.css';

interface Props {
  timesheet: TimesheetEntry;
  /**
   * Gets the entry's user as well as its id, so the receiver can check the right again by owner.
   */
  removeTimeSheet: (id: number, userId: number) => void;
}

/**
 * With memo an item is drawn again when a property changes identity, so removeTimeSheet should be
 * a stable function.
 */
export const TimeSheetItem = memo(function TimeSheetItem({ timesheet, removeTimeSheet }: Props) {
  // timeSpent is in minutes: 65 is shown as 1:05.
  const { id, userId, userName, startDateTime, timeSpent, description } = timesheet;
  const access = useAccess();
  const hasLegacyPermission = mayRemoveTimeEntry(userId);
  // The older rule counts by itself just when there is no access object to ask; a plain false from
  // can stands, because ?? replaces nothing but null and undefined.
  const canRemove =
    access?.can({
      feature: features.TaskTimesheet,
      permissions: [permissions.delete],
      hasLegacyPermission,
    }) ?? hasLegacyPermission;
  const menu = useMemo(
    () => [{ label: 'Remove', onClick: () => removeTimeSheet(id, userId) }],
    [id, userId, removeTimeSheet],
  );
  return (
    <article className="time-sheet-item">
      <UserHeadShot name={userName} />
      <div className="time-sheet-item-text">
        <p className="time-sheet-item-head">
          <span className="time-sheet-item-user">{userName}</span>
          {startDateTime && ` on ${formatStoredDay(startDateTime)}`}
        </p>
        <p className="time-sheet-item-work">
          Time Spent (HH:MM): <strong>{formatMinutesToHMM(timeSpent)}</strong>
          {description && ` | ${description}`}
        </p>
      </div>
      {canRemove && <MoreMenuPopout items={menu} />}
    </article>
  );
});
