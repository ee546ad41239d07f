/*
 * Lists the time entries of a task with their user, day, duration and description. It holds no
 * state: the remove item only reports to the caller, and the row disappears once the caller passes
 * a shorter list.
 */
import { useTranslation } from 'react-i18next';
import { formatStoredDay } from '@/core/format/dates';
import { formatMinutesToHMM } from '@/core/format/durations';
import { mayRemoveTimeEntry } from '@/core/timer/mayRemoveTimeEntry';
import type { TimesheetEntry } from '@/core/types/timesheetEntry';
import { MoreMenuPopout } from '@/core/controls/menus/MoreMenuPopout';
import { PlainTable } from '@/core/controls/display/PlainTable';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';

interface Props {
  entries: readonly TimesheetEntry[];
  /**
   * Gets the entry's user as well as its id, so the caller needn't look up whose time it is.
   */
  onRemove: (id: number, userId: number) => void;
}

export function TimeSheetEntries({ entries, onRemove }: Props) {
  const { t } = useTranslation();
  // Rows are keyed by entry id, so a removal leaves the others in place. A missing day or
  // description shows a dash. The menu is drawn only where `mayRemoveTimeEntry` allows it for the
  // entry's user, so other rows have an empty last cell.
  return (
    <PlainTable
      headers={[
        t('leaveCalender.user'),
        t('common.date'),
        t('myTaskTimesheet.timeSpend'),
        t('companyDetails.description'),
        t('columnDefs.actions'),
      ]}
    >
      {entries.map(({ id, userId, userName, startDateTime, timeSpent, description }) => (
        <tr key={id}>
          <td>
            <span className="time-sheet-user">
              <UserHeadShot name={userName} />
              {userName}
            </span>
          </td>
          <td className="is-short">{startDateTime ? formatStoredDay(startDateTime) : '-'}</td>
          <td className="is-short">{formatMinutesToHMM(timeSpent)}</td>
          <td>{description || '-'}</td>
          <td className="is-short">
            {mayRemoveTimeEntry(userId) && (
              <MoreMenuPopout items={[{ label: 'Remove', onClick: () => onRemove(id, userId) }]} />
            )}
          </td>
        </tr>
      ))}
    </PlainTable>
  );
}
