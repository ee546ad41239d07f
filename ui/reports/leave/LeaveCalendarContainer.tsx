/*
 * Holds the year, the chosen view, the open dialog and the selected person and day, and hands them
 * to the views and dialogs. A press on a day in the list looks up that day's attendance first and
 * then opens the action dialog, from which the attendance or request dialog goes on with the same
 * selection. Buttons that name no day start from the user's own selection instead. A running
 * number shared by the look-ups and the opening and closing of dialogs makes late answers void.
 * Changes end in a new reading of the year or of its requests.
 */
import { RereadContext } from '@/core/records/useRereadAfterFailure';
import { useCallback, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useNavigate } from 'react-router';
import { useAccess } from '@/core/access/useAccess';
import { LoadingCover } from '@/core/controls/display/LoadingCover';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { ReadStale } from '@/core/controls/display/ReadStale';
import { showErrorToast } from '@/core/feedback/toasts';
import { getUserId, isAdmin } from '@/core/session/loginStore';
import { appRoutes } from '@/core/tables/appRoutes';
import { features } from '@/core/tables/features';
import type { Attendance } from '@/core/types/attendance';
import { LeaveStatus } from '@/core/types/leave';
import { ActionDialog } from './ActionDialog';
import { AttendanceDialog } from './attendance/AttendanceDialog';
import { readAttendance, recordOnDay } from './attendance/attendanceRecords';
import { CalendarView } from './CalendarView';
import { LeaveListView } from './grid/LeaveListView';
import { ApprovalDialog } from './requests/ApprovalDialog';
import { LeaveRequestDialog } from './requests/LeaveRequestDialog';
import { requestsToDecide } from './requests/leaveRules';
import { useLeaveYear } from './useLeaveYear';
import { usePatchLeave } from './usePatchLeave';
import './leave.css';

/** A person, and perhaps a day with what is recorded on it. */
interface Selection {
  userId: number;
  day?: string;
  /**
   * Missing both when the day has no record and when it could not be read; lookUp reports the
   * difference separately as isRead.
   */
  record?: Attendance;
  mayFile: boolean;
}
/**
 * One value for all dialogs, so two of them cannot be open at once; undefined means none.
 */
type Dialog = 'action' | 'request' | 'attendance' | 'approval';

const thisYear = () => new Date().getFullYear();
/**
 * A function rather than a constant, so the user id is taken from the session at each opening;
 * without one it is 0.
 */
const myself = (): Selection => ({ userId: getUserId() ?? 0, mayFile: true });

