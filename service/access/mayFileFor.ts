import type { Call } from '../http/call';
import type { UserRow } from '../store/rows';
import { admins, everybody, isAdmitted, may, sees } from './access';

/** Whoever has anything to do with leave and attendance. */
export const seesLeave = sees('LeaveCalendar', everybody);

/** Keeps the leave of the whole firm: an administrator, whatever a firm that works by roles calls its own. */
export const managesLeave = (call: Call, user?: UserRow) =>
  isAdmitted(call, may('LeaveSettings', 'Edit', admins), user) && isAdmitted(call, seesLeave, user);

/** Decides on the user's leave; nobody on their own, and nobody who can't sign in or see leave any more. */
export function leadOf(call: Call, userId: number): number | null {
  const { tables } = call;
  const lead = tables.users.get(tables.employeeSettings.of(userId)[0]?.leadUserId ?? 0);
  return lead && lead.id !== userId && isAdmitted(call, seesLeave, lead) ? lead.id : null;
}

/** Whose leave and attendance the caller may enter. */
export function mayFileFor(call: Call, userId: number): boolean {
  const isSupervisor = call.user.role === 'Supervisor' && call.isOn('AllowSupervisorsToMarkLeave');
  return (
    userId === call.user.id || leadOf(call, userId) === call.user.id || managesLeave(call) || isSupervisor
  );
}

/** Whose leave and attendance the caller sees. */
export const isInTeam = (call: Call, userId: number): boolean =>
  mayFileFor(call, userId) || call.user.role === 'Supervisor';
