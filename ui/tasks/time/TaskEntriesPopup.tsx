/*
 * Reads the stored time entries of one task when the popup is shown and lists them with
 * description, time spent and day. The popup only displays: it changes no entry, and closing is
 * left to the caller.
 */
import { useTranslation } from 'react-i18next';
import { getTimesheet } from '@/core/api/timesheetService';
import { formatStoredDay } from '@/core/format/dates';
import { formatMinutesToHHMM } from '@/core/format/durations';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ModalPopup } from '@/core/controls/dialogs/ModalPopup';
import { PlainTable } from '@/core/controls/display/PlainTable';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import './TaskEntriesPopup.css';

/** The time that is already stored for a task. */
export function TaskEntriesPopup({ taskId, onClose }: { taskId: number; onClose: () => void }) {
  const { t } = useTranslation();
  // The task id is the key of the read, so the entries held belong to that task. A reply without a
  // body gives undefined, and then no table is drawn.
  const { data, loading, failed, reload } = useLatestRead(
    taskId,
    async () => (await getTimesheet(taskId))?.data,
  );
  // Spinner, failure and table hang on separate conditions, so entries that are still held can
  // stand beside either of the other two. An empty list still draws the table, with its headings
  // alone.
  return (
    <ModalPopup onClose={onClose}>
      <div className="task-entries">
        <h3>{t('records.existingTimesheets')}</h3>
        {loading && <LoadingSpinner variant="inline" />}
        {failed && <ReadFailed retry={() => void reload()} />}
        {data && (
          <PlainTable
            headers={[t('columnDefs.description'), t('workSummary.timeSpent'), t('columnDefs.startDate')]}
          >
            {data.map(({ id, description, timeSpent, startDateTime }) => (
              <tr key={id}>
                <td>{description}</td>
                <td className="is-short">{formatMinutesToHHMM(timeSpent)}</td>
                <td className="is-short">{formatStoredDay(startDateTime)}</td>
              </tr>
            ))}
          </PlainTable>
        )}
      </div>
    </ModalPopup>
  );
}
