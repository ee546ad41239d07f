/*
 * Lists finished tasks for a number of days or for a picked date range. Days and range are
 * separate state, and the range wins while it is set. Together they form the key of the read, so a
 * new choice asks for other tasks. The body then shows the loading text, the failure with a retry,
 * an empty text or the table, tested in that order.
 */
import { useRef, useState } from 'react';
import { CalendarDays } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { Link } from 'react-router';
import { getCompletedTasks } from '@/core/api/taskService';
import { PlainTable } from '@/core/controls/display/PlainTable';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { DatePeriodSelector } from '@/core/controls/fields/DatePeriodSelector';
import { formatMinutesToHHMM } from '@/core/format/durations';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOnNewDay } from '@/core/hooks/useOnNewDay';
import { appRoutes } from '@/core/tables/appRoutes';
import type { DateRange } from '@/core/types/dateRange';
import { pillStyle } from '../shared/tokens';

/**
 * The value is both the argument of the request and the mark of the chosen button.
 */
const days = [
  { value: 0, label: 'common.today' },
  { value: 1, label: 'common.yesterday' },
  { value: 7, label: 'common.last7Days' },
] as const;

/** What was finished lately. */
export function CompletedTaskList() {
  const { t } = useTranslation();
  const [chosenDays, setChosenDays] = useState(0);
  const [range, setRange] = useState<DateRange>();
  const [isPicking, setPicking] = useState(false);
  // Shown in the picker while no range is set. The ref keeps the same array from render to render,
  // so the picker isn't handed new dates each time.
  const today = useRef<DateRange>([new Date(), new Date()]);
  // Without a range both are undefined, and the read goes by days. toISOString writes the moments
  // in UTC.
  const [from, to] = range?.map((date) => date.toISOString()) ?? [];
  // A range makes a text key and the days a number, so the two can't be mistaken for each other.
  // With a range the days are sent as undefined.
  const read = useLatestRead(
    from ? `${from} ${to}` : chosenDays,
    async () => (await getCompletedTasks(range ? undefined : chosenDays, from, to))?.data,
  );
  // The key for today stays 0 after midnight, so without this the list would remain that of the
  // day before.
  useOnNewDay(read.reload);
  const tasks = read.data ?? [];

  return (
    <section className="card earlier-card completed-tasks">
      <header className="dash-card-head">
        <h2>{t('tasks.completedTasks')}</h2>
        {days.map(({ value, label }) => (
          <button
            key={value}
            type="button"
            className={pillStyle(!range && value === chosenDays)}
            onClick={() => {
              // A day button must also drop the range, which would otherwise go on winning over
              // the days.
              setChosenDays(value);
              setRange(undefined);
              setPicking(false);
            }}
          >
            {t(label)}
          </button>
        ))}
        <button
          type="button"
          className={pillStyle(Boolean(range))}
          title="Pick date range"
          aria-label="Pick date range"
          aria-expanded={isPicking}
          onClick={() => setPicking(!isPicking)}
        >
          <CalendarDays size={15} aria-hidden />
        </button>
        {isPicking && (
          <div className="completed-range">
            <DatePeriodSelector
              dateRange={range ?? today.current}
              onDateChange={(chosen) => {
                // A cleared picker may give null, which becomes undefined, the mark of no range.
                setRange(chosen ?? undefined);
                // Clearing a range thus leads back to today, not to the days chosen before it.
                setChosenDays(0);
                // Closes only after a real choice; after clearing, the picker stays open for
                // another one.
                if (chosen) setPicking(false);
              }}
            />
          </div>
        )}
      </header>
      {read.loading ? (
        <p className="earlier-empty">Loading...</p>
      ) : read.failed ? (
        <ReadFailed text="The completed tasks could not be loaded." retry={read.reload} />
      ) : tasks.length === 0 ? (
        <p className="earlier-empty">
          {range
            ? t('tasks.noCompletedTasksInRange', 'No completed tasks found for the selected date range.')
            : t('tasks.noCompletedTasksFound')}
        </p>
      ) : (
        <PlainTable
          headers={[
            t('columnDefs.title'),
            t('columnDefs.client'),
            t('columnDefs.assignee'),
            t('columnDefs.completedTime'),
          ]}
        >
          {tasks.map((task) => (
            <tr key={task.id}>
              <td>
                <Link to={`${appRoutes.TaskPage}/${task.id}`}>{task.title}</Link>
              </td>
              <td>{task.clientName || '-'}</td>
              <td>{task.taskAssignees?.map(({ assigneeName }) => assigneeName).join(', ') || '-'}</td>
              <td className="is-short">{formatMinutesToHHMM(task.completedMinutes)}</td>
            </tr>
          ))}
        </PlainTable>
      )}
    </section>
  );
}
