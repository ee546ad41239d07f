/*
 * Holds the rules for who may file, decide and cancel leave, judged from the login store's user,
 * roles and feature flags at the time of each call. Cancelling compares formatted days, not times,
 * so users can still take back leave that starts today.
 */
import { formatToDateString } from '@/core/format/dates';
import { getUserId, isAdmin, isFeatureFlagOn, isSupervisor } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { LeaveStatus, type LeaveRequest, type TeamLeaveMember } from '@/core/types/leave';

/**
 * An empty full name also falls back to the user name, which ?? would not do.
 */
export const nameOf = (person: { fullName?: string | null; userName?: string } | undefined): string =>
  person?.fullName || person?.userName || '';

/**
 * One ground is enough: it is the user's own leave, they lead the member, they are an
 * administrator, or they are a supervisor while the flag for it is on.
 */
export function mayFileFor({ userId, leadUserId }: Pick<TeamLeaveMember, 'userId' | 'leadUserId'>): boolean {
  const me = getUserId();
  return (
    userId === me ||
    leadUserId === me ||
    isAdmin() ||
    (isSupervisor() && isFeatureFlagOn(featureFlags.AllowSupervisorsToMarkLeave))
  );
}

/**
 * Leaves out the administrator's own requests; those reach them through this list only if they are
 * also the request's lead.
 */
const showLeaveRequestToAdmin = (userId: number): boolean =>
  isFeatureFlagOn(featureFlags.LMSAdminApprove) && isAdmin() && userId !== getUserId();

/** Those that wait for the signed-in user's decision. */
export const requestsToDecide = (requests: readonly LeaveRequest[]): LeaveRequest[] =>
  requests.filter(
    ({ status, leadUserId, userId }) =>
      status === LeaveStatus.Pending && (leadUserId === getUserId() || showLeaveRequestToAdmin(userId)),
  );

/** Users take back only what has not passed; administrators anything. */
export const mayCancel = ({ userId, fromDate }: LeaveRequest): boolean =>
  isAdmin() || (userId === getUserId() && formatToDateString(fromDate) >= formatToDateString(new Date()));
