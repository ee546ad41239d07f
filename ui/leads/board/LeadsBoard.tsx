/*
 * Owns the state of the leads board and ties its parts together. Leads come from useLeadsBoard,
 * pass through the deferred filters and reach the columns, while the cards send their wishes back
 * through one context value: change a status, open a lead, add an activity, tick. Dropping a card
 * and choosing from its status list end in the same leadUpdate. The dialogs hang below the board
 * and have the leads read again when they are done.
 */
import { useCallback, useDeferredValue, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessButton } from '@/core/access/accessButtons';
import { CardDragArea } from '@/core/board/CardDragArea';
import { MovingCardsContext } from '@/core/board/movingCards';
import { LoadingCover } from '@/core/controls/display/LoadingCover';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { ReadStale } from '@/core/controls/display/ReadStale';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { TaskButtonTypes } from '@/core/tables/taskBoardTables';
import type { DateRange } from '@/core/types/dateRange';
import type { Lead } from '@/core/types/lead';
import { LeadEditor, usePreloadedEditor } from '../editor/LeadEditor';
import { useMayWriteLead } from '../editor/useMayWriteLead';
import { knownTagIds } from '@/core/tags/knownTagIds';
import { useFailureToast } from '../useFailureToast';
import { toggled } from '@/core/state/toggled';
import { BoardOfLeadsContext, type BoardOfLeads } from './cardActions';
import { onBoard } from './groupLeads';
import { FilterSummaryBar } from './FilterSummaryBar';
import { LeadActivityDialog } from './LeadActivityDialog';
import { LeadCardContent } from './LeadCardContent';
import { applyFilters, filterChips, headerFilters, START_VALUES, type LeadFilters } from './leadFilters';
import { LeadsBoardFilterPanel } from './LeadsBoardFilterPanel';
import { LeadsGroupPanel } from './LeadsGroupPanel';
import { useLeadsBoard } from './useLeadsBoard';
import '@/core/board/Board.css';
import './LeadsBoard.css';

/**
 * One shared empty set: clearing something already empty keeps the same object, so React has
 * nothing to redraw and the memos below hold.
 */
const NO_IDS: ReadonlySet<number> = new Set();
const FAILED = 'Failed to fetch leads data';
const create = [permissions.create];
const addOrEdit = [permissions.create, permissions.edit];
/**
 * The copy that follows the pointer while a card is carried; it is drawn unselected even if the
 * lead is ticked.
 */
const carried = (lead: Lead) => <LeadCardContent lead={lead} isSelected={false} />;

