/*
 * Reads the signed-in user's booked time for today, yesterday or this week and lists it in a
 * table. The chosen period and the current day form the key of the read, and the result carries
 * the period it was read for. The last good result is held apart, so that after a failed read the
 * older entries can still be shown with the right name. Pressing a task id opens that task in the
 * side modal.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { getTimeSheetReport } from '@/core/api/reportService';
import { formatStoredDay } from '@/core/format/dates';
import { formatMinutesToTime } from '@/core/format/durations';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useToday } from '@/core/hooks/useToday';
import { getUserCompanyId, getUserId } from '@/core/session/loginStore';
import { useOnTimeLogged } from '@/core/timer/useOnTimeLogged';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { PlainTable } from '@/core/controls/display/PlainTable';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { ReadStale } from '@/core/controls/display/ReadStale';
import { TaskSideModal } from '@/tasks/detail/TaskSideModal';
import { periodRange, type TimesheetPeriod } from './timesheetPeriods';
import './MyTimesheet.css';

/**
 * `as const` keeps the keys literal, so a pressed button can pass its key straight to `setPeriod`.
 */
const periods = [
  { key: 'TODAY', textKey: 'common.today' },
  { key: 'YESTERDAY', textKey: 'common.yesterday' },
  { key: 'WEEK', textKey: 'common.thisWeek' },
] as const;

/**
 * Returns the period along with its entries, because by the time they are shown another period may
 * be selected.
 */
async function readEntries(period: TimesheetPeriod) {
  const [from, to] = periodRange(period);
  const entries = (await getTimeSheetReport(getUserCompanyId(), 0, getUserId(), from, to))?.data;
  // An empty list is truthy and comes back as a result with no entries; only a reply without data
  // gives undefined.
  return entries && { period, entries };
}

/** What the signed-in user has booked lately. */
export function MyTimesheet() {
  const { t } = useTranslation();
  const [period, setPeriod] = useState<TimesheetPeriod>('TODAY');
  // Undefined means the side modal is closed.
  const [openTaskId, setOpenTaskId] = useState<number>();
  // The day belongs in the key because the range depends on it: TODAY covers other entries once
  // midnight has passed.
  const { data, loading, failed, reload } = useLatestRead(`${period} ${useToday()}`, () =>
    readEntries(period),
  );
  // Time logged elsewhere in the app may belong to the period on screen, so the list is read
  // again.
  useOnTimeLogged(() => void reload());
  // When a period can't be read, the table keeps what it showed, under its own name.
  const [lastRead, setLastRead] = useState(data);
  // Setting state while rendering is allowed in React for this purpose, but only behind the
  // comparison: without it each render would cause another one.
  if (data && data !== lastRead) setLastRead(data);
  // The fallback to an empty object keeps the destructuring valid before anything has been read.
  const { entries } = (failed ? lastRead : data) ?? {};
  // Looked up by the period of the last good read, not by the pressed button. If TODAY was read
  // and WEEK then fails, the WEEK button is active while the stale notice names today. With no
  // earlier read nothing is found, and the plain failure notice appears instead.
  const shown = periods.find(({ key }) => key === lastRead?.period);

  return (
    <div className="card my-timesheet">
      <div className="my-timesheet-top">
        <h2>{t('tasks.myTimesheet')}</h2>
        <div className="my-timesheet-periods" role="group" aria-label={t('tasks.myTimesheet')}>
          {periods.map(({ key, textKey }) => (
            <button
              key={key}
              type="button"
              className={key === period ? 'active' : ''}
              aria-pressed={key === period}
              onClick={() => setPeriod(key)}
            >
              {t(textKey)}
            </button>
          ))}
        </div>
      </div>
      {loading && <LoadingSpinner variant="inline" />}
      {failed &&
        (shown && entries?.length ? (
          <ReadStale shown={t(shown.textKey)} retry={reload} />
        ) : (
          <ReadFailed retry={() => void reload()} />
        ))}
      {!loading && !failed && entries?.length === 0 && <p className="empty-state">{t('myTimeSheet.desc')}</p>}
      {!loading && entries && entries.length > 0 && (
        <PlainTable
          headers={[
            t('myTimeSheet.taskID'),
            t('myTimeSheet.date'),
            t('myTimeSheet.taskTitle'),
            t('myTimeSheet.clientName'),
            t('myTimeSheet.time'),
            t('myTimeSheet.description'),
          ]}
        >
          {entries.map((entry, place) => (
            <tr key={place}>
              <td className="is-short">
                <button
                  type="button"
                  className="link-button"
                  onClick={() => setOpenTaskId(entry.taskId ?? undefined)}
                >
                  {entry.taskId}
                </button>
              </td>
              <td className="is-short">{formatStoredDay(entry.timeSheetDate)}</td>
              <td>{entry.taskTitle}</td>
              <td>{entry.clientName}</td>
              <td className="is-short">{formatMinutesToTime(entry.timeSpent)}</td>
              <td>{entry.description || '-'}</td>
            </tr>
          ))}
        </PlainTable>
      )}
      <TaskSideModal
        isOpen={openTaskId !== undefined}
        taskId={openTaskId}
        title={t('common.task')}
        onClose={() => setOpenTaskId(undefined)}
      />
    </div>
  );
}
