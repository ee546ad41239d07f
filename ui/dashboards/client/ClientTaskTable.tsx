/*
 * Shows tasks in a table that draws only the rows around the visible part. useItemsInSight turns
 * the scroll position into the slice to draw and the heights left out above and below it, and
 * blank rows of those heights keep the scrollbar as long as if all were there. The rows arrive
 * prepared, with due state and status name worked out beforehand. A click hands just the id of the
 * task to the parent.
 */
import { useTranslation } from 'react-i18next';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { localDateFormatFromDateString } from '@/core/format/dates';
import { useItemsInSight } from '@/core/hooks/useItemsInSight';
import { StatusColourPill } from '@/core/controls/display/StatusPills';
import { getInitials } from './clientAvatar';
import type { ClientTaskRow } from './clientTasks';
import './ClientTaskTable.css';

interface Props {
  tasks: readonly ClientTaskRow[];
  onTaskClick?: (taskId: number) => void;
}

/**
 * Height in pixels that each row is reckoned with; the rendered rows must match it, since 100 rows
 * left out above become a gap of 4100 pixels.
 */
const ROW = 41;
/** The same in the styles. */
const TALLEST = 900;
/** From here on the columns have set widths: as rows come and go, they would change them. */
const LONG = 50;

/**
 * Shows a dash whenever the formatter gives back nothing, so that a cell is not left blank.
 */
const day = (text: string | null | undefined) => localDateFormatFromDateString(text) || '—';

export function ClientTaskTable({ tasks, onTaskClick }: Props) {
  const { t } = useTranslation();
  const { visible, above, below, onScroll } = useItemsInSight(tasks, ROW, { tallest: TALLEST });
  // Stands for the rows left out on one side. A height of 0 draws no row at all, and the cell
  // spans the six columns of the head, so a column added there must be counted here too.
  const gap = (height: number) =>
    height > 0 && (
      <tr aria-hidden style={{ height }}>
        <td colSpan={6} />
      </tr>
    );
  // Has to come after the hooks: React needs them called in the same order on each render, also
  // when the list turns from empty to filled.
  if (tasks.length === 0) return <p className="client-empty">{t('common.noTasksCreatedYet')}</p>;
  return (
    <div className="client-table-scroll client-task-scroll" onScroll={onScroll}>
      <table className={`dash-table client-task-table ${tasks.length > LONG ? 'is-long' : ''}`}>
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
          {gap(above)}
          {visible.map((task) => (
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
                  <UserHeadShot name={task.firstAssignee} initialsOf={getInitials} className="head-shot-22" />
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
          {gap(below)}
        </tbody>
      </table>
    </div>
  );
}