/** The firm's leads in groups of status columns, between which cards are carried. */
export function LeadsBoard() {
  const { t } = useTranslation();
  const { leads, allTags, isRead, loading, failed, reload, leadUpdate, moving } = useLeadsBoard();
  const statuses = useLookup(lookups.crmStatuses);
  const users = useLookup(lookups.users);
  const [filterValues, setFilterValues] = useState(START_VALUES);
  const [chosenTagIds, setChosenTagIds] = useState(NO_IDS);
  // The chosen ids stay as they are in state; the filters and the panel get only what knownTagIds
  // makes of them with the tags just read.
  const selectedTagIds = useMemo(() => knownTagIds(chosenTagIds, allTags), [chosenTagIds, allTags]);
  const [lastUpdated, setLastUpdated] = useState<DateRange>();
  const [ticked, setSelectedLeadIds] = useState(NO_IDS);
  const [collapseAll, setCollapseAll] = useState(false);
  const [isListView, setListView] = useState(false);
  // Three states: undefined is closed, an empty object opens the editor for a new lead, and {
  // leadId: 5 } opens lead 5.
  const [editor, setEditor] = useState<{ leadId?: number }>();
  const [activityLead, setActivityLead] = useState<Lead>();

  // Missing users don't hold up the board: isReady leaves them out, and cards then show their
  // owner as unassigned.
  useFailureToast(users, 'Failed to load users');

  // Cards, rows, chips and both counts work from this shorter list, so a status hidden from the
  // board is unknown to them.
  const statusList = useMemo(() => statuses.list.filter(({ showInBoard }) => showInBoard), [statuses.list]);
  const mayMove = useMayWriteLead();
  // Creating or editing is enough here, whereas moving cards relies on the hook's own default.
  const mayAddActivity = useMayWriteLead(addOrEdit);
  // Every card reads this value, so a new object on each render would redraw all of them in spite
  // of their memo. It may therefore depend only on things that seldom change: filters, ticks and
  // open dialogs stay out.
  const board = useMemo<BoardOfLeads>(
    () => ({
      statusList,
      users: users.list,
      mayMove,
      mayAddActivity,
      leadUpdate: (...change) => void leadUpdate(...change),
      openLead: (leadId) => setEditor({ leadId }),
      addActivity: setActivityLead,
      // Works from the old set handed in by React, so the ticked ids needn't be a dependency of
      // this memo.
      onToggleSelect: (leadId) => setSelectedLeadIds((old) => toggled(old, leadId)),
    }),
    [statusList, users.list, mayMove, mayAddActivity, leadUpdate],
  );

  // Must keep its identity while nothing is chosen: useDeferredValue compares by reference, and a
  // fresh object on each render would start a further background render every time.
  const newestFilters = useMemo<LeadFilters>(
    () => ({ values: filterValues, selectedTagIds, lastUpdated }),
    [filterValues, selectedTagIds, lastUpdated],
  );
  // Choosing stays ahead of drawing thousands of leads anew.
  const filters = useDeferredValue(newestFilters);
  const filteredLeads = useMemo(() => applyFilters(leads, filters), [leads, filters]);
  // Built from the deferred filters like the leads above, so the chips and the counts beside them
  // describe the same moment. The controls in the panel show the newest values instead.
  const chips = filterChips(filters, statusList, users.list, allTags);

  // Statuses are read again as well as leads, since the board can't be drawn without either.
  const readAgain = useCallback(() => {
    statuses.reload();
    void reload();
  }, [statuses, reload]);
  /** Those that were deleted elsewhere are gone from the selection, too. */
  const selectedLeadIds = useMemo(() => {
    if (ticked.size === 0) return NO_IDS;
    // With 9, 3 and 5 ticked and only 3 and 9 still among the leads, the result is 9, 3: a Set
    // keeps the order of insertion, and with it the order of ticking.
    const known = new Set(leads.map(({ id }) => id));
    return new Set([...ticked].filter((id) => known.has(id)));
  }, [ticked, leads]);
  const findDeleted = async () => {
    // Compares with the reply itself, because the leads of this render are still the old ones. A
    // reload that yields nothing gives an empty set.
    const known = new Set((await reload())?.leads.map(({ id }) => id));
    // An empty set proves no deletion, so it answers false. With 3 and 5 ticked and a reply of 5
    // and 8, lead 3 is gone and the answer is true.
    return known.size > 0 && [...selectedLeadIds].some((id) => !known.has(id));
  };
  const onFilterChange = (name: string, value: string | number) => {
    // Reset arrives as a name like the other filters but must not be stored as one. It restores
    // the values and the date range; chosen tags stay, as they have a clear action of their own.
    if (name !== headerFilters.Reset) return setFilterValues((old) => ({ ...old, [name]: value }));
    setFilterValues(START_VALUES);
    setLastUpdated(undefined);
  };
  // Decides between board and placeholder. Once both lists have been there, a failed read keeps
  // the old board in view under a notice; before that, a failure takes the board's place.
  const isReady = isRead && statuses.isKnown;
  usePreloadedEditor(isReady);

  return (
    <div className="board-page">
      <div className="card leads-board-head">
        <LeadsBoardFilterPanel
          leads={leads}
          statusList={statusList}
          users={users.list}
          onFilterChange={onFilterChange}
          filterCurrentValues={filterValues}
          collapseAll={collapseAll}
          expandCollapse={() => setCollapseAll((on) => !on)}
          isListView={isListView}
          setListView={setListView}
          onRefresh={readAgain}
          selectedLeadIds={selectedLeadIds}
          onClearSelection={() => setSelectedLeadIds(NO_IDS)}
          onActivitiesSaved={() => void reload()}
          findDeleted={findDeleted}
          allTags={isRead ? allTags : undefined}
          selectedTagIds={selectedTagIds}
          onTagToggle={(id) => setChosenTagIds((old) => toggled(old, id))}
          onTagFilterClear={() => setChosenTagIds(NO_IDS)}
          lastUpdatedDateRange={lastUpdated}
          onLastUpdatedDateRangeChange={setLastUpdated}
        />
        <AccessButton
          featureCode={features.Leads}
          permission={create}
          type={TaskButtonTypes.Primary}
          label={t('leads.addLead')}
          onClick={() => setEditor({})}
        />
        {chips.length > 0 && (
          <FilterSummaryBar
            shown={onBoard(filteredLeads, statusList).length}
            total={onBoard(leads, statusList).length}
            chips={chips}
          />
        )}
      </div>
      <div className="board-groups" aria-busy={loading}>
        {failed && isReady && <ReadStale text={FAILED} retry={readAgain} />}
        {isReady ? (
          <BoardOfLeadsContext value={board}>
            <MovingCardsContext value={moving}>
              <CardDragArea<Lead>
                draw={carried}
                onDrop={(lead, statusId, columnId) => board.leadUpdate(statusId, lead, columnId)}
              >
                <LeadsGroupPanel
                  leads={filteredLeads}
                  groupBy={filters.values.groupBy}
                  collapseAll={collapseAll}
                  isListView={isListView}
                  selectedLeadIds={selectedLeadIds}
                />
              </CardDragArea>
            </MovingCardsContext>
          </BoardOfLeadsContext>
        ) : (
          <div className="card board-waiting">
            {!loading && (failed || statuses.failed) && <ReadFailed text={FAILED} retry={readAgain} />}
          </div>
        )}
        {loading && <LoadingCover />}
      </div>
      {editor && (
        <LeadEditor
          id={editor.leadId}
          onClose={() => {
            // The leads are read again however the editor was closed, as it doesn't tell here
            // whether anything was saved.
            setEditor(undefined);
            void reload();
          }}
        />
      )}
      {activityLead && (
        <LeadActivityDialog
          lead={activityLead}
          statusList={statusList}
          onSaved={() => void reload()}
          onClose={() => setActivityLead(undefined)}
        />
      )}
    </div>
  );
}
