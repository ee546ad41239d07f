import type { TextKey } from '@/catalogue/textKey';
import type { LeadTag } from '@/core/types/lead';

/** What came of the calls to a lead. */
export const LeadCallStatus = {
  New: 0,
  Interested: 1,
  NotInterested: 2,
  NotPicked: 3,
  Busy: 4,
  CallBack: 5,
} as const;
export type LeadCallStatus = (typeof LeadCallStatus)[keyof typeof LeadCallStatus];

/** Why a lead is on a list. */
export const LeadCallAssignmentType = { Allocated: 0, ActionDue: 1, Temporary: 2 } as const;
export type LeadCallAssignmentType = (typeof LeadCallAssignmentType)[keyof typeof LeadCallAssignmentType];

export const callStatusKeys = {
  0: 'new',
  1: 'interested',
  2: 'notInterested',
  3: 'notPicked',
  4: 'busy',
  5: 'callBack',
} as const satisfies Record<LeadCallStatus, string>;

export const assignmentTypeKeys = {
  0: 'allocated',
  1: 'actionDue',
  2: 'temporary',
} as const satisfies Record<LeadCallAssignmentType, string>;

export const callStatusText = (status: LeadCallStatus): TextKey =>
  `leadCalls.status.${callStatusKeys[status]}`;
export const assignmentTypeText = (type: LeadCallAssignmentType): TextKey =>
  `leadCalls.source.${assignmentTypeKeys[type]}`;

/** The list entry through which a lead is on a list; everything else of a row describes the lead. */
interface LeadCallEntry {
  assignmentId?: number | null;
  assignmentType?: LeadCallAssignmentType | null;
  assignedDate?: string | null;
  /** Of a lead that is lent: its own owner, and who has it. */
  originalOwnerUserId?: number | null;
  originalOwnerUserName?: string | null;
  assignedToUserId?: number | null;
  assignedToUserName?: string | null;
}

/** One lead on a day's call list. */
export interface LeadCallRow extends LeadCallEntry {
  leadId: number;
  companyName: string;
  contactPerson?: string | null;
  mobile?: string | null;
  email?: string | null;
  countryId?: number | null;
  stateId?: number | null;
  state?: string | null;
  language?: string | null;
  tags: LeadTag[];
  callStatus: LeadCallStatus;
  /** The sales stage. */
  statusId?: number | null;
  statusName?: string | null;
  /** Strikes: calls that nobody picked up. */
  notPickedCount: number;
  cooldownUntil?: string | null;
  nextAction?: string | null;
  nextActionDate?: string | null;
  lastAction?: string | null;
  lastNote?: string | null;
  lastNoteDate?: string | null;
  isActionDue: boolean;
  ownerUserId?: number | null;
  ownerUserName?: string | null;
}

/** What one sales person had and did on a day. */
export interface TeamCallSummary {
  userId: number;
  userName: string;
  assigned: number;
  allocated: number;
  actionDue: number;
  temporary: number;
  touched: number;
  notPicked: number;
  interested: number;
  notInterested: number;
}

/** One action recorded on a lead. */
export interface TouchedLead {
  activityId: number;
  activityDate: string;
  leadId: number;
  userName?: string | null;
  companyName: string;
  mobile?: string | null;
  action: string;
  note?: string | null;
  callStatus: LeadCallStatus;
  ownerUserName?: string | null;
}

/** Both days with "T00:00:00Z" behind them. */
export interface LeadCallActivityInput {
  activityDate: string;
  nextActionDate: string;
  nextAction?: string;
  note?: string;
  leadStatusId?: number;
}

export type CallStatusUpdate = { callStatus: LeadCallStatus } & Partial<LeadCallActivityInput>;

/** Only what was changed. */
export interface LeadCallDetailsPatch {
  name?: string;
  mobile?: string;
  contactPerson?: string;
  email?: string;
  language?: string;
  countryId?: number;
  stateId?: number;
  /** Sent with a new country, whose states are others. */
  clearState?: boolean;
}

export interface AssignLeadsRequest {
  countryId?: number;
  stateIds: number[];
  /** 0 stands for leads without a stage. */
  leadStatusIds: number[];
  tagIds: number[];
  callStatuses: LeadCallStatus[];
  minStrikes?: number;
  maxStrikes?: number;
  /** 0 while nobody is chosen. */
  assigneeUserId: number;
  count: number;
  /** "YYYY-MM-DD" */
  date: string;
}

export interface AssignLeadsResult {
  assigned: number;
  available: number;
}

export interface TemporaryAssignRequest {
  leadId: number;
  assigneeUserId: number;
  date: string;
}

/** Outcomes that are recorded together with an activity and the day of the next one. */
export const needsFollowUpDate = (status: LeadCallStatus): boolean =>
  status === LeadCallStatus.Interested || status === LeadCallStatus.CallBack;

/** The lead is still to be reached. */
export const isOpenStatus = (status: LeadCallStatus): boolean =>
  status === LeadCallStatus.New || status === LeadCallStatus.NotPicked || status === LeadCallStatus.Busy;

/** Firms name their sales stages themselves: "Closed won" is one, "Lost contact, try again" is none. */
export const isClosedStage = (name: string | null | undefined): boolean =>
  /\b(won|lost)\s*$/i.test(name ?? '');

export const hasStrikes = ({ notPickedCount }: Pick<LeadCallRow, 'notPickedCount'>): boolean =>
  notPickedCount > 0;

/** The row as the server returned it, on the list through the entry it had. */
export const mergeRow = (existing: LeadCallRow, updated: LeadCallRow): LeadCallRow => ({
  ...updated,
  assignmentId: existing.assignmentId,
  assignmentType: existing.assignmentType,
  assignedDate: existing.assignedDate,
  originalOwnerUserId: existing.originalOwnerUserId,
  originalOwnerUserName: existing.originalOwnerUserName,
  assignedToUserId: existing.assignedToUserId,
  assignedToUserName: existing.assignedToUserName,
});
