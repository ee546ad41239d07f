/*
 * Shows one row per person with their last sign-in and last activity, on screen and as a CSV file.
 * The entries come from useReportRead, get a running number and become lines. The column list
 * built by columnsFor serves both outputs: the table calls each cell, while exportToCSV gets the
 * same lines and columns. A click on an activity opens its task in the dialog from useTaskDialog,
 * which is rendered beside the table.
 */
import type { TFunction } from 'i18next';
import { useTranslation } from 'react-i18next';
import { getRecentActivity } from '@/core/api/reportService';
import { PlainTable } from '@/core/controls/display/PlainTable';
import { localDateTimeFormat } from '@/core/format/dates';
import type { RecentActivityEntry } from '@/core/types/report';
import { ExportIconButton } from '../dues/ExportIconButton';
import { exportToCSV } from '../dues/exportToCSV';
import type { ReportColumn } from '../panels/ReportColumn';
import { ReportDate } from '../panels/ReportDate';
import { ReportName } from '../panels/ReportName';
import { useTaskDialog } from '../panels/useTaskDialog';
import { ReportReadState } from '../ReportReadState';
import { useSaveWhenRead } from '@/core/files/useSaveWhenRead';
import { useReportRead } from '../useReportRead';
import './UserActivityReport.css';

/**
 * The place is the running number counted from 1. It is shown in the first column and also serves
 * as the row key.
 */
type Line = RecentActivityEntry & { place: number };

/**
 * Without a recorded login the formatter gets undefined. The file column then falls back to '--'
 * when the text is empty, whereas the screen hands the text to ReportDate as it is.
 */
const loginText = ({ lastLogin }: Line) => localDateTimeFormat(lastLogin?.loggedDate);
const activeText = ({ lastActivity }: Line) => localDateTimeFormat(lastActivity?.createdDate);
const activityText = ({ lastActivity }: Line) =>
  lastActivity ? `${lastActivity.taskId} - ${lastActivity.activity}` : '--';

/**
 * Headings on screen are translated, but the keys under file are fixed English, so the exported
 * headings do not change with the language. One column may fill several file columns: the name
 * cell stacks full name and user name, and the file keeps them apart.
 */
const columnsFor = (t: TFunction, openTask: (taskId: number) => void): ReportColumn<Line>[] => [
  {
    heading: t('userActivity.slNo'),
    className: 'is-short',
    cell: ({ place }) => place,
    file: { 'Sl No': ({ place }) => place },
  },
  {
    heading: t('userActivity.fullNameUserName'),
    className: 'user-activity-name',
    cell: ({ fullName, userName }) => (
      <>
        <strong>{fullName}</strong>
        <small>{userName}</small>
      </>
    ),
    file: { 'Full Name': ({ fullName }) => fullName, 'User Name': ({ userName }) => userName },
  },
  {
    heading: t('userActivity.lastLoginDateTime'),
    className: 'is-short',
    cell: (line) => <ReportDate text={loginText(line)} />,
    file: { 'Last Login Date & Time': (line) => loginText(line) || '--' },
  },
  {
    heading: t('userActivity.lastActivityDateTime'),
    className: 'is-short',
    cell: (line) => <ReportDate text={activeText(line)} />,
    file: { 'Last Activity Date & Time': (line) => activeText(line) || '--' },
  },
  {
    heading: t('userActivity.activity'),
    cell: (line) => {
      // Kept in a constant so that the check below still narrows the type inside the click
      // handler, which runs later.
      const taskId = line.lastActivity?.taskId;
      // Without a task there is nothing to open, so the cell is plain text, '--' when there is no
      // activity at all. With task 12 and activity 'Closed' it is a button reading '12 - Closed'.
      if (!taskId) return activityText(line);
      return (
        <button type="button" className="link-button" onClick={() => openTask(taskId)}>
          {activityText(line)}
        </button>
      );
    },
    file: { Activity: activityText },
  },
];

/** When each person last signed in, and what they did last. */
export function UserActivityReport() {
  const { t } = useTranslation();
  const read = useReportRead(getRecentActivity, []);
  const { openTask, taskDialog } = useTaskDialog('Task Details');
  const columns = columnsFor(t, openTask);
  // Until the data is there the list is empty. The numbers follow the order in which the entries
  // arrive.
  const lines = (read.data ?? []).map((entry, at): Line => ({ ...entry, place: at + 1 }));
  const onExport = useSaveWhenRead(read, () => exportToCSV(lines, 'UserActivityReport', columns));
  return (
    <div className="report">
      <div className="report-export">
        <ReportName text={t('report.userActivity')} />
        <ExportIconButton onClick={onExport} />
      </div>
      <ReportReadState read={read}>
        <PlainTable headers={columns.map(({ heading }) => heading)}>
          {lines.map((line) => (
            <tr key={line.place}>
              {columns.map(({ className, cell }, at) => (
                <td key={at} className={className}>
                  {cell(line)}
                </td>
              ))}
            </tr>
          ))}
        </PlainTable>
      </ReportReadState>
      {taskDialog}
    </div>
  );
}
