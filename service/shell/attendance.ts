import type { Call } from '../http/call';
import { dayOf, isWithin, readDay, today } from '../http/days';
import { done, notFound, refuse } from '../http/reply';
import { del, get, patch, post, put, type Route } from '../http/router';
import { num, text } from '../http/values';

/** Staff keep their own register; supervisors and administrators everybody's. */
function userOf(call: Call, userId: number) {
  const user = call.own(call.tables.users, userId || call.user.id);
  if (user.id !== call.user.id && call.user.role === 'User' && !call.user.roleId)
    refuse('You may see only your own attendance.');
  return user;
}

function rows(call: Call) {
  const { id } = userOf(call, call.queryId('userId'));
  const [from, to] = [readDay(call.query('fromDate')), readDay(call.query('toDate'))];
  return call.tables.attendance.of(id).filter((row) => isWithin(readDay(row.checkInTime), from, to));
}

function read(call: Call) {
  const { body } = call;
  if (!text(body.checkInTime)) refuse('Please enter the check-in time.');
  const [from, to] = [text(body.checkInTime), text(body.checkOutTime)];
  if (to && Date.parse(to) < Date.parse(from)) refuse('The check-out lies before the check-in.');
  return {
    userId: userOf(call, num(body.userId)).id,
    checkInTime: from,
    checkOutTime: to || null,
    checkInLocation: text(body.checkInLocation),
    checkOutLocation: text(body.checkOutLocation),
    notes: text(body.notes),
  };
}

function rowOf(call: Call) {
  const row = call.tables.attendance.get(call.id()) ?? notFound();
  userOf(call, row.userId);
  return row;
}

function checkOut(call: Call) {
  const { attendance } = call.tables;
  const open = attendance
    .of(call.user.id)
    .find((row) => !row.checkOutTime && row.checkInTime && dayOf(new Date(row.checkInTime)) === today());
  if (open) attendance.update(open.id, { checkOutTime: new Date().toISOString() });
  return done();
}

export const attendanceRoutes: Route[] = [
  get('attendance', rows),
  post('attendance', (call) => done(call.tables.attendance.add(read(call)))),
  put('attendance/{id}', (call) => done(call.tables.attendance.update(rowOf(call).id, read(call)))),
  del('attendance/{id}', (call) => {
    call.tables.attendance.remove(rowOf(call).id);
    return done();
  }),
  patch('attendance/checkout-on-logout', checkOut),
];
