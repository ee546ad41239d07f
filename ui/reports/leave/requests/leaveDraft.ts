import type { LeaveRequest } from '@/core/types/leave';

/** A request while it is written; its days may still be empty. */
export type LeaveDraft = Pick<LeaveRequest, 'companyId' | 'userId' | 'fromDate' | 'toDate'> &
  Partial<Pick<LeaveRequest, 'leaveTypeId' | 'isStartSecondHalf' | 'isEndFirstHalf' | 'reason'>>;
