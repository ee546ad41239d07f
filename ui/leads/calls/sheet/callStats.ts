/*
 * Counts a list of lead calls for summary figures and decides which rows a quick filter lets
 * through. Both draw on one table of tests, so for the same rows a figure equals the number of
 * rows its filter shows. The tone of a next action date is worked out apart from that, against
 * today's UTC day.
 */
import { formatUtcDate, utcToday } from '@/core/rules/callDays';
import {
  hasStrikes,
  isOpenStatus,
  LeadCallAssignmentType,
  LeadCallStatus,
  needsFollowUpDate,
  type LeadCallRow,
} from '@/core/rules/leadCall';

export type CallQuickFilter = 'actionDue' | 'new' | 'interested' | 'notInterested';

const quickFilters: Record<CallQuickFilter, (row: LeadCallRow) => boolean> = {
  actionDue: ({ isActionDue }) => isActionDue,
  new: ({ callStatus }) => isOpenStatus(callStatus),
  interested: ({ callStatus }) => callStatus === LeadCallStatus.Interested,
  notInterested: ({ callStatus }) => callStatus === LeadCallStatus.NotInterested,
};

export const matchesQuickFilter = (row: LeadCallRow, filter: CallQuickFilter): boolean =>
  quickFilters[filter](row);

export interface CallStats {
  actionDue: number;
  new: number;
  interested: number;
  notInterested: number;
  /** Open ones that were called in vain before. */
  retried: number;
  temporarilyAssigned: number;
  /** The earliest day on which an interested lead is to be called; empty without one. */
  nextFollowUp: string;
}

export function callStats(rows: readonly LeadCallRow[]): CallStats {
  const count = (test: (row: LeadCallRow) => boolean) =>
    rows.reduce((total, row) => total + Number(test(row)), 0);
  // Dates are compared as text, which follows time only while they share one ISO form. Rows
  // without a date are passed over: with none, '2027-04-02' and '2027-03-31' in turn, the result
  // is '2027-03-31'.
  const nextDate = rows.reduce<string | undefined>((first, row) => {
    const date = quickFilters.interested(row) ? row.nextActionDate : undefined;
    return date && (!first || date < first) ? date : first;
  }, undefined);
  return {
    actionDue: count(quickFilters.actionDue),
    new: count(quickFilters.new),
    interested: count(quickFilters.interested),
    notInterested: count(quickFilters.notInterested),
    retried: count((row) => isOpenStatus(row.callStatus) && hasStrikes(row)),
    temporarilyAssigned: count(
      (row) => row.isActionDue && row.assignmentType === LeadCallAssignmentType.Temporary,
    ),
    nextFollowUp: formatUtcDate(nextDate),
  };
}

/** The look of a row's next action date. */
export function nextActionToneOf(row: LeadCallRow): 'none' | 'overdue' | 'today' | 'normal' {
  if (!needsFollowUpDate(row.callStatus) || !row.nextActionDate) return 'none';
  // Cutting to ten characters drops a time of day, so '2027-03-31T09:00' is 'today' all through
  // 2027-03-31 and 'overdue' from the next UTC day.
  const day = row.nextActionDate.slice(0, 10);
  const today = utcToday();
  if (day < today) return 'overdue';
  return day === today ? 'today' : 'normal';
}
