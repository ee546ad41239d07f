/*
 * Fetches the reports and the signed-in user's own figures, all by GET. Three reports share
 * `reportQuery`; the others build their own query, as their parameter names, date format or
 * filters differ. A record filter that `isChosen` turns down, and a date that is not given, are
 * left out of the address instead of being sent empty.
 */
import { formatDate, formatToISO, type DateInput } from '../format/dates';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf, recordOf } from '../http/promised';
import type { Badge, LeaderboardEntry } from '../types/achievements';
import type {
  ClientWorkSummaryRow,
  CostAnalysisResult,
  RecentActivityEntry,
  TaskDueAgeRow,
  TeamEfficiencyResult,
  TimesheetReportRow,
} from '../types/report';
import type { TaskFeeReportRow } from '../types/taskFee';

/** A record id; 0, "all" and an absent one mean all records. */
type FilterId = number | string | null | undefined;

/**
 * `Number` settles every form of the id: "12" and 12 count as chosen, null becomes 0, and "all"
 * and undefined become NaN, which is not greater than 0.
 */
const isChosen = (id: FilterId) => Number(id) > 0;

/** What the filter bar of the reports gives; the server does not filter by project. */
type ReportFilters = [
  companyId: number | undefined,
  clientId?: FilterId,
  assignedTo?: FilterId,
  startDate?: DateInput,
  endDate?: DateInput,
  projectId?: FilterId,
];

/**
 * Takes the filters by position and leaves the sixth, the project, unread, so callers can spread
 * the whole tuple into it. For example, `reportQuery(3, 'all', 8)` gives
 * `?CompanyId=3&assignedTo=8`.
 */
function reportQuery(...[companyId, clientId, assignedTo, startDate, endDate]: ReportFilters): string {
  const client = isChosen(clientId) ? `&ClientId=${clientId}` : '';
  const user = isChosen(assignedTo) ? `&assignedTo=${assignedTo}` : '';
  const start = startDate ? `&startDate=${formatDate(startDate)}` : '';
  const end = endDate ? `&endDate=${formatDate(endDate)}` : '';
  // `CompanyId` is written in every case, which is why the optional parts can all begin with `&`.
  return `?CompanyId=${companyId}${client}${user}${start}${end}`;
}

/**
 * `_projectId` is not sent; it holds the sixth place, so that the first six arguments match
 * `ReportFilters` and `isTimeSheet` comes seventh. A false flag adds nothing to the query.
 */
export const getCostAnalysisReport = (
  companyId: number | undefined,
  clientId?: FilterId,
  assignedTo?: FilterId,
  startDate?: DateInput,
  endDate?: DateInput,
  _projectId?: FilterId,
  isTimeSheet?: boolean,
): HttpReply<CostAnalysisResult> =>
  recordOf(
    httpHelper.get(
      `CostAnalysis${reportQuery(companyId, clientId, assignedTo, startDate, endDate)}${isTimeSheet ? '&isTimeSheet=true' : ''}`,
    ),
  );

export const getTimeSheetReport = (...filters: ReportFilters): HttpReply<TimesheetReportRow[]> =>
  listOf(httpHelper.get(`Reports/timesheets${reportQuery(...filters)}`));

export const getTeamEfficiencyReport = (...filters: ReportFilters): HttpReply<TeamEfficiencyResult> =>
  recordOf(httpHelper.get(`Reports/team-efficiency${reportQuery(...filters)}`));

/**
 * The parameters with an underscore are not sent. They keep the order of the shared filters, which
 * puts `teamId` in seventh place.
 */
export const getTaskDueAgeSummary = (
  companyId: number | undefined,
  _clientId?: FilterId,
  _assignedTo?: FilterId,
  _startDate?: DateInput,
  _endDate?: DateInput,
  _projectId?: FilterId,
  teamId?: FilterId,
  /** Whoever doesn't see all tasks gets those of their own dashboard otherwise. */
  isWholeFirm = false,
): HttpReply<TaskDueAgeRow[]> =>
  listOf(
    httpHelper.get(
      `Reports/taskdueage?CompanyId=${companyId}${teamId ? `&teamId=${teamId}` : ''}${isWholeFirm ? '&scope=all' : ''}`,
    ),
  );

/** The server knows these dates by lower-case names. */
export function getClientReports(
  companyId: number | undefined,
  projectId?: FilterId,
  startDate?: DateInput,
  endDate?: DateInput,
): HttpReply<ClientWorkSummaryRow[]> {
  const project = isChosen(projectId) ? `&projectId=${projectId}` : '';
  // Uses `formatToISO`, where `reportQuery` uses `formatDate`, so the two queries differ in more
  // than the names.
  const start = startDate ? `&startdate=${formatToISO(startDate)}` : '';
  const end = endDate ? `&enddate=${formatToISO(endDate)}` : '';
  return listOf(httpHelper.get(`Reports/client-work-summary?CompanyId=${companyId}${project}${start}${end}`));
}

export function getTaskFeeReport(
  startDate?: DateInput,
  endDate?: DateInput,
  clientId?: FilterId,
  projectId?: FilterId,
): HttpReply<TaskFeeReportRow[]> {
  // A filter that is not given leaves a falsy entry, which is dropped before the join so that no
  // stray `&` remains. With client 5, project "all" and no dates, the result is `clientId=5`.
  const query = [
    startDate && `fromDate=${formatToISO(startDate)}`,
    endDate && `toDate=${formatToISO(endDate)}`,
    isChosen(clientId) && `clientId=${clientId}`,
    isChosen(projectId) && `projectId=${projectId}`,
  ]
    .filter(Boolean)
    .join('&');
  // Without any filter the query is empty and the path stays `TaskFee`, with no lone `?` behind
  // it.
  return listOf(httpHelper.get(`TaskFee${query && `?${query}`}`));
}

/** Highest points first. */
export const getEmployeeLeaderboard = (): HttpReply<LeaderboardEntry[]> =>
  listOf(httpHelper.get('Reports/employee-leaderboard'));

export const getMyBadges = (): HttpReply<Badge> => httpHelper.get('Reports/my-badges');

/** Today's minutes of the signed-in user. */
export const getMyWorkTime = (): HttpReply<number> => httpHelper.get('Reports/me/timesheets/today');

export const getRecentActivity = (): HttpReply<RecentActivityEntry[]> =>
  listOf(httpHelper.get('Reports/recent-activity'));
