/*
 * Keeps the attendance of users: a form enters, changes or deletes it, and signing out sets the
 * check-out by itself. Entries from the form pass through one reader that checks times, rights and
 * the rule of one row for each Indian day. The mark isSignedOut links the two ways: a sign-out
 * sets it, and only a row that has it or lacks a check-out is moved by the next sign-out. A typed
 * check-out clears it and so stays.
 */
import { ownRecords } from '../access/access';
import { isInTeam, mayFileFor, seesLeave } from '../access/mayFileFor';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { indianDay, isWithin, readDay } from '../http/days';
import { done, notFound, refuse } from '../http/reply';
import { del, get, patch, post, put, type Route } from '../http/router';
import { num, text } from '../http/values';
import type { AttendanceRow } from './records';

/**
 * The check-in alone decides the day, so a shift over midnight belongs to the day on which it
 * began.
 */
const dayOfRow = ({ checkInTime }: AttendanceRow) => (checkInTime ? indianDay(Date.parse(checkInTime)) : '');

/**
 * A check-in older than this is not taken for a shift that still runs.
 */
const LONGEST_SHIFT_MS = 16 * 3_600_000;
/** Who signs out again after such a pause at night has slept, and begun another day. */
const NIGHT_MS = 5 * 3_600_000;
/** How long a check-in may be on its way from the form. */
const WAY_MS = 60_000;

/**
 * Without a userId the caller's own rows are given. Seeing asks for isInTeam, while changing asks
 * for mayFileFor.
 */
function rows(call: Call) {
  const user = call.own(call.tables.users, call.queryId('userId') || call.user.id);
  if (!isInTeam(call, user.id)) refuse('You may not see the attendance of this user.');
  const [from, to] = [readDay(call.query('fromDate')), readDay(call.query('toDate'))];
  return call.tables.attendance.of(user.id).filter((row) => isWithin(dayOfRow(row), from, to));
}

/** The user whose attendance the caller is about to change. */
function userOf(call: Call, userId: number) {
  const { id } = call.own(call.tables.users, userId || call.user.id);
  if (!mayFileFor(call, id)) refuse('You may not enter attendance for this user.');
  return id;
}

/** The form shows whole minutes. */
const minuteOf = (time: string) => Math.floor(Date.parse(time) / 60_000);

/**
 * Serves new rows and changed ones; known is the row under change and is absent for a new one.
 */
function read(call: Call, known?: AttendanceRow) {
  const { body } = call;
  const [from, to] = [text(body.checkInTime), text(body.checkOutTime)];
  if (Number.isNaN(Date.parse(from))) refuse('Please enter the check-in time.');
  if (to && Date.parse(to) < Date.parse(from)) refuse('The check-out lies before the check-in.');
  // A check-in sent 30 seconds ago still passes, since the form fills in its time before it is
  // sent.
  if (call.isOn('DisablePastTimeInAttendance') && Date.parse(from) < Date.now() - WAY_MS)
    refuse('Past time attendance is not allowed.');
  const userId = userOf(call, num(body.userId));
  const day = indianDay(Date.parse(from));
  // Without leaving out known, each change that keeps the day would collide with the row itself.
  if (call.tables.attendance.of(userId).some((row) => row !== known && dayOfRow(row) === day))
    refuse('There is attendance for this day already.');
  // isSignedOut outlasts a change only while the check-out stays in the same minute. A sign-out at
  // 12:10:12 that returns as 12:10 keeps it, and 17:00 drops it. An empty check-out gives NaN,
  // which equals nothing, so the mark goes too.
  return {
    userId,
    checkInTime: from,
    checkOutTime: to || null,
    isSignedOut: known?.isSignedOut && minuteOf(to) === minuteOf(known.checkOutTime ?? ''),
    checkInLocation: text(body.checkInLocation),
    checkOutLocation: text(body.checkOutLocation),
    notes: text(body.notes),
  };
}

/**
 * Checks the right over the row's present owner. A change checks the userId of the body as well,
 * so nobody can move a row to or from a user for whom they may not file.
 */
function rowOf(call: Call) {
  const row = call.tables.attendance.get(call.id()) ?? notFound();
  userOf(call, row.userId);
  return row;
}

function checkOut(call: Call) {
  const { attendance } = call.tables;
  const now = new Date().toISOString();
  const since = (time: string) => Date.now() - Date.parse(time);
  const rows = attendance.of(call.user.id);
  // Once today has a row, the evening before is left alone, even if today's row is closed.
  const ofToday = rows.filter((row) => dayOfRow(row) === indianDay(Date.now()));
  // Work may have begun the evening before; a check-out forgotten on another day stays open.
  const evening = rows.filter(
    ({ checkInTime, checkOutTime }) =>
      checkInTime && since(checkInTime) < LONGEST_SHIFT_MS && since(checkOutTime || now) < NIGHT_MS,
  );
  // Takes the last row that is still open or was closed by a sign-out. For a check-in at 18:00 and
  // a sign-out at 23:40, one at 02:00 comes 2 hours and 20 minutes later and moves the check-out.
  // After a sign-out at 02:00, one at 09:45 comes 7 hours and 45 minutes later and changes
  // nothing, though the shift began less than 16 hours ago.
  const open = (ofToday.length ? ofToday : evening).findLast((row) => !row.checkOutTime || row.isSignedOut);
  // Who entered a later check-in and leaves before it has not worked.
  const checkOutTime = open && (now > open.checkInTime! ? now : open.checkInTime);
  // With no open row nothing is written, and signing out still succeeds.
  if (open) attendance.update(open.id, { checkOutTime, isSignedOut: true });
  return done();
}

export const attendanceRoutes: Route[] = [
  get('attendance', seesLeave, rows),
  post('attendance', seesLeave, (call) => done(call.tables.attendance.add(read(call)))),
  put('attendance/{id}', seesLeave, (call) => {
    const row = rowOf(call);
    return done(call.tables.attendance.update(row.id, read(call, row)));
  }),
  del('attendance/{id}', seesLeave, (call) => {
    deleteRecord(call, 'attendance', rowOf(call).id);
    return done();
  }),
  patch('attendance/checkout-on-logout', ownRecords, checkOut),
];
