/*
 * Reports which leads were worked on in a period, as counts by team and owner or as a list for one
 * status. Both operations start from touchedLeads, which pairs a lead with its newest activity in
 * the period. The status counted is the one the lead has now, not the one it had at that activity.
 * statusesOf puts missing and unknown statuses together under 0, and both operations follow that,
 * so a count and its list agree.
 */
import { rowsByKey } from '@/core/state/rowsByKey';
import type { LeadReportDetail, LeadStatusCount } from '@/core/types/lead';
import type { Call } from '../http/call';
import { isWithin, readPeriodEdge } from '../http/days';
import { get, type Route } from '../http/router';
import { fullNameOf } from '../shared/fullNameOf';
import { isWork } from './calls/CallPlan';
import { listsLeads } from './leads';
import type { LeadActivityRow, LeadRow } from './records';

interface Touched {
  lead: LeadRow;
  /** The newest activity of the period. */
  activity: LeadActivityRow;
}

/**
 * The later activityDate wins and the higher id breaks a tie: of activities 7 and 9 on the same
 * date, 9 is the newer.
 */
const isNewer = (one: LeadActivityRow, other: LeadActivityRow | undefined) =>
  !other || (one.activityDate.localeCompare(other.activityDate) || one.id - other.id) > 0;

/** The leads that were worked on in the period: who is to call them is no work yet. */
function touchedLeads(call: Call): Touched[] {
  const { leads, leadActivities } = call.tables;
  const [from, to] = [readPeriodEdge(call.query('fromDate')), readPeriodEdge(call.query('toDate'))];
  const ownerId = call.queryId('ownerUserId');
  return leads.of(call.companyId).flatMap((lead) => {
    // Without an owner in the query the leads of all owners stay in.
    if (ownerId && lead.ownerUserId !== ownerId) return [];
    let newest: LeadActivityRow | undefined;
    for (const activity of leadActivities.of(lead.id).filter(isWork))
      if (isWithin(activity.activityDate, from, to) && isNewer(activity, newest)) newest = activity;
    // An empty array makes flatMap drop the lead, so one without work in the period appears
    // nowhere in the report.
    return newest ? { lead, activity: newest } : [];
  });
}

function statusesOf(call: Call) {
  const statuses = call.tables.crmStatuses.of(call.companyId).sort((a, b) => a.order - b.order);
  const known = new Map(statuses.map((status) => [status.id, status]));
  return {
    /** One entry for each status that has leads, in the firm's order. */
    count(touched: Touched[]): LeadStatusCount[] {
      // Starting each status at 0 fixes the order of the map. With statuses 3 and 1 in that order
      // and leads in 1 and in an unknown 9, it ends as 3: 0, 1: 1, 0: 1, and the reply lists 1 and
      // then No Status.
      const counts = new Map(statuses.map(({ id }) => [id, 0]));
      for (const { lead } of touched) {
        const id = known.has(lead.statusId ?? 0) ? (lead.statusId ?? 0) : 0;
        counts.set(id, (counts.get(id) ?? 0) + 1);
      }
      // The arrow function takes this from count, so count must be called on the object and not be
      // pulled out of it.
      return [...counts]
        .filter(([, count]) => count > 0)
        .map(([statusId, count]) => ({ statusId, count, ...this.name(statusId) }));
    },
    name: (id: number | null | undefined) => ({
      statusName: known.get(id ?? 0)?.name ?? 'No Status',
      colorCode: known.get(id ?? 0)?.colorCode ?? '',
    }),
    has: (id: number | null | undefined) => known.has(id ?? 0),
  };
}

function summary(call: Call) {
  const { tables, companyId } = call;
  const touched = touchedLeads(call);
  const statuses = statusesOf(call);
  // Leads without an owner are gathered under 0, which no team claims unless it has a member 0.
  const byOwner = rowsByKey(touched, ({ lead }) => lead.ownerUserId ?? 0);
  const inTeams = new Set<number>();
  const team = (teamId: number, teamName: string, userIds: number[]) => {
    // Members without touched leads are left out. Someone in two teams is counted in both, so the
    // team counts can add up to more than the total.
    const active = userIds.filter((id) => byOwner.has(id));
    return {
      teamId,
      teamName,
      statusCounts: statuses.count(active.flatMap((id) => byOwner.get(id) ?? [])),
      users: active.map((userId) => {
        const user = tables.users.get(userId);
        return {
          userId,
          userName: user ? fullNameOf(user) : 'Unassigned',
          statusCounts: statuses.count(byOwner.get(userId) ?? []),
        };
      }),
    };
  };
  // Fills inTeams on the way, so it has to run before others is worked out.
  const teams = tables.teams.of(companyId).map(({ id, name }) => {
    const userIds = tables.members.of(id).map(({ userId }) => userId);
    userIds.forEach((userId) => inTeams.add(userId));
    return team(id, name, userIds);
  });
  // Owners outside the teams form a nameless team 0, which disappears like other teams when it has
  // no users.
  const others = [...byOwner.keys()].filter((id) => !inTeams.has(id));
  return {
    statusCounts: statuses.count(touched),
    teams: [...teams, team(0, '', others)].filter(({ users }) => users.length > 0),
  };
}

function details(call: Call): LeadReportDetail[] {
  const statuses = statusesOf(call);
  const statusId = call.queryId('statusId');
  // A statusId of 0 asks for the leads whose status is missing or no longer known.
  return touchedLeads(call)
    .filter(({ lead }) => (statuses.has(lead.statusId) ? lead.statusId : 0) === statusId)
    .map(({ lead, activity }) => {
      const owner = call.tables.users.get(lead.ownerUserId ?? 0);
      return {
        leadName: lead.name,
        contactPerson: lead.contactPerson,
        mobile: lead.mobile,
        email: lead.email,
        ...statuses.name(lead.statusId),
        ownerUserName: owner && fullNameOf(owner),
        activityDate: activity.activityDate,
        action: activity.action,
        note: activity.note,
      };
    });
}

export const leadReportRoutes: Route[] = [
  get('leads/activity-report', listsLeads, summary),
  get('leads/activity-report/leads', listsLeads, details),
];
