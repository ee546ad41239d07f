/*
 * Holds the state of the work summary and leads it from the chosen period to the screen. The
 * preset or the custom dates give two day strings, these key the read, and a successful read is
 * kept with its period. From it the scope picks the bucket that the sections draw and the bar
 * exports. While a new period loads or after it has failed, the kept summary remains, so what is
 * exported always carries its own dates and not the ones just chosen.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { getDailySummary } from '../../dashboardService';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { ReadStale } from '@/core/controls/display/ReadStale';
import { formatToDateString } from '@/core/format/dates';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useStartOfToday } from '@/core/sheet/cells/useStartOfToday';
import type { DailySummary } from '@/core/types/dailySummary';
import { TaskSideModal } from '@/tasks/door';
import { fmtDate } from '../../shared/formats';
import { getPresetDates, type Preset } from './period';
import { SummaryBar } from './SummaryBar';
import { SummarySection } from './SummarySection';
import { bucketOf, widestScope, type SummaryScope } from './summaryParts';
import './WorkSummaryTab.css';

interface ReadSummary {
  summary: DailySummary;
  fromDate: string;
  toDate: string;
}

/** What was finished, begun and handed in for review in a period. */
export function WorkSummaryTab() {
  const { t } = useTranslation();
  const [preset, setPreset] = useState<Preset>('today');
  // Both ends start as the current day; the function form works it out once, not at every draw.
  const [custom, setCustom] = useState(() => {
    const day = formatToDateString(new Date());
    return { from: day, to: day };
  });
  // Each new result sets this again, so a choice made by hand lasts until then.
  const [scope, setScope] = useState<SummaryScope>('my');
  const [completedOnly, setCompletedOnly] = useState(false);
  // Undefined means that the task's window is closed.
  const [selectedTaskId, setSelectedTaskId] = useState<number>();
  /** Stays until the next successful read, with its own period: another one's name must not stand over it. */
  const [last, setLast] = useState<ReadSummary>();

  const today = useStartOfToday();
  // Custom dates are strings and those of a preset are Date objects; both become day strings
  // below. For "thisweek" on a Sunday, (0 + 6) % 7 = 6 days are taken off, which gives the Monday
  // before.
  const dates = preset === 'custom' ? custom : getPresetDates(preset, today);
  const fromDate = formatToDateString(dates.from);
  const toDate = formatToDateString(dates.to);
  // Either date changes the key. The result carries the dates it was asked for, because the chosen
  // ones may be others by the time it is used.
  const read = useLatestRead(`${fromDate} ${toDate}`, async (): Promise<ReadSummary | undefined> => {
    // An answer without data gives undefined, and the summary kept so far stays.
    const summary = (await getDailySummary(fromDate, toDate))?.data;
    return summary && { summary, fromDate, toDate };
  });
  // While drawing: the former period's thousands of rows must not be drawn once more.
  if (read.data && read.data !== last) {
    // Makes the condition false for the draw that follows; without that, React would go on drawing
    // until it gave up with an error.
    setLast(read.data);
    // Starts with the widest scope that has a list: all, else team, else my. The former scope
    // might have none in this summary.
    setScope(widestScope(read.data.summary));
  }

  // Undefined before the first result, null if the summary has no list for the scope. In both
  // cases no section is drawn and nothing can be exported.
  const bucket = last && bucketOf(last.summary, scope);
  // The period of the kept summary, for the notice that a newer read has failed. The Set turns two
  // equal days into one, so a single day isn't written as a range.
  const lastPeriod = last && [...new Set([last.fromDate, last.toDate])].map(fmtDate).join(' – ');

  // A running read replaces the sections by a loading line, while the bar keeps the former summary
  // and its scopes.
  return (
    <div className="work-summary">
      <header>
        <h1>{t('dashBoardv2.workSummary')}</h1>
        <p>{t('workSummary.title')}</p>
      </header>
      <SummaryBar
        preset={preset}
        onPreset={setPreset}
        custom={custom}
        onCustom={setCustom}
        summary={last?.summary}
        scope={scope}
        onScope={setScope}
        completedOnly={completedOnly}
        onCompletedOnly={setCompletedOnly}
        read={read}
        shown={bucket ? { bucket, fromDate: last.fromDate, toDate: last.toDate, scope } : undefined}
      />
      {read.failed &&
        (last ? (
          <ReadStale text={t('records.summaryNotLoaded')} shown={lastPeriod} retry={read.reload} />
        ) : (
          <ReadFailed text={t('records.summaryNotLoaded')} retry={read.reload} />
        ))}
      {read.loading ? (
        <p className="summary-loading" role="status" aria-busy="true">
          {t('gstPortal.loading')}
        </p>
      ) : (
        bucket && (
          <>
            <SummarySection list="completedTasks" bucket={bucket} onTaskClick={setSelectedTaskId} />
            {!completedOnly && (
              <>
                <SummarySection list="startedTasks" bucket={bucket} onTaskClick={setSelectedTaskId} />
                <SummarySection list="pendingReviewTasks" bucket={bucket} onTaskClick={setSelectedTaskId} />
              </>
            )}
          </>
        )
      )}
      <TaskSideModal
        isOpen={selectedTaskId !== undefined}
        taskId={selectedTaskId}
        onClose={() => setSelectedTaskId(undefined)}
      />
    </div>
  );
}
