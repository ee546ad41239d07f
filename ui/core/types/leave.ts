export interface PublicHoliday {
  id: number;
  companyId?: number;
  holidayDate: string;
  reason: string;
  isRestricted?: boolean;
}

/** The numbers come as text from the form that was edited last. */
export interface LeaveType {
  id: number;
  companyId?: number;
  type: string;
  totalPerYear: number | string;
  maxCarryForward?: number | string;
}

/** There is no 4. */
export const LeaveStatus = { Pending: 1, Approved: 2, Rejected: 3, Cancelled: 5 } as const;

export interface LeaveRequest {
  id: number;
  companyId: number;
  userId: number;
  /** Decides on the request; named by the server. */
  leadUserId?: number | null;
  leaveTypeId: number;
  /** "YYYY-MM-DD"; a time may follow when read. */
  fromDate: string;
  toDate: string;
  isStartSecondHalf?: boolean;
  isEndFirstHalf?: boolean;
  numberOfDays: number;
  reason?: string;
  status: number;
  user?: { fullName?: string | null; userName: string };
}

/** One member's leave in a year. */
export interface TeamLeaveMember {
  userId: number;
  fullName?: string | null;
  userName: string;
  leadUserId?: number | null;
  taken: number;
  carryForwarded: number;
}
