/*
 * Lists what was done with leads on a chosen day, one row per activity, so a lead can appear
 * several times. `useCallRead` reads the day, and `shownTouched` makes the visible rows from it by
 * a deferred search and sort. Those rows feed both the table and the summary in the toolbar, so
 * the summary follows the search. Each row is a memoised `TouchedRow`, which depends on getting
 * unchanged props.
 */
import type { TFunction } from 'i18next';
import { memo, useDeferredValue, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { SheetAvatars } from '@/core/sheet/cells/SheetAvatars';
import { SheetStatusPill } from '@/core/sheet/cells/SheetStatusPill';
import { SheetTable } from '@/core/sheet/frame/SheetTable';
import { SheetToolbar } from '@/core/sheet/frame/SheetToolbar';
import { EmptyRow } from '@/core/sheet/table/EmptyRow';
import { SheetRows } from '@/core/sheet/table/SheetRows';
import type { SortState } from '@/core/sheet/table/sheetSort';
import { formatLocalDateTime } from '@/core/rules/callDays';
import type { TouchedLead } from '@/core/rules/leadCall';
import { getTouchedLeads } from '../leadCallService';
import { PhoneLink } from '../PhoneLink';
import { SheetDay } from '../SheetDay';
import { callStatusOptions, type CallStatusOption } from '../statusPills';
import { translateAction } from '../translateAction';
import { useCallDay } from '../useCallDay';
import { useCallRead } from '../useCallRead';
import { SortedHead } from './SortedHead';
import { shownTouched, touchedColumns, type TouchedColumn } from './touchedRows';
import './managerSheets.css';

/**
 * Shared by all renders, so the memo of `shown` isn't run again by a new empty array while there
 * is no data.
 */
const none: TouchedLead[] = [];
/**
 * Rows are keyed by activity, because a lead's id would repeat when it was touched twice.
 */
const idOf = ({ activityId }: TouchedLead) => activityId;

/** Everything that was done with leads on a day. */
export function TouchedSheet() {
  const { t } = useTranslation();
  const [day, setDay] = useCallDay();
  const [search, setSearch] = useState('');
  const [sort, setSort] = useState<SortState<TouchedColumn>>();
  const scroller = useRef<HTMLDivElement>(null);
  const { data, loading, failed, reload } = useCallRead(day, () => getTouchedLeads(day));
  const entries = data ?? none;
  // The search box follows typing at once, while filtering and drawing the rows may lag behind
  // with the older choice. The inner memo is needed because `useDeferredValue` compares by
  // identity: a new object on each render would count as a change each time.
  const choice = useDeferredValue(useMemo(() => ({ search, sort }), [search, sort]));
  const shown = useMemo(() => shownTouched(entries, choice.search, choice.sort, t), [entries, choice, t]);
  // Counts each lead once: rows for leads 4, 4 and 9 give 2 leads and 3 actions.
  const leads = useMemo(() => new Set(shown.map(({ leadId }) => leadId)).size, [shown]);
  // Built once for all rows; a new list on each render would make every `TouchedRow` draw again.
  const statuses = useMemo(() => callStatusOptions(t), [t]);

  // Neither rows nor the empty text are drawn until the first read ends. After a failed one the
  // empty row shows the error with a retry.
  return (
    <div className={data ? 'sheet is-page' : 'sheet is-page is-unknown'}>
      <SheetToolbar
        idPrefix="touched-calls"
        start={<SheetDay day={day} onChange={setDay} />}
        search={search}
        onSearchChange={setSearch}
        searchPlaceholder={t('leadCalls.touched.searchPlaceholder')}
        count={t('leadCalls.touched.summary', { leads, actions: shown.length })}
      />
      <SheetTable
        scroller={scroller}
        className="touched-calls"
        isReading={loading}
        head={
          <SortedHead columns={touchedColumns} sort={sort} onSort={setSort} classPrefix="touched-calls" />
        }
      >
        {(data || !loading) && (
          <SheetRows
            scroller={scroller}
            choice={choice}
            rows={shown}
            keyOf={idOf}
            columnCount={touchedColumns.length}
            empty={
              <EmptyRow
                columnCount={touchedColumns.length}
                text={t(failed ? 'leadCalls.errors.Generic' : 'leadCalls.touched.empty')}
                onRetry={failed ? reload : undefined}
              />
            }
            renderRow={(entry) => <TouchedRow entry={entry} statuses={statuses} t={t} />}
          />
        )}
      </SheetTable>
      <footer className="sheet-footer">{t('leadCalls.touched.footerHint')}</footer>
    </div>
  );
}

interface RowProps {
  entry: TouchedLead;
  statuses: readonly CallStatusOption[];
  t: TFunction;
}

/**
 * Skips drawing while `entry`, `statuses` and `t` are the same objects as before, so a new prop
 * must keep its identity between renders too. It can stand below `TouchedSheet`, which uses it
 * only when rendering, after the module has loaded.
 */
const TouchedRow = memo(function TouchedRow({ entry, statuses, t }: RowProps) {
  const { activityDate, userName, companyName, mobile, action, note, callStatus, ownerUserName } = entry;
  // Missing values are handled cell by cell: no user name gives no avatars, a null note or owner
  // leaves out the tooltip, and a null or empty owner is drawn as a dash.
  return (
    <tr className="sheet-row">
      <td className="sheet-date">{formatLocalDateTime(activityDate)}</td>
      <td className="sheet-text">
        <SheetAvatars names={userName ? [userName] : []} showFirstName />
      </td>
      <td className="sheet-text" title={companyName}>
        {companyName}
      </td>
      <td className="sheet-text">
        <PhoneLink number={mobile} title={t('leadCalls.row.call')} />
      </td>
      <td className="sheet-text">{translateAction(action, t)}</td>
      <td className="sheet-text" title={note ?? undefined}>
        {note}
      </td>
      <td>
        <SheetStatusPill statusId={callStatus} statusOptions={statuses} readOnly />
      </td>
      <td className="sheet-text" title={ownerUserName ?? undefined}>
        {ownerUserName || <span className="call-none">—</span>}
      </td>
    </tr>
  );
});
