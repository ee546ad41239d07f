/*
 * Shows what a user still holds as two sections, tasks and schedules, each with its count in the
 * heading. A section with rows gets a table, and an empty one gets a line of text instead. It
 * reads nothing itself: all it shows comes from the status handed in, and missing titles or dates
 * appear as a dash.
 */
import { useTranslation } from 'react-i18next';
import { localDateFormat } from '@/core/format/dates';
import type { TaskAssignmentStatus } from '@/core/types/taskAssignmentStatus';
import { PlainTable } from '@/core/controls/display/PlainTable';

/**
 * With `||` an empty text from the formatter turns into the dash too, which `??` would let through
 * as a blank cell.
 */
const dayOrDash = (date: string | null | undefined) => localDateFormat(date) || '—';

/** The open tasks and schedules of a user. */
export function HeldWork({ status: { tasks = [], schedules = [] } }: { status: TaskAssignmentStatus }) {
  // The defaults above stand in for a list that is left out, not for null. A status with one task
  // and no `schedules` shows a table of one row, then a count of 0 with its text.
  const { t } = useTranslation();
  return (
    <>
      <section>
        <h3>
          {t('tasks.tasks')} ({tasks.length})
        </h3>
        {tasks.length > 0 ? (
          <PlainTable headers={[t('tasks.title'), t('tasks.status'), t('tasks.targetDate')]}>
            {tasks.map(({ id, title, statusName, targetDate }) => (
              <tr key={id}>
                <td>{title || '—'}</td>
                <td>{statusName}</td>
                <td className="is-short">{dayOrDash(targetDate)}</td>
              </tr>
            ))}
          </PlainTable>
        ) : (
          <p className="held-work-none">{t('tasks.noTasks')}</p>
        )}
      </section>
      <section>
        <h3>
          {t('tasks.schedules')} ({schedules.length})
        </h3>
        {schedules.length > 0 ? (
          <PlainTable
            headers={[
              t('tasks.title'),
              t('tasks.period', 'Period'),
              t('tasks.startDate'),
              t('tasks.endDate'),
            ]}
          >
            {schedules.map(({ id, taskTitle, period, startDate, endDate }) => (
              <tr key={id}>
                <td>{taskTitle || '—'}</td>
                <td className="is-short">{period}</td>
                <td className="is-short">{dayOrDash(startDate)}</td>
                <td className="is-short">{dayOrDash(endDate)}</td>
              </tr>
            ))}
          </PlainTable>
        ) : (
          <p className="held-work-none">{t('tasks.noSchedules')}</p>
        )}
      </section>
    </>
  );
}
