/*
 * Offers a button that reads the attendance of all given members for one month and saves it as a
 * workbook. The days of the month are worked out first, since they set both the range to read and
 * the columns of the sheet. A partly failed reading is reported but does not stop the download,
 * because the rows leave blank what is unknown.
 */
import { useTranslation } from 'react-i18next';
import { createAccessComponent } from '@/core/access/withAccess';
import { DownloadButton } from '@/core/controls/buttons/DownloadButton';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { showErrorToast } from '@/core/feedback/toasts';
import { saveWorkbook } from '@/core/files/saveWorkbook';
import { displayLocale } from '@/core/format/displayLocale';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { logFailure } from '@/core/log/logFailure';
import type { PublicHoliday, TeamLeaveMember } from '@/core/types/leave';
import { daysOfMonth } from '@/core/rules/leaveDates';
import { readTeamAttendance } from './attendanceRecords';
import { registerRows } from './registerSheet';

interface Props {
  /** Lies in the month of the register. */
  currentDate: Date;
  teamMembers: readonly TeamLeaveMember[];
  /** Missing: not read. */
  publicHolidays?: readonly PublicHoliday[];
}

/** Saves the month's attendance register as a workbook. */
export function AttendanceDownload({ currentDate, teamMembers, publicHolidays }: Props) {
  const { t } = useTranslation();
  const { busy, run } = useOneAtATime();

  const download = async () => {
    const days = daysOfMonth(currentDate);
    const attendance = await readTeamAttendance(teamMembers, days);
    // Members whose reading failed have no entry in the map, so 9 entries for 10 members mean one
    // is unknown. The user is told before the file is saved, as blank cells alone are easily
    // overlooked.
    if (!publicHolidays || attendance.size < teamMembers.length)
      showErrorToast(t('attendance.fetchAttendanceDataErrorToast'));
    const month = currentDate.toLocaleDateString(displayLocale(), { month: 'long' });
    // The list at the end of the call has one entry per column, for the name, the total and each
    // day: 33 in a month of 31 days. It has to grow with the columns that registerRows makes.
    try {
      await saveWorkbook(
        registerRows(days, teamMembers, attendance, publicHolidays),
        'Attendance',
        `Attendance-Register-${month}-${currentDate.getFullYear()}.xlsx`,
        [25, 12, ...days.map(() => 25)],
      );
    } catch (error) {
      logFailure('The register could not be written:', error);
      showErrorToast(t('attendance.downloadAttendanceErrorToast'));
    }
  };
  return (
    <>
      <DownloadButton title={t('attendance.monthlyDownloadTitle')} onClick={() => void run(download)} />
      {busy && <LoadingSpinner variant="screen" />}
    </>
  );
}

export const AccessAttendanceDownload = createAccessComponent(AttendanceDownload);
