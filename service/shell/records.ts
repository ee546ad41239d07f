import type { ActivityEvent } from '@/core/types/activityEvent';
import type { Attendance } from '@/core/types/attendance';
import type { ReportedIssue } from '@/core/types/reportedIssue';
import type { Owned } from '../store/owned';
import type { MakeTable } from '../store/Table';

export interface CompanyRow {
  id: number;
  name: string;
  email: string;
  address: string;
  registrationNumber?: string;
  phone?: string;
  description?: string;
  countryId?: number;
  stateId?: number;
  /** Id of the stored logo. */
  logoId?: string;
  /** Codes of the switches that are on. */
  featureFlags: string[];
  /** Kept with the makers' own firm: the billing statuses of this data file follow the fees. */
  areBillingStatusesSettled?: true;
}

/** One sign-in. Only hashes of the tokens are kept. */
export interface SessionRow {
  id: number;
  userId: number;
  accessHash: string;
  accessUntil: number;
  refreshHash: string;
  refreshUntil: number;
  /** The same for all tokens that renewals made of one sign-in. */
  signInId: string;
  /** Replaced by newer tokens; its own end soon. */
  isRenewed?: boolean;
}

/** What a request was answered, as JSON. */
export interface AnswerRow {
  id: number;
  userId: number;
  /** Its method, its address and the id that the caller gave it. */
  request: string;
  at: number;
  answer: string;
  /** Absent for one that made no record. */
  made?: { kind: string; id: number };
}

export interface NotificationRow extends Owned {
  userId: number;
  title: string;
  body: string;
  actionLink: string;
  category: number;
  createDate: string;
  hasRead: boolean;
}

export interface PushRow {
  id: number;
  userId: number;
  endpoint: string;
  subscription: unknown;
}

export interface IssueRow extends Omit<ReportedIssue, 'attachments'> {
  id: number;
  userId: number;
  files: { fileId: string; fileName: string }[];
}

export interface AttendanceRow extends Attendance {
  /** The check-out was set by a sign-out, which a later one moves. */
  isSignedOut?: boolean;
}

export interface ActivityEventRow extends ActivityEvent {
  id: number;
  userId: number;
  sessionId: string;
  /** Older events have none. */
  deviceId?: string;
  /** The last of the heartbeats that followed this one without a pause. */
  heardUntil?: string;
}

export interface UserViewRow extends Owned {
  userId: number;
  pageName: string;
  viewName: string;
  isShared: boolean;
  config: string;
}

export const shellTables = (make: MakeTable) => ({
  companies: make<CompanyRow>(),
  sessions: make<SessionRow>('userId'),
  answers: make<AnswerRow>('userId'),
  notifications: make<NotificationRow>('userId'),
  pushes: make<PushRow>('userId'),
  issues: make<IssueRow>('userId'),
  attendance: make<AttendanceRow>('userId'),
  activityEvents: make<ActivityEventRow>('userId'),
  views: make<UserViewRow>('companyId'),
});

declare module '../store/Database' {
  interface WholeTables extends ReturnType<typeof shellTables> {}
}
