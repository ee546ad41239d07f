import type { Call } from '../http/call';
import { everybody, isAdmitted, sees } from './access';

/** Whoever has anything to do with leave and attendance. */
export const seesLeave = sees('LeaveCalendar', everybody);

export const isAdmin = (call: Call) => call.user.role === 'Admin';

/** Decides on the user's leave; nobody on their own, and nobody who can't sign in or see leave any more. */
export function leadOf(call: Call, userId: number): number | null {
  const { tables } = call;
  const lead = tables.users.get(tables.employeeSettings.of(userId)[0]?.leadUserId ?? 0);
  return lead && lead.id !== userId && isAdmitted(call, seesLeave, lead) ? lead.id : null;
}

/** Whose leave and attendance the caller may enter. */
export function mayFileFor(call: Call, userId: number): boolean {
  const isSupervisor = call.user.role === 'Supervisor' && call.isOn('AllowSupervisorsToMarkLeave');
  return userId === call.user.id || leadOf(call, userId) === call.user.id || isAdmin(call) || isSupervisor;
}

/** Whose leave and attendance the caller sees. */
export const isInTeam = (call: Call, userId: number): boolean =>
  mayFileFor(call, userId) || call.user.role === 'Supervisor';
