/*
 * Reads and saves the working hours, pay, grade and lead of a user, at most one row per user
 * through these routes. Both ways find the user within the caller's firm first and then the row
 * that belongs to them.
 */
import { admins, either, isAdmitted, isSelf, may, sees } from '../access/access';
import type { Call } from '../http/call';
import { done, forbidden, refuse } from '../http/reply';
import { get, post, type Route } from '../http/router';
import { num, text } from '../http/values';
import { named } from '../shared/named';

const settingsOf = (call: Call, userId: number) =>
  call.tables.employeeSettings.of(call.own(call.tables.users, userId).id)[0];

/**
 * The route admits both those who may create and those who may edit users. With the right to
 * create alone, a first save adds the row and a second one is forbidden.
 */
function save(call: Call) {
  const { body, tables } = call;
  const user = call.own(tables.users, num(body.userId));
  const known = settingsOf(call, user.id);
  // Whoever makes a new user makes the first settings too, but changes none.
  if (known && !isAdmitted(call, may('User', 'Edit', admins))) forbidden();
  const totalHoursPerWeek = num(body.totalHoursPerWeek);
  // 168 is 7 times 24. Both ends are allowed, 0 and 169 are refused, and so is NaN, because the
  // condition is negated.
  if (!(totalHoursPerWeek >= 1 && totalHoursPerWeek <= 168)) refuse('A week has 1 to 168 working hours.');
  const values = {
    userId: user.id,
    userName: user.userName,
    totalHoursPerWeek,
    monthlyCTC: num(body.monthlyCTC),
    grade: text(body.grade),
    taskBoardPermission: num(body.taskBoardPermission) || 1,
    leadUserId: named(call, 'users', body.leadUserId, known?.leadUserId),
  };
  return done(known ? tables.employeeSettings.update(known.id, values) : tables.employeeSettings.add(values));
}

export const employeeSettingsRoutes: Route[] = [
  // They tell what somebody earns. Nothing at all for who has none yet.
  get('EmployeeSettings/search/{id}', either(isSelf('id'), sees('User', admins)), (call) =>
    settingsOf(call, call.id()),
  ),
  post('EmployeeSettings', may('User', ['Create', 'Edit'], admins), save),
];
