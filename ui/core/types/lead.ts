import type { TaskTag } from './taskTag';

/** A label that leads carry; kept like the tags of tasks. */
export type LeadTag = TaskTag;

/** A prospective client; `id` is 0 until it is saved. */
export interface Lead {
  id: number;
  companyId?: number;
  name: string;
  contactPerson?: string | null;
  /** As typed. */
  mobile?: string | null;
  email?: string | null;
  website?: string | null;
  purpose?: string | null;
  address?: string | null;
  language?: string | null;
  countryId?: number | null;
  stateId?: number | null;
  ownerUserId?: number | null;
  /** Its sales stage; 0 for none. */
  statusId?: number | null;
  /** The client that was made of it. */
  clientId?: number | null;
  /** Set by activities only. */
  nextAction?: string | null;
  nextActionDate?: string | null;

  // Only in the list of all leads.
  ownerUserName?: string | null;
  country?: string | null;
  state?: string | null;
  lastUpdatedDate?: string | null;
  /** The server's word for the day of the next action. */
  actionDay?: string | null;

  // Added by the screens and sent along with the record.
  statusName?: string;
  statusColor?: string | null;
  ownerId?: number;
  ownerName?: string;
  tags?: LeadTag[];
  updatedBy?: number;
}

/** A dated contact with a lead. */
export interface LeadActivity {
  id: number;
  leadId: number;
  /** "YYYY-MM-DD" as forms send it; the server answers with a date-time. */
  activityDate: string;
  /** A short label such as "WhatsApp". */
  action: string;
  note: string;
  nextAction: string;
  nextActionDate?: string | null;
  /** The lead's stage after it; 0 or nothing leaves the stage as it is. */
  leadStatusId?: number | null;
  createdBy: string;
  /** 0 for a new one. */
  createdDate: string | number;
}

export interface LeadTagAssignment {
  leadId: number;
  tags: LeadTag[];
}

export interface LeadStatusCount {
  statusId: number;
  statusName: string;
  colorCode?: string | null;
  count: number;
}

export interface LeadReportMember {
  userId: number;
  userName: string;
  statusCounts: LeadStatusCount[];
}

export interface LeadReportTeam {
  /** 0 for the users without a team. */
  teamId: number;
  teamName: string;
  statusCounts: LeadStatusCount[];
  users: LeadReportMember[];
}

/** How many leads had activity in a period. */
export interface LeadActivitySummary {
  statusCounts: LeadStatusCount[];
  teams: LeadReportTeam[];
}

/** One lead behind a count of the summary. */
export interface LeadReportDetail {
  leadName: string;
  contactPerson?: string | null;
  mobile?: string | null;
  email?: string | null;
  statusName: string;
  colorCode?: string | null;
  ownerUserName?: string | null;
  activityDate?: string | null;
  action?: string | null;
  note?: string | null;
}
