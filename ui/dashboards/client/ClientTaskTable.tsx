import { useTranslation } from 'react-i18next';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { localDateFormatFromDateString } from '@/core/format/dates';
import { StatusColourPill } from '@/core/controls/display/StatusPills';
import type { ClientTaskRow } from './clientTasks';
import './ClientTaskTable.css';

interface Props {
  tasks: readonly ClientTaskRow[];
  onTaskClick?: (taskId: number) => void;
}

const day = (text: string | null | undefined) => localDateFormatFromDateString(text) || '—';

export function ClientTaskTable({ tasks, onTaskClick }: Props) {
  const { t } = useTranslation();
  if (tasks.length === 0) return <p className="client-empty">{t('common.noTasksCreatedYet')}</p>;
  return (
    <div className="client-table-scroll">
      <table className="dash-table client-task-table">
        <thead>
          <tr>
            <th scope="col">{t('columnDefs.name')}</th>
            <th scope="col">{t('columnDefs.assignee')}</th>
            <th scope="col">{t('tasks.startDate')}</th>
            <th scope="col">{t('columnDefs.dueDate')}</th>
            <th scope="col">{t('tasks.completedDate')}</th>
            <th scope="col">{t('columnDefs.status')}</th>
          </tr>
        </thead>
        <tbody>
          {tasks.map((task) => (
            <tr key={task.id} className={onTaskClick && 'selectable'} onClick={() => onTaskClick?.(task.id)}>
              <td>
                {onTaskClick ? (
                  // The row takes the click; the button brings the keyboard to it.
                  <button type="button">{task.title}</button>
                ) : (
                  task.title
                )}
              </td>
              <td>
                <span aria-hidden>
                  <UserHeadShot name={task.firstAssignee} className="head-shot-22" />
                </span>
                {task.assigneeName || '—'}
              </td>
              <td>{day(task.startDate)}</td>
              <td className={`due-${task.dueState}`} title={task.dueState}>
                {day(task.targetDate)}
              </td>
              <td>{day(task.completedDate)}</td>
              <td>
                <StatusColourPill label={task.statusName || '--'} color={task.statusColor || undefined} />
              </td>
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  );
}
