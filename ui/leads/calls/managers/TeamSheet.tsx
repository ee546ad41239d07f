/*
 * Shows the call figures of each sales person for a day, and gives way to that person's own call
 * sheet when their name is clicked. `useCallRead` reads the day, and `shownTeam` makes the visible
 * rows from it by search and sort, while the totals in the toolbar are taken from all lines.
 * Coming back from a person, or closing the assign dialog after a change, calls `reload`, so the
 * figures take in what was done there.
 */
import { ArrowLeft } from 'lucide-react';
import { useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessButton } from '@/core/access/accessButtons';
import { isAdmin, isSupervisor } from '@/core/session/loginStore';
import { SheetAvatars } from '@/core/sheet/cells/SheetAvatars';
import { SheetTable } from '@/core/sheet/frame/SheetTable';
import { SheetToolbar } from '@/core/sheet/frame/SheetToolbar';
import { EmptyRow } from '@/core/sheet/table/EmptyRow';
import { SheetRows } from '@/core/sheet/table/SheetRows';
import type { SortState } from '@/core/sheet/table/sheetSort';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { utcToday } from '@/core/rules/callDays';
import type { TeamCallSummary } from '@/core/rules/leadCall';
import { getTeamCallSummary } from '../leadCallService';
import { CallSheet } from '../sheet/CallSheet';
import { SheetDay } from '../SheetDay';
import { useCallDay } from '../useCallDay';
import { useCallRead } from '../useCallRead';
import { AssignLeadsModal } from './AssignLeadsModal';
import { SortedHead } from './SortedHead';
import { shownTeam, teamColumns, totalOf, type TeamColumn } from './teamRows';
import './managerSheets.css';

const EDIT = [permissions.edit];
/**
 * One shared array, because a new `[]` on each render would make the memo of `shown` run again
 * while there is no data.
 */
const none: TeamCallSummary[] = [];

/** What each sales person had to call on a day and what came of it. */
export function TeamSheet() {
  const { t } = useTranslation();
  const [day, setDay] = useCallDay();
  const [search, setSearch] = useState('');
  const [sort, setSort] = useState<SortState<TeamColumn>>();
  // The row as it was when clicked. While it is set, the person's sheet stands in place of the
  // team's.
  const [person, setPerson] = useState<TeamCallSummary>();
  const [isAssigning, setAssigning] = useState(false);
  const scroller = useRef<HTMLDivElement>(null);
  const { data, loading, failed, reload } = useCallRead(day, () => getTeamCallSummary(day));
  const lines = data ?? none;
  // Bundled so that the object changes only with the search or the sort. `SheetRows` gets the same
  // object that the rows were made with.
  const choice = useMemo(() => ({ search, sort }), [search, sort]);
  const shown = useMemo(() => shownTeam(lines, choice.search, choice.sort), [lines, choice]);

  // Stands below the hooks, since React needs the same hooks on each render. Day, search and sort
  // stay in state meanwhile, so the way back leads to the same view.
  if (person) {
    const { userId, userName } = person;
    // The key gives each person a sheet with fresh state. Lending is offered only when the day
    // shown is today in UTC, so a sheet for yesterday or tomorrow is drawn without it.
    return (
      <div className="call-person">
        <div className="call-person-bar">
          <button
            type="button"
            className="button button-outline-primary"
            autoFocus
            onClick={() => {
              // Clearing the person first brings the team back without waiting for the read that
              // follows.
              setPerson(undefined);
              void reload();
            }}
          >
            <ArrowLeft size={15} aria-hidden />
            {t('leadCalls.team.back')}
          </button>
          <h2>{t('leadCalls.team.listOf', { name: userName })}</h2>
        </div>
        <CallSheet key={userId} date={day} userId={userId} allowTemporaryAssign={day === utcToday()} />
      </div>
    );
  }

  // Serves two cases: after a failed read it shows the error and offers a retry; with no rows,
  // perhaps because the search left none, it shows the plain text.
  const empty = (
    <EmptyRow
      columnCount={teamColumns.length}
      text={t(failed ? 'leadCalls.errors.Generic' : 'leadCalls.team.empty')}
      onRetry={failed ? reload : undefined}
    />
  );
  // Rows are held back while the first read runs, so the text for an empty sheet doesn't show
  // before there is an answer. Once there is data, a later read leaves the rows in place.
  return (
    <div className={data ? 'sheet is-page' : 'sheet is-page is-unknown'}>
      <SheetToolbar
        idPrefix="team-calls"
        start={<SheetDay day={day} onChange={setDay} />}
        search={search}
        onSearchChange={setSearch}
        searchPlaceholder={t('leadCalls.team.searchPlaceholder')}
        count={t('leadCalls.team.totals', {
          assigned: totalOf(lines, 'assigned'),
          touched: totalOf(lines, 'touched'),
        })}
      >
        <AccessButton
          featureCode={features.LeadCallsManager}
          permission={EDIT}
          hasLegacyPermission={isAdmin() || isSupervisor()}
          label={t('leadCalls.assign.button')}
          onClick={() => setAssigning(true)}
        />
      </SheetToolbar>
      <SheetTable
        scroller={scroller}
        className="team-calls keeps-first-column"
        isReading={loading}
        head={<SortedHead columns={teamColumns} sort={sort} onSort={setSort} classPrefix="team-calls" />}
      >
        {(data || !loading) && (
          <SheetRows
            scroller={scroller}
            choice={choice}
            rows={shown}
            keyOf={({ userId }) => userId}
            columnCount={teamColumns.length}
            empty={empty}
            renderRow={(line) => (
              <tr className="sheet-row">
                {teamColumns.map(({ key }) =>
                  key === 'userName' ? (
                    <td key={key}>
                      <span className="team-person">
                        <SheetAvatars names={[line.userName]} />
                        <button type="button" className="sheet-title" onClick={() => setPerson(line)}>
                          {line.userName}
                        </button>
                      </span>
                    </td>
                  ) : (
                    <td key={key} className={`team-figure is-${key} ${line[key] ? '' : 'is-zero'}`}>
                      {line[key]}
                    </td>
                  ),
                )}
              </tr>
            )}
          />
        )}
      </SheetTable>
      <footer className="sheet-footer">{t('leadCalls.team.footerHint')}</footer>
      {isAssigning && (
        <AssignLeadsModal
          onClose={(changed) => {
            // The dialog goes in both cases, but a cancelled one passes `false` and causes no new
            // read.
            setAssigning(false);
            if (changed) void reload();
          }}
        />
      )}
    </div>
  );
}
