/*
 * Draws the report as a table with one row for each team, rows for the members of open teams and a
 * footer of totals. One list of status columns, worked out from the whole report, is passed to the
 * header and to each row, so the cells line up even where a team or member lacks a status. The ids
 * of the open teams live in `TeamBreakdown`; the rows only ask for a toggle.
 */
import { ChevronRight } from 'lucide-react';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import type {
  LeadActivitySummary,
  LeadReportMember,
  LeadReportTeam,
  LeadStatusCount,
} from '@/core/types/lead';
import { toggled } from '@/core/state/toggled';
import { countOf, displayTeamName, reportColumns, statusColor, sumOf, teamTotals } from './reportFigures';

type Columns = readonly LeadStatusCount[];

interface CountCellsProps {
  /**
   * Decides which cells there are and in what order; `counts` is merely looked up by status id.
   */
  columns: Columns;
  counts: Columns;
  isColoured?: boolean;
}

const CountCells = ({ columns, counts, isColoured = false }: CountCellsProps) =>
  columns.map((column) => {
    // A count of 0 is drawn as a dash and stays uncoloured, so the real figures stand out.
    const count = countOf(counts, column.statusId);
    return (
      <td key={column.statusId} style={isColoured && count ? { color: statusColor(column) } : undefined}>
        {count || '–'}
      </td>
    );
  });

/**
 * Hidden from screen readers, because the name stands beside it as text.
 */
const Avatar = ({ name }: { name: string }) => (
  <span aria-hidden>
    <UserHeadShot name={name} />
  </span>
);

const MemberRow = ({ member, columns }: { member: LeadReportMember; columns: Columns }) => (
  <tr className="team-member">
    <th scope="row">
      <span className="team-name">
        <Avatar name={member.userName} />
        {member.userName}
      </span>
    </th>
    <CountCells columns={columns} counts={member.statusCounts} isColoured />
    <td>{sumOf(member.statusCounts)}</td>
  </tr>
);

interface TeamRowsProps {
  team: LeadReportTeam;
  columns: Columns;
  isExpanded: boolean;
  onToggle: () => void;
}

function TeamRows({ team, columns, isExpanded, onToggle }: TeamRowsProps) {
  const { t } = useTranslation();
  const name = displayTeamName(team);
  // `detail` is the number of clicks in quick succession: 1 for a single click, 2 for the second
  // of a double click, 0 when the button is pressed by keyboard. The limit lets the keyboard and
  // the first click through and drops the second, which would close the team again. A further
  // handler on the button would toggle twice for one click.
  return (
    <>
      <tr className="team-row" onClick={({ detail }) => detail < 2 && onToggle()}>
        <th scope="row">
          {/* Its click reaches the row, which answers it. */}
          <button type="button" className="team-name" aria-expanded={isExpanded}>
            <ChevronRight size={16} aria-hidden />
            <Avatar name={name} />
            <span>
              {name}
              <small>{t('leadActivityReport.members', { value: team.users.length })}</small>
            </span>
          </button>
        </th>
        <CountCells columns={columns} counts={team.statusCounts} />
        <td>{sumOf(team.statusCounts)}</td>
      </tr>
      {isExpanded &&
        team.users.map((member) => <MemberRow key={member.userId} member={member} columns={columns} />)}
    </>
  );
}

/** Counts for each team, of which the first is open, and for its members. */
export function TeamBreakdown({ report }: { report: LeadActivitySummary }) {
  const { t } = useTranslation();
  const { teams } = report;
  // Includes statuses that only a member reports, so that no member's count lacks a column.
  const columns = useMemo(() => reportColumns(report), [report]);
  // Adds up the team rows, not the report's own counts, so the footer matches the rows above it
  // and can differ from the total on the tiles.
  const totals = useMemo(() => teamTotals(columns, teams), [columns, teams]);
  // Runs on mount only, so a new report would keep the old ids; `LeadActivityReport` remounts this
  // component by its `key` for each question. Without teams the set is empty.
  const [expanded, setExpanded] = useState<ReadonlySet<number>>(
    () => new Set(teams.slice(0, 1).map(({ teamId }) => teamId)),
  );
  return (
    <div className="team-breakdown" tabIndex={0}>
      <table>
        <thead>
          <tr>
            <th scope="col">{t('leadActivityReport.teamMember')}</th>
            {columns.map((column) => (
              <th key={column.statusId} scope="col" style={{ color: statusColor(column) }}>
                {column.statusName}
              </th>
            ))}
            <th scope="col">{t('leadActivityReport.total')}</th>
          </tr>
        </thead>
        <tbody>
          {teams.map((team) => (
            <TeamRows
              key={team.teamId}
              team={team}
              columns={columns}
              isExpanded={expanded.has(team.teamId)}
              onToggle={() => setExpanded((old) => toggled(old, team.teamId))}
            />
          ))}
        </tbody>
        <tfoot>
          <tr>
            <th scope="row">{t('leadActivityReport.allTeams')}</th>
            <CountCells columns={columns} counts={totals} isColoured />
            <td>{sumOf(totals)}</td>
          </tr>
        </tfoot>
      </table>
    </div>
  );
}