/** The firm's leave of a year in two views, and the dialogs that change it. */
export function LeaveCalendarContainer() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const [currentYear, setCurrentYear] = useState(thisYear);
  const year = useLeaveYear(currentYear);
  const [isTeamView, setTeamView] = useState(true);
  const [dialog, setDialog] = useState<Dialog>();
  const [selection, setSelection] = useState(myself);
  const [isLooking, setLooking] = useState(false);
  // Kept in a ref because a look-up that is waiting must see the newest number after its await,
  // and because raising it needs no render.
  const lookUps = useRef(0);
  const patchLeave = usePatchLeave();
  // As the route admits them: administrators, and roles that hold the settings.
  const byRole = { feature: features.LeaveSettings, hasLegacyPermission: false };
  // The hook has to stay left of the ||: behind isAdmin() it would be skipped for administrators,
  // and React needs the same hooks in each render.
  const maySetUp = !!useAccess()?.can(byRole) || isAdmin();
  const toDecide = useMemo(() => requestsToDecide(year.waiting ?? []), [year.waiting]);

  /** Whatever is still looked up for another dialog must not take the place of this one. */
  const show = (next?: Dialog) => {
    lookUps.current += 1;
    // An outdated look-up returns before it lowers this flag, so the loading cover would stay for
    // good if it were not lowered here.
    setLooking(false);
    setDialog(next);
  };
  const close = () => show();
  const open = (next: Dialog) => {
    // Drops the day and person of an earlier press. The step from the action dialog to the request
    // calls show directly instead, because it needs the selection kept.
    setSelection(myself());
    show(next);
  };

  /** The day with its record as it is now; a press elsewhere meanwhile makes the answer worthless. */
  const lookUp = useCallback(
    async (who: Selection, day: string, then: (found: Selection, isRead: boolean) => void) => {
      // Each look-up takes the next number: after two quick presses with turns 4 and 5, the answer
      // to 4 finds 5 in the ref and is dropped, whichever arrives first.
      const turn = ++lookUps.current;
      setLooking(true);
      // A failed call becomes undefined, the same value readAttendance gives for an unreadable
      // answer, so one check below covers both; an empty list still means that nothing is
      // recorded.
      const records = await readAttendance(who.userId, day, day).catch(() => undefined);
      if (turn !== lookUps.current) return;
      setLooking(false);
      if (!records) showErrorToast(t('leaveCalender.attendanceDataErrorToast'));
      // Runs after a failed reading too, with isRead false, and leaves it to the caller whether to
      // go on.
      then({ ...who, day, record: records && recordOnDay(records, day) }, records !== undefined);
    },
    [t],
  );
  // Opens the action dialog even if the attendance could not be read, since leave can be requested
  // without it. The selection is set only with the answer, so the dialog never shows a new day
  // beside an old record.
  const handleRequest = useCallback(
    (userId: number, day: string, mayFile: boolean) =>
      void lookUp({ userId, mayFile }, day, (found) => {
        setSelection(found);
        setDialog('action');
      }),
    [lookUp],
  );
  // Reads the day once more, because the record may have changed while the action dialog was open.
  // Without a day there is nothing to read, and that dialog then offers no attendance button.
  const openAttendance = () => {
    const { day } = selection;
    if (!day) return;
    void lookUp(selection, day, (found, isRead) => {
      // Without knowing the day's record, a second one could be made.
      if (!isRead) return;
      setSelection(found);
      setDialog('attendance');
    });
  };
  // Serves both the approval dialog and the cancelling of leave in the list. On success the dialog
  // closes at once and the year is refreshed in the background.
  const changeStatus = async (id: number, status: number) => {
    if (await patchLeave(id, status)) {
      close();
      void year.refreshData();
      return;
    }
    // Somebody else may have decided meanwhile.
    const still = await year.readRequests();
    // After a failed change the approval dialog stays open while requests remain to be decided. It
    // stays open as well if this reading fails, because an unknown list is not an empty one.
    if (still && !requestsToDecide(still).length) close();
  };

  return (
    <div className="leave-page">
      {year.failed &&
        (year.members.length ? <ReadStale retry={year.retry} /> : <ReadFailed isCard retry={year.retry} />)}
      {isTeamView ? (
        <LeaveListView
          publicHolidays={year.holidays}
          leaveRequests={year.requests}
          leaveTypes={year.leaveTypes}
          teamMembers={year.members}
          requestForApproval={toDecide}
          onNewRequestClick={handleRequest}
          onNewLeaveRequestClick={() => open('request')}
          onTeamViewClick={() => setTeamView(false)}
          onSettingsClick={maySetUp ? () => void navigate(appRoutes.LMSSettings) : undefined}
          onRequestClick={() => open('approval')}
          onCancelLeave={(id) => changeStatus(id, LeaveStatus.Cancelled)}
          onYearChange={setCurrentYear}
        />
      ) : (
        <CalendarView
          year={year}
          currentYear={currentYear}
          requestCount={toDecide.length}
          maySetUp={maySetUp}
          onLeaveRequest={() => open('action')}
          onTeamView={() => setTeamView(true)}
          onYearChange={setCurrentYear}
          onRequestClick={() => open('approval')}
        />
      )}
      {(year.isReading || isLooking) && <LoadingCover />}
      {dialog === 'action' && (
        <ActionDialog
          day={selection.day}
          hasAttendance={!!selection.record}
          onAttendance={openAttendance}
          onLeaveRequest={() => show('request')}
          onClose={close}
        />
      )}
      <RereadContext value={year.refreshData}>
        {dialog === 'request' && (
          <LeaveRequestDialog
            {...selection}
            leaveTypes={year.leaveTypes}
            onSaved={() => void year.readRequests()}
            onClose={close}
          />
        )}
        {dialog === 'attendance' && selection.day && (
          <AttendanceDialog
            userId={selection.userId}
            date={selection.day}
            existingAttendance={selection.record}
            onSuccess={() => void year.refreshData()}
            onClose={close}
          />
        )}
      </RereadContext>
      {dialog === 'approval' && (
        <ApprovalDialog
          requests={toDecide}
          leaveTypes={year.leaveTypes}
          onDecide={changeStatus}
          onClose={close}
        />
      )}
    </div>
  );
}
