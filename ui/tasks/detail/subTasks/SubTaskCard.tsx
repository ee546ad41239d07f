/*
 * Draws one sub-task as a list item whose id and title both link to the sub-task's own page. It
 * keeps no state: the list looks up the status and decides whether deletion is offered, and the
 * card leaves out what it is not given.
 */
import { Link } from 'react-router';
import { asset } from '@/core/files/asset';
import { localDateFormat } from '@/core/format/dates';
import { appRoutes } from '@/core/tables/appRoutes';
import type { ChildTask } from '@/core/types/task';
import type { TaskStatus } from '@/core/types/taskStatus';
import { MoreMenuPopout } from '@/core/controls/menus/MoreMenuPopout';

interface Props {
  task: ChildTask;
  /**
   * Undefined when the task's status is not among the known ones; the dot is then drawn without a
   * colour of its own and without a name.
   */
  status: TaskStatus | undefined;
  /** Missing for who may not. */
  onDelete?: () => void;
}

export function SubTaskCard({ task: { id, title, targetDate }, status, onDelete }: Props) {
  // Shared by both links, so that they cannot lead to different pages.
  const address = `${appRoutes.TaskPage}/${id}`;
  return (
    <li className="sub-task-card">
      <div className="sub-task-card-head">
        <Link className="sub-task-card-id" to={address}>
          {id}
        </Link>
        {onDelete && <MoreMenuPopout items={[{ label: 'Delete', onClick: onDelete }]} />}
      </div>
      <Link className="sub-task-card-title" to={address}>
        {title}
      </Link>
      <div className="sub-task-card-foot">
        <span className="sub-task-status" style={{ color: status?.colorCode }}>
          <span className="sub-task-status-dot" />
          {status?.name}
        </span>
        {targetDate && (
          <span className="sub-task-date">
            <img src={asset('media/svg/calendar.svg')} alt="" width={14} height={14} />
            {localDateFormat(targetDate)}
          </span>
        )}
      </div>
    </li>
  );
}
