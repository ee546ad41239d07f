/*
 * Reads a task's recorded activity and shows it as a table of user, description and date. The rows
 * keep the order in which they were received. Heading and column titles stand there even before
 * the data does, and the state of the same read is shown below the table. The badge takes the
 * first whole character of the user's name, so one made of two code units isn't cut in half.
 */
import { useTranslation } from 'react-i18next';
import { getTaskActivity } from '@/core/api/taskService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { TabHeading } from '@/tasks/tabParts/TabHeading';
import { TabReadState } from '@/tasks/tabParts/TabReadState';
import { stampOf } from './historyStamps';
import './TaskActivityTab.css';

/** What was done with a task, as the server recorded it. */
export function TaskActivityTab({ taskId }: { taskId?: number }) {
  const { t } = useTranslation();
  // The ! relies on the reader being called only once there is a taskId. A missing reply gives
  // undefined, which shows no rows.
  const read = useLatestRead(taskId, async () => (await getTaskActivity(taskId!))?.data);
  return (
    <>
      <TabHeading text={t('activites.activityHistory')} />
      <table className="task-activity">
        <thead>
          <tr>
            <th>{t('activites.user')}</th>
            <th>{t('activites.description')}</th>
            <th>{t('activites.date')}</th>
          </tr>
        </thead>
        <tbody>
          {read.data?.map((entry) => (
            <tr key={entry.id}>
              <td>
                {entry.createdBy && (
                  <span className="task-activity-user">
                    <span className="task-activity-badge" aria-hidden>
                      {[...entry.createdBy][0]?.toUpperCase()}
                    </span>
                    {entry.createdBy}
                  </span>
                )}
              </td>
              <td>{entry.activity}</td>
              <td className="task-activity-date">{stampOf(entry.createdDate)}</td>
            </tr>
          ))}
        </tbody>
      </table>
      <TabReadState read={read} />
    </>
  );
}
