/*
 * Shows the log of schedule runs with filters and a pager. The filters, the days and the page
 * number together make one query, and a change to it leads to a new reading. While that is under
 * way the last page stays in sight, marked as busy. A failed reading shows a notice above the runs
 * if there are any to show, or else an error in their place.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { ReadStale } from '@/core/controls/display/ReadStale';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { readDay } from '@/core/format/readDay';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOnNewDay } from '@/core/hooks/useOnNewDay';
import { usePeriodFromToday } from '@/core/hooks/usePeriodFromToday';
import type { TaskSchedule } from '@/core/types/taskSchedule';
import { getTaskSchedulerRunLogs, type RunLogPage } from '../taskSchedulerService';
import { LogFilters, type LogFilter } from './LogFilters';
import { RunList } from './RunList';
import { getDefaultRange } from './runOutcome';
import './TaskSchedulerLogs.css';

const PAGE_SIZE = 20;

/** What became of each run, page by page. */
export function TaskSchedulerLogs({ schedules }: { schedules: readonly TaskSchedule[] }) {
  const { t } = useTranslation();
  // The days are kept apart from these, because their default is a period that depends on today.
  const [choice, setChoice] = useState({ taskScheduleId: '', status: '' });
  const [days, setDays] = usePeriodFromToday(getDefaultRange);
  const filter: LogFilter = { ...choice, ...days };
  const [pageNumber, setPageNumber] = useState(1);
  const query = {
    ...filter,
    fromDate: readDay(filter.fromDate),
    toDate: readDay(filter.toDate),
    pageNumber,
    pageSize: PAGE_SIZE,
  };
  // The query as text tells one reading from another: equal filters give the same string, though
  // the object is new on each render.
  const { data, loading, failed, reload } = useLatestRead(
    JSON.stringify(query),
    async () => (await getTaskSchedulerRunLogs(query))?.data,
  );
  useOnNewDay(reload);
  // The page before stays in sight while the next one is read.
  const [last, setLast] = useState<RunLogPage>();
  // Setting state while rendering is allowed here because the comparison stops it: on the repeated
  // render data and last are the same.
  if (data && data !== last) setLast(data);
  // The last page stands in only while loading. After a failure without data the page is
  // undefined, so that the error is shown and not old runs.
  const page = data ?? (loading ? last : undefined);
  // 41 runs make 3 pages of 20. Without runs it is still 1, so that the pager reads 1 / 1.
  const pageCount = Math.max(1, Math.ceil((page?.totalCount ?? 0) / PAGE_SIZE));

  return (
    <section className="run-logs">
      <LogFilters
        schedules={schedules}
        filter={filter}
        onChange={(change) => {
          // The change holds only some fields, so it is laid over the whole filter before the days
          // are split off.
          const { fromDate, toDate, ...others } = { ...filter, ...change };
          setChoice(others);
          // A change of status or schedule leaves the period alone.
          if ('fromDate' in change || 'toDate' in change) setDays({ fromDate, toDate });
          // The new result may have fewer pages than the number now shown.
          setPageNumber(1);
        }}
        onRefresh={() => void reload()}
      />
      {page && failed && <ReadStale text={t('records.notReadAgain')} retry={() => void reload()} />}
      {page ? (
        <RunList runs={page.items ?? []} isReading={loading} onDeleted={() => void reload()} />
      ) : failed ? (
        <ReadFailed isCard retry={() => void reload()} />
      ) : (
        <LoadingSpinner variant="inline" />
      )}
      <nav className="run-pager" aria-label={t('scheduler.tabLogs')}>
        <button
          type="button"
          className="icon-button"
          aria-label={t('common.previous', 'Previous')}
          disabled={pageNumber <= 1}
          onClick={() => setPageNumber(pageNumber - 1)}
        >
          ‹
        </button>
        <span>
          {pageNumber} / {pageCount}
        </span>
        <button
          type="button"
          className="icon-button"
          aria-label={t('common.next', 'Next')}
          disabled={pageNumber >= pageCount}
          onClick={() => setPageNumber(pageNumber + 1)}
        >
          ›
        </button>
      </nav>
    </section>
  );
}
