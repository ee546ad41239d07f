import type { CompanyUser } from '@/core/types/companyUser';
import type { EmployeeSettings } from '@/core/types/employeeSettings';
import type { Unsaved } from '@/core/types/unsaved';
import type { Fault } from '@/core/records/useRecordForm';

const WORK_FIELDS = [
  'totalHoursPerWeek',
  'monthlyCTC',
  'grade',
  'taskBoardPermission',
  'leadUserId',
] as const satisfies (keyof EmployeeSettings)[];

type WorkSettings = Pick<EmployeeSettings, (typeof WORK_FIELDS)[number]>;

/** A user and how that user works: two records, edited as one. */
export type StaffMember = Unsaved<CompanyUser> & WorkSettings;

export const workSettingsOf = (record: EmployeeSettings | StaffMember): WorkSettings =>
  Object.fromEntries(
    WORK_FIELDS.flatMap((field) => (record[field] === undefined ? [] : [[field, record[field]]])),
  );

/** The first administrator, else the first user. */
const defaultManager = (users: readonly CompanyUser[]): CompanyUser | undefined =>
  users.find(({ role }) => role?.toLowerCase() === 'admin') ?? users[0];

/** How much of the firm's tasks a user sees whose settings nobody has saved: saving them must not take any away. */
const usualPermission = ({ id, role }: Unsaved<CompanyUser>) =>
  (id && { admin: 3, supervisor: 2 }[role?.toLowerCase() ?? '']) || 1;

/** What the form shows of the work settings once they are read; a user without any gets the usual ones. */
export function shownSettings(
  user: Unsaved<CompanyUser>,
  known: EmployeeSettings | undefined,
  users: readonly CompanyUser[],
  grades: readonly { grade: string }[],
): WorkSettings {
  const settings = known
    ? workSettingsOf(known)
    : { taskBoardPermission: usualPermission(user), leadUserId: defaultManager(users)?.id };
  return { ...settings, grade: settings.grade || grades[0]?.grade };
}

export function findStaffFault({
  userName,
  password,
  totalHoursPerWeek,
}: StaffMember): Fault<StaffMember> | undefined {
  if (userName && password?.toLowerCase().includes(userName.toLowerCase())) {
    return { field: 'password', text: 'Password should not contain username' };
  }
  const hours = Number(totalHoursPerWeek);
  if (!(hours >= 1 && hours <= 168)) {
    return {
      field: 'totalHoursPerWeek',
      text: 'Please enter valid work hours (1–168) before submitting.',
    };
  }
}

/** Chosen here they have no ids yet: without them a choice is told from a stored one by its client alone. */
export const withAllowedClients = <T extends Unsaved<CompanyUser>>(user: T): T => ({
  ...user,
  userClients: user.userClients?.map(({ clientId }) => ({
    id: 0,
    userId: user.id ?? 0,
    clientId: Number(clientId),
  })),
});

/** The user as it is stored: without the work settings, and with allowed clients only while they count. */
export function userOf(member: StaffMember): Unsaved<CompanyUser> {
  const user: StaffMember = { ...member };
  WORK_FIELDS.forEach((field) => delete user[field]);
  const allowed = member.isClientAccessRestricted ? (member.userClients ?? []) : [];
  return withAllowedClients({ ...user, userClients: allowed });
}
