import { useTranslation } from 'react-i18next';
import { getRecentActivity } from '@/core/api/reportService';
import { PlainTable } from '@/core/controls/display/PlainTable';
import { localDateTimeFormat } from '@/core/format/dates';
import type { RecentActivityEntry } from '@/core/types/report';
import { ExportIconButton } from '../dues/ExportIconButton';
import { exportToCSV } from '../dues/exportToCSV';
import { ReportDate } from '../panels/ReportDate';
import { ReportName } from '../panels/ReportName';
import { useTaskDialog } from '../panels/useTaskDialog';
import { ReportReadState } from '../ReportReadState';
import { useSaveWhenRead } from '@/core/files/useSaveWhenRead';
import { useReportRead } from '../useReportRead';
import './UserActivityReport.css';

const HEADERS = [
  'Sl No',
  'Full Name',
  'User Name',
  'Last Login Date & Time',
  'Last Activity Date & Time',
  'Activity',
] as const;

const textsOf = ({ lastLogin, lastActivity }: RecentActivityEntry) => ({
  login: localDateTimeFormat(lastLogin?.loggedDate),
  active: localDateTimeFormat(lastActivity?.createdDate),
  activity: lastActivity ? `${lastActivity.taskId} - ${lastActivity.activity}` : '--',
});

function save(entries: readonly RecentActivityEntry[]) {
  const records = entries.map((entry, place): Record<(typeof HEADERS)[number], string | number> => {
    const { login, active, activity } = textsOf(entry);
    return {
      'Sl No': place + 1,
      'Full Name': entry.fullName ?? '',
      'User Name': entry.userName,
      'Last Login Date & Time': login || '--',
      'Last Activity Date & Time': active || '--',
      Activity: activity,
    };
  });
  exportToCSV(records, 'UserActivityReport', HEADERS);
}

/** When each person last signed in, and what they did last. */
export function UserActivityReport() {
  const { t } = useTranslation();
  const read = useReportRead(getRecentActivity, []);
  const { openTask, taskDialog } = useTaskDialog('Task Details');
  const entries = read.data ?? [];
  const onExport = useSaveWhenRead(read, () => save(entries));
  return (
    <div className="report">
      <div className="report-export">
        <ReportName text={t('report.userActivity')} />
        <ExportIconButton onClick={onExport} />
      </div>
      <ReportReadState read={read}>
        <PlainTable
          headers={[
            t('userActivity.slNo'),
            t('userActivity.fullNameUserName'),
            t('userActivity.lastLoginDateTime'),
            t('userActivity.lastActivityDateTime'),
            t('userActivity.activity'),
          ]}
        >
          {entries.map((entry, place) => {
            const { login, active, activity } = textsOf(entry);
            const taskId = entry.lastActivity?.taskId;
            return (
              <tr key={place}>
                <td className="is-short">{place + 1}</td>
                <td className="user-activity-name">
                  <strong>{entry.fullName}</strong>
                  <small>{entry.userName}</small>
                </td>
                <td className="is-short">
                  <ReportDate text={login} />
                </td>
                <td className="is-short">
                  <ReportDate text={active} />
                </td>
                <td>
                  {taskId ? (
                    <button type="button" className="link-button" onClick={() => openTask(taskId)}>
                      {activity}
                    </button>
                  ) : (
                    activity
                  )}
                </td>
              </tr>
            );
          })}
        </PlainTable>
      </ReportReadState>
      {taskDialog}
    </div>
  );
}
