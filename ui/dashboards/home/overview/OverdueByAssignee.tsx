/*
 * Tabulates overdue tasks by person and age, with an optional choice of team. The rows come from
 * outside, and the last ones received are kept in state, so that changing the team does not empty
 * the table while the new rows are read. Depending on rows, failure and chosen team it shows a
 * waiting block, a failure notice, the table or nothing at all.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { BasicDropdownV2 } from '@/core/controls/selects/BasicDropdownV2';
import type { TaskDueAgeRow } from '@/core/types/report';
import type { TeamChoice } from './KpiCard';
import './OverdueByAssignee.css';

interface Props {
  /** None while they are read, or could not be. */
  rows?: readonly TaskDueAgeRow[];
  /**
   * Counts only while there are no rows; a failed reload that leaves the former rows in place
   * keeps the table.
   */
  failed?: boolean;
  retry?: () => unknown;
  /** Only for users who see all tasks. */
  teams?: readonly TeamChoice[];
  /**
   * Also decides whether an empty result hides the report, not just what the dropdown shows.
   */
  selectedTeamId?: number;
  /**
   * Without this handler the dropdown is not offered, even if teams are given.
   */
  onTeamChange?: (teamId: number) => void;
}

/**
 * Zero becomes a dash, so that the cells with overdue work stand out.
 */
const count = (value: number) => (value > 0 ? value : '—');

/** Who needs help: each person's overdue tasks, by how long they have been waiting. */
export function OverdueByAssignee(props: Props) {
  const { rows, failed = false, retry, teams = [], selectedTeamId, onTeamChange } = props;
  const { t } = useTranslation();
  /** The former team's stay in sight, faded, until those of the chosen one are there. */
  const [shown, setShown] = useState(rows);
  // Setting state while rendering makes React render again at once, before the former rows are
  // painted. The comparison ends the cycle, so the caller must pass the same array until the data
  // really changes; a fresh array on every render would loop.
  if (rows && rows !== shown) setShown(rows);
  // After a failure without rows the notice takes the place of the table, even if a former team's
  // rows are still held in shown.
  const isFailed = failed && !rows;
  // Reached before the first rows arrive. Later reads skip this block, because shown then has the
  // former rows and the table is just marked busy.
  if (!shown && !isFailed) return <div className="dash-waiting overview-waiting" aria-busy="true" />;
  // Needs both a handler and at least one team.
  const isOffered = Boolean(onTeamChange) && teams.length > 0;
  // An empty report disappears unless it was narrowed to a team: if the chosen team has nothing
  // overdue, the header and its dropdown must stay, or the user could not switch to another team.
  // Rows that are still undefined do not count as empty.
  if (rows?.length === 0 && !(isOffered && selectedTeamId)) return null;
  return (
    <section className="card overdue-by-assignee">
      <header className="dash-card-head">
        <h2>{t('dashBoardv2.overdueAgingReport')}</h2>
        {isOffered && (
          <BasicDropdownV2
            id="ageing-team"
            name="ageing-team"
            ariaLabel={t('columnDefs.team')}
            data={teams.map(({ id, name }) => ({ value: id, label: name }))}
            currentValue={selectedTeamId}
            onValueChange={(event) => onTeamChange?.(Number(event.target.value))}
          />
        )}
        {rows && <span>{t('dashBoardv2.updatedjustnow')}</span>}
      </header>
      {isFailed ? (
        <ReadFailed text={t('records.overdueNotLoaded')} retry={() => void retry?.()} />
      ) : (
        <div
          className="overdue-rows"
          aria-busy={!rows}
          tabIndex={0}
          role="region"
          aria-label={t('dashBoardv2.overdueAgingReport')}
        >
          <table className="dash-table">
            <thead>
              <tr>
                <th scope="col">{t('columnDefs.assignee')}</th>
                <th scope="col" className="figure">
                  {t('dashBoardv2.dueToday')}
                </th>
                <th scope="col" className="figure">
                  {t('dashBoardv2.1–5days')}
                </th>
                <th scope="col" className="figure">
                  {t('dashBoardv2.5–10days')}
                </th>
                <th scope="col" className="figure">
                  {t('dashBoardv2.10+days')}
                </th>
              </tr>
            </thead>
            <tbody>
              {shown?.map((row, index) => (
                <tr key={index}>
                  <th scope="row">{row.assigneeName}</th>
                  <td className="figure">{count(row.tasksDueToday)}</td>
                  <td className="figure">{count(row.tasks1To5DaysOverdue)}</td>
                  <td className="figure">{count(row.tasks5To10DaysOverdue)}</td>
                  <td className={row.tasksMoreThan10DaysOverdue > 0 ? 'figure oldest' : 'figure'}>
                    {count(row.tasksMoreThan10DaysOverdue)}
                  </td>
                </tr>
              ))}
            </tbody>
          </table>
        </div>
      )}
    </section>
  );
}
