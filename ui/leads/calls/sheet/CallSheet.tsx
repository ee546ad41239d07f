/*
 * Draws a day's call list and connects the hooks behind it. Rows come from useCallList as source,
 * are narrowed and grouped by useShownCalls according to choice, and reach CallSheetRows as shown
 * and bands. Outcomes, dialogs and resumed lead changes hand changed rows to applyUpdate, so they
 * return by way of the list. A phone lookup is held by the list too, not in choice, which is why
 * clearing has to end it separately.
 */
import {
  useCallback,
  useDeferredValue,
  useEffect,
  useMemo,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { useTranslation } from 'react-i18next';
import { ReadStale } from '@/core/controls/display/ReadStale';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { hasAnyFilter } from '@/core/sheet/columns/columnFilter';
import { SheetHead } from '@/core/sheet/columns/SheetHead';
import { SheetTable } from '@/core/sheet/frame/SheetTable';
import { nextSortState } from '@/core/sheet/table/sheetSort';
import { leadTags } from '@/leads/leadService';
import { leadChanges } from '../saving/LeadChanges';
import { worstStatus } from '../saving/saveStatus';
import { useSaveTracker } from '../saving/useSaveTracker';
import { useCallDay } from '../useCallDay';
import { callColumns } from './callColumns';
import type { CallQuickFilter } from './callStats';
import { CallSheetDialogs } from './CallSheetDialogs';
import { CallSheetRows } from './CallSheetRows';
import { CallSheetStats } from './CallSheetStats';
import { CallSheetToolbar } from './CallSheetToolbar';
import { useCallList } from './useCallList';
import { useLeadRequest } from './useLeadRequest';
import { useOutcomes } from './useOutcomes';
import { usePhoneLookup } from './usePhoneLookup';
import { useShownCalls, type CallChoice } from './useShownCalls';
import './CallSheet.css';

interface Props {
  /** "YYYY-MM-DD"; today when absent. */
  date?: string;
  /**
   * Passed on to the toolbar only; the day itself is held by useCallDay either way.
   */
  canChangeDay?: boolean;
  /** The list of somebody else. */
  userId?: number;
  /** More leads may be asked for. */
  showRequest?: boolean;
  /**
   * Reaches the rows as canLend.
   */
  allowTemporaryAssign?: boolean;
}

/**
 * Given to useState as a function, so it runs for the first render only. Sort and quickFilter are
 * absent until chosen.
 */
const startChoice = (): CallChoice => ({ filters: {}, search: '', groupMode: 'none' });

/** A day's call list, on which the outcome of every call is recorded. */
export function CallSheet({
  date,
  canChangeDay = false,
  userId,
  showRequest = false,
  allowTemporaryAssign = false,
}: Props) {
  const { t } = useTranslation();
  const [day, setDay] = useCallDay(date);
  const list = useCallList(day, userId);
  const { source, lookup, setLookup, endLookup, applyUpdate, removeLead, reload } = list;
  const tags = useLookup(leadTags).list;
  const leadStatuses = useLookup(lookups.crmStatuses).list;
  // Keeps one object until a lookup list really changes. A literal built at each render would look
  // new to whatever compares lists by identity.
  const lists = useMemo(() => ({ tags, leadStatuses }), [tags, leadStatuses]);

  const [choice, setChoice] = useState(startChoice);
  // Merges into the newest choice rather than the one of this render, so two changes in a row
  // don't undo each other, and the callback itself never changes.
  const change = useCallback(
    (fields: Partial<CallChoice>) => setChoice((old) => ({ ...old, ...fields })),
    [],
  );
  // The boxes follow every key; the rows follow as soon as there is time.
  const shownChoice = useDeferredValue(choice);
  // The server has decided which leads have the number; the list must not hide one that is written otherwise.
  const searchedChoice = useMemo(
    () => (shownChoice.search === lookup?.phone ? { ...shownChoice, search: '' } : shownChoice),
    [shownChoice, lookup],
  );
  // Filtering uses searchedChoice, while the rows below are given shownChoice with the search text
  // still in it. With a lookup for "555" and "555" in the box, the search is blanked here and no
  // found row is hidden; typing on to "5551" makes it filter again.
  const { shown, stats, bands } = useShownCalls(source, searchedChoice, lists);
  const scroller = useRef<HTMLDivElement>(null);

  // Shared by outcomes and lead requests, so when one of each overlaps, the toolbar stays at
  // "saving" until both have ended.
  const { status, track } = useSaveTracker();
  // Changes to lead details are saved by a store outside this component, with a status of its own.
  // The toolbar gets the worse of the two: "saved" here and "saving" there shows "saving", and an
  // "error" on either side outweighs the rest.
  const detailsStatus = useSyncExternalStore(leadChanges.subscribe, leadChanges.status);
  const outcomes = useOutcomes({ track, applyUpdate, removeLead, leadStatuses });
  const { highlight, showError } = outcomes;
  const request = useLeadRequest({
    list,
    track,
    highlight,
    showError,
    // Newly allocated leads belong to the list and not to a lookup's result, so the lookup is put
    // away before the rows are set.
    onAllocated: (rows) => {
      setLookup(undefined);
      list.setRows(rows);
    },
  });
  // A lookup starts only when the toolbar asks for it, with the search text of that moment; typing
  // alone just filters.
  const { isLookingUp, lookUp, forget: forgetLookUp } = usePhoneLookup(setLookup, showError);

  // What a window closed too early has left behind.
  useEffect(
    () => leadChanges.resume({ onSaved: applyUpdate, onFailed: showError }),
    [applyUpdate, showError],
  );

  // These handlers depend on callbacks alone and not on choice, so typing or filtering doesn't
  // give the toolbar and heading new functions.
  const actions = useMemo(
    () => ({
      setSearch: (search: string) => change({ search }),
      setFilters: (filters: CallChoice['filters']) => change({ filters }),
      setGroupMode: (groupMode: CallChoice['groupMode']) => change({ groupMode }),
      // Choosing the active quick filter again turns it off; choosing another replaces it, so at
      // most one is active.
      toggleQuickFilter: (key: CallQuickFilter) =>
        setChoice((old) => ({ ...old, quickFilter: old.quickFilter === key ? undefined : key })),
      // The next sort is worked out from the sort held at that moment, so quick clicks on a
      // heading each count.
      sortBy: (column: string) => setChoice((old) => ({ ...old, sort: nextSortState(old.sort, column) })),
      // Takes away what narrows the list, the lookup included, but leaves sort and grouping as
      // they were.
      clear: () => {
        change({ filters: {}, search: '', quickFilter: undefined });
        forgetLookUp();
        endLookup();
      },
    }),
    [change, endLookup, forgetLookUp],
  );

  const { filters, search, quickFilter, sort, groupMode } = choice;
  // The owner column appears for a lookup and for somebody else's list, and goes when the user's
  // own list is back.
  const showOwner = Boolean(lookup || userId);
  // The dialog carries the row it was opened with, which grows old as updates arrive; only its
  // leadId is relied on to find the present one.
  const { dialog } = outcomes;
  // The row as it is now; of a lookup that has ended, as it was.
  const openDialog = dialog && { ...dialog, row: list.byId.get(dialog.row.leadId) ?? dialog.row };

  // Marked unknown while there is neither list data nor a lookup. Rows are still drawn once
  // reading has stopped without data, so that a failed first read can offer a retry there; with
  // older data a stale notice appears above the table instead.
  return (
    <div className={`sheet is-page call-sheet ${list.data || lookup ? '' : 'is-unknown'}`}>
      <CallSheetToolbar
        day={day}
        onDayChange={setDay}
        canChangeDay={canChangeDay}
        search={search}
        onSearchChange={actions.setSearch}
        onPhoneLookup={() => lookUp(search)}
        isLookingUp={isLookingUp}
        groupMode={groupMode}
        onGroupModeChange={actions.setGroupMode}
        onClear={actions.clear}
        hasFilters={hasAnyFilter(filters) || Boolean(search.trim() || quickFilter || lookup)}
        filteredCount={shown.length}
        totalCount={source.length}
        showRequest={showRequest}
        requestCount={request.count}
        onRequestCountChange={request.setCount}
        onRequestLeads={request.send}
        isAllocating={request.isAllocating}
        saveStatus={worstStatus(status, detailsStatus)}
      />
      <div className="sheet-top">
        <CallSheetStats stats={stats} active={quickFilter} onToggle={actions.toggleQuickFilter} />
      </div>
      {lookup && (
        <p className="call-lookup" role="status">
          {t('leadCalls.search.results', { count: lookup.rows.length, phone: lookup.phone })}
          <button type="button" className="link-button" onClick={endLookup}>
            {t('leadCalls.search.clear')}
          </button>
        </p>
      )}
      {list.failed && list.data && <ReadStale text={t('leadCalls.errors.Generic')} retry={reload} />}
      <SheetTable
        scroller={scroller}
        className={`calls-table keeps-first-column keeps-last-column ${showOwner ? 'has-owner' : ''}`}
        isReading={list.loading}
        head={
          <SheetHead
            idPrefix="calls"
            columns={callColumns(showOwner)}
            lists={lists}
            sort={sort}
            onSortChange={actions.sortBy}
            filters={filters}
            onFiltersChange={actions.setFilters}
          />
        }
      >
        {(lookup || !list.loading || list.data) && (
          <CallSheetRows
            scroller={scroller}
            choice={shownChoice}
            rows={shown}
            bands={bands}
            showOwner={showOwner}
            leadStatuses={leadStatuses}
            isLookup={Boolean(lookup)}
            onRetry={list.failed && !list.data && !lookup ? reload : undefined}
            busyLeads={outcomes.busyLeads}
            epochs={outcomes.epochs}
            highlighted={outcomes.highlighted}
            callbacks={outcomes.callbacks}
            canLend={allowTemporaryAssign}
          />
        )}
      </SheetTable>
      <footer className="sheet-footer">{t('leadCalls.footerHint')}</footer>
      <CallSheetDialogs
        dialog={openDialog}
        leadStatuses={leadStatuses}
        isSaving={Boolean(dialog && outcomes.busyLeads.has(dialog.row.leadId))}
        onRowChanged={applyUpdate}
        onLeadGone={removeLead}
        onActivityConfirm={outcomes.confirmActivity}
        onActivityCancel={outcomes.cancelActivity}
        onClose={outcomes.closeDialog}
        onReload={() => void reload()}
      />
    </div>
  );
}
