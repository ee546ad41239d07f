/*
 * Reads and changes public holidays, leave types and leave requests over HTTP. Reads pass their
 * reply through `listOf`, new records go out through `createOnce` with a request id that the
 * caller supplies, and edits and deletions go straight to `httpHelper`. Nothing is kept here
 * between calls, so a caller that wants the list after a change has to read it again.
 */
import type { ApiEnvelope } from '../http/apiEnvelope';
import { createOnce } from '../http/createOnce';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf } from '../http/promised';
import { type LeaveRequest, type LeaveType, type PublicHoliday, type TeamLeaveMember } from '../types/leave';
import type { Unsaved } from '../types/unsaved';

type CompanyId = number | undefined;

/**
 * A function, not a constant, so that an app left open over New Year asks for the new year at its
 * next call. The year is taken in the device's local time zone.
 */
const thisYear = () => new Date().getFullYear();

/**
 * `||` lets a year of 0 fall back too: while 2025 runs, both `undefined` and 0 send `year=2025`.
 */
export const getPublicHolidays = (companyId: CompanyId, year?: number): HttpReply<PublicHoliday[]> =>
  listOf(httpHelper.get(`publicholidays?companyId=${companyId}&year=${year || thisYear()}`));

export const savePublicHoliday = (
  holiday: Unsaved<PublicHoliday>,
  requestId: string,
): HttpReply<ApiEnvelope> => createOnce('publicholidays', holiday, requestId);

export const editPublicHoliday = (holiday: PublicHoliday): HttpReply<ApiEnvelope> =>
  httpHelper.put('publicholidays', holiday);

export const deletePublicHoliday = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`publicholidays/${id}`);

/** Always those of the year that runs. */
export const getLeaveTypes = (companyId: CompanyId): HttpReply<LeaveType[]> =>
  listOf(httpHelper.get(`leavetypes?companyId=${companyId}&year=${thisYear()}`));

export const saveLeaveType = (leaveType: Unsaved<LeaveType>, requestId: string): HttpReply<ApiEnvelope> =>
  createOnce('LeaveTypes', leaveType, requestId);

export const editLeaveType = (leaveType: LeaveType): HttpReply<ApiEnvelope> =>
  httpHelper.put('LeaveTypes', leaveType);

export const deleteLeaveType = (id: number): HttpReply<ApiEnvelope> => httpHelper.delete(`LeaveTypes/${id}`);

export const getLeaveRequests = (companyId: CompanyId, year?: number): HttpReply<LeaveRequest[]> =>
  listOf(httpHelper.get(`LeaveRequests?companyId=${companyId}&year=${year || thisYear()}`));

/**
 * Takes no company id, unlike `getLeaveRequests`: the year is all that the query carries.
 */
export const getTeamLeaveRequest = (year?: number): HttpReply<TeamLeaveMember[]> =>
  listOf(httpHelper.get(`LeaveRequests/team?year=${year || thisYear()}`));

/** The server gives a new request its status and who decides on it. */
export const saveLeaveRequest = (
  request: Omit<LeaveRequest, 'id' | 'status' | 'leadUserId' | 'user' | 'leaveTypeId'> & {
    /** A firm may have no leave types. */
    leaveTypeId?: number;
  },
  requestId: string,
): HttpReply<ApiEnvelope> => createOnce('LeaveRequests', request, requestId);

export const editLeaveRequest = (request: LeaveRequest): HttpReply<ApiEnvelope> =>
  httpHelper.put('LeaveRequests', request);

/**
 * Sends just the id and the new status, where `editLeaveRequest` needs the whole record.
 */
export const patchLeaveRequest = (request: Pick<LeaveRequest, 'id' | 'status'>): HttpReply<ApiEnvelope> =>
  httpHelper.patch('LeaveRequests', request);
