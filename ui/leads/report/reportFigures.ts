import type { LeadActivitySummary, LeadReportTeam, LeadStatusCount } from '@/core/types/lead';

type Counts = readonly LeadStatusCount[];

export const DEFAULT_STATUS_COLOR = '#6b7280';

export const statusColor = ({ colorCode }: Pick<LeadStatusCount, 'colorCode'>): string =>
  colorCode || DEFAULT_STATUS_COLOR;
export const displayTeamName = ({ teamId, teamName }: LeadReportTeam): string =>
  teamId === 0 ? 'No Team' : teamName;

export const sumOf = (counts: Counts): number => counts.reduce((sum, { count }) => sum + count, 0);
export const countOf = (counts: Counts, statusId: number): number =>
  counts.find((entry) => entry.statusId === statusId)?.count ?? 0;

/** Every status met anywhere in the report, as it was met first. */
export function reportColumns({ statusCounts, teams }: LeadActivitySummary): LeadStatusCount[] {
  const columns = new Map<number, LeadStatusCount>();
  const all = [
    statusCounts,
    ...teams.flatMap((team) => [team.statusCounts, ...team.users.map((u) => u.statusCounts)]),
  ];
  for (const entry of all.flat()) if (!columns.has(entry.statusId)) columns.set(entry.statusId, entry);
  return [...columns.values()];
}

/** What the teams count together; a status that only a member reports has none. */
export const teamTotals = (columns: Counts, teams: readonly LeadReportTeam[]): LeadStatusCount[] =>
  columns.map((column) => ({
    ...column,
    count: teams.reduce((sum, { statusCounts }) => sum + countOf(statusCounts, column.statusId), 0),
  }));

/** The colour with that opacity; one that is not written in hexadecimal digits stays as it is. */
export function withAlpha(colour: string | null | undefined, alpha: number): string {
  const text = (colour || DEFAULT_STATUS_COLOR).trim();
  const digits = /^#?([\da-f]{3}|[\da-f]{6})$/i.exec(text)?.[1];
  if (!digits) return text;
  const full = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits;
  const [red, green, blue] = [0, 2, 4].map((at) => parseInt(full.slice(at, at + 2), 16));
  return `rgba(${red}, ${green}, ${blue}, ${alpha})`;
}
