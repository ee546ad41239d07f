/*
 * Shows the filings due in one month, with cards that count them by urgency and a table that can
 * be searched. All deadlines are read at once; `dueIn` cuts out the shown month and
 * `searchDeadlines` narrows that for the table. Moving between months therefore changes only local
 * state and reads nothing anew. A failed read offers a retry in the table's place.
 */
import { MONTHS } from '@/core/format/calendarUnits';
import { useMemo, useState } from 'react';
import { ChevronLeft, ChevronRight, Search } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { getStatutoryDeadlines } from '../../dashboardService';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOnNewDay } from '@/core/hooks/useOnNewDay';
import { useStartOfToday } from '@/core/sheet/cells/useStartOfToday';
import type { StatutoryDeadline } from '@/core/types/statutoryDeadline';
import { currentMonth, dueIn, moveMonth, searchDeadlines } from './deadlines';
import { DeadlineTable } from './DeadlineTable';
import { SummaryCard } from './SummaryCard';
import './StatutoryDeadlinesTab.css';

/**
 * Kept outside the component so that `all` remains the same array between renders while there is
 * no data.
 */
const none: StatutoryDeadline[] = [];

/** The firm's filing calendar, month by month. */
export function StatutoryDeadlinesTab() {
  const { t } = useTranslation();
  const read = useLatestRead('deadlines', async () => (await getStatutoryDeadlines())?.data);
  // `urgency` and `daysRemaining` arrive with the deadlines and are not computed here, so they go
  // stale when the day changes.
  useOnNewDay(read.reload);
  const now = currentMonth(useStartOfToday());
  // Until another is chosen, the month is always the present one.
  const [chosen, setShown] = useState<typeof now>();
  // The arrows store a fixed month; the Today button clears it, and the view follows the calendar
  // again.
  const shown = chosen ?? now;
  const [search, setSearch] = useState('');

  const all = read.data ?? none;
  const ofMonth = useMemo(() => dueIn(all, shown), [all, shown]);
  // Only the table and its count use this list. The cards count from `ofMonth`, so typing a search
  // leaves them unchanged.
  const listed = searchDeadlines(ofMonth, search);
  // Counts within the shown month alone: an overdue filing of last month is counted when that
  // month is shown. A deadline may match any of the given urgencies, so 2 'upcoming' and 3
  // 'due_this_month' make 5 on the last card. One without an urgency becomes '' and is counted on
  // no card.
  const countOf = (...urgencies: string[]) =>
    ofMonth.filter(({ urgency }) => urgencies.includes(urgency ?? '')).length;
  // Until the data is there the cards receive undefined, not 0, and `SummaryCard` keeps a blank in
  // place; a real 0 is displayed.
  const dueThisWeek = countOf('due_this_week');
  // Months run from 1 to 12 but the array starts at 0, so month 4 reads index 3.
  const name = `${MONTHS[shown.month - 1]} ${shown.year}`;
  // Compared by value, since `moveMonth` returns a new object: going forward and back again hides
  // the Today button although a month is still chosen.
  const isNow = shown.month === now.month && shown.year === now.year;

  // Goes from the widest cause to the narrowest, and the order matters: with no deadlines at all
  // the month is empty too, and would be blamed instead. It is shown only when the read has
  // neither failed nor is still loading.
  const emptyText =
    all.length === 0
      ? 'No statutory deadlines configured.'
      : ofMonth.length === 0
        ? `No filings due in ${name}.`
        : 'No results for your search.';

  return (
    <div className="deadlines">
      <header>
        <div>
          <h1>{t('dashBoardv2.statutoryDeadlines')}</h1>
          <p>
            {t('statutoryDeadlines.title')} & {t('statutoryDeadlines.titlee')}
          </p>
        </div>
        <div className="month-nav" data-tour="statutory-month-nav">
          {!isNow && (
            <button
              type="button"
              className="button button-outline-primary"
              onClick={() => setShown(undefined)}
            >
              {t('common.today')}
            </button>
          )}
          <button
            type="button"
            className="icon-button"
            title={t('buttons.previousMonth')}
            aria-label={t('buttons.previousMonth')}
            onClick={() => setShown(moveMonth(shown, -1))}
          >
            <ChevronLeft size={18} aria-hidden />
          </button>
          <strong aria-live="polite">{name}</strong>
          <button
            type="button"
            className="icon-button"
            title={t('buttons.nextMonth')}
            aria-label={t('buttons.nextMonth')}
            onClick={() => setShown(moveMonth(shown, 1))}
          >
            <ChevronRight size={18} aria-hidden />
          </button>
        </div>
        <label className="deadline-search">
          <Search size={15} aria-hidden />
          <input
            type="search"
            className="form-control"
            placeholder={`${t('buttons.searchFilings')}…`}
            aria-label={t('buttons.searchFilings')}
            value={search}
            onChange={(event) => setSearch(event.target.value)}
          />
        </label>
      </header>

      <div className="deadline-cards" data-tour="statutory-summary-cards">
        <SummaryCard
          label={t('statutoryDeadlines.duethisweek')}
          value={read.data && dueThisWeek}
          tone="amber"
          sub={
            read.data &&
            `${dueThisWeek} ${t(dueThisWeek === 1 ? 'statutoryDeadlines.compliance' : 'statutoryDeadlines.compliances')}`
          }
        />
        <SummaryCard
          label={t('statutoryDeadlines.overdue')}
          value={read.data && countOf('overdue')}
          tone="red"
          sub={t('statutoryDeadlines.needsattention')}
        />
        <SummaryCard
          label={t('statutoryDeadlines.upcoming')}
          value={read.data && countOf('upcoming', 'due_this_month')}
          tone="green"
          sub={t('statutoryDeadlines.ontrack')}
        />
      </div>

      <section className="card deadline-table" data-tour="statutory-table">
        <header className="dash-card-head">
          <h2>Filing Calendar — {name}</h2>
          <span>{read.data && `${listed.length} ${listed.length === 1 ? 'filing' : 'filings'}`}</span>
        </header>
        {read.failed ? (
          <ReadFailed text={t('records.deadlinesNotLoaded')} retry={read.reload} />
        ) : read.loading ? (
          <p className="deadline-empty">{t('gstPortal.loading')}</p>
        ) : listed.length === 0 ? (
          <p className="deadline-empty">{emptyText}</p>
        ) : (
          <DeadlineTable deadlines={listed} />
        )}
      </section>
    </div>
  );
}
