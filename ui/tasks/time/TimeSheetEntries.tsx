import { useTranslation } from 'react-i18next';
import { localDateFormat } from '@/core/format/dates';
import type { TimesheetEntry } from '@/core/types/timesheetEntry';
import { MoreMenuPopout } from '@/core/widgets/MoreMenuPopout';
import { PlainTable } from '@/core/widgets/PlainTable';
import { UserHeadShot } from '@/core/widgets/UserHeadShot';

/** 90 minutes are "1:30". */
const hoursAndMinutes = (minutes: number) =>
  `${Math.trunc(minutes / 60)}:${String(minutes % 60).padStart(2, '0')}`;

interface Props {
  entries: readonly TimesheetEntry[];
  mayRemove: (userId: number) => boolean;
  onRemove: (id: number, userId: number) => void;
}

export function TimeSheetEntries({ entries, mayRemove, onRemove }: Props) {
  const { t } = useTranslation();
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
          <td className="is-short">{startDateTime ? localDateFormat(startDateTime) : '-'}</td>
          <td className="is-short">{hoursAndMinutes(timeSpent)}</td>
          <td>{description || '-'}</td>
          <td className="is-short">
            {mayRemove(userId) && (
              <MoreMenuPopout items={[{ label: 'Remove', onClick: () => onRemove(id, userId) }]} />
            )}
          </td>
        </tr>
      ))}
    </PlainTable>
  );
}
