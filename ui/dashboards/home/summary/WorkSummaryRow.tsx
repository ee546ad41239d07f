/*
 * Draws one task as a table row in the order of the column heads; a click on its title hands the
 * task's id to the caller.
 */
import type { DailySummaryTask } from '@/core/types/dailySummary';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { fmtMinutes } from '../../shared/formats';

interface Props {
  task: DailySummaryTask;
  dateValue: string;
  onTaskClick: (taskId: number) => void;
}

export function WorkSummaryRow({ task, dateValue, onTaskClick }: Props) {
  // A missing list counts as empty, and blank names go before the first is taken for the head
  // shot: ['', 'Meera'] shows Meera.
  const names = (task.assigneeNames ?? []).filter(Boolean);
  // Empty when nobody is left, and the cell then shows a dash.
  const people = names.join(', ');
  // Null and empty texts both become a dash. The target date is cut, not converted, so no time
  // zone can move its day.
  return (
    <tr className="summary-row">
      <td>
        <span className="summary-dot" aria-hidden />
        <button type="button" title={task.title} onClick={() => onTaskClick(task.id)}>
          {task.title}
        </button>
      </td>
      <td title={task.clientName ?? undefined}>{task.clientName || '—'}</td>
      <td title={task.projectName ?? undefined}>{task.projectName || '—'}</td>
      <td title={people}>
        {people ? (
          <>
            <span aria-hidden>
              <UserHeadShot name={names[0]} />
            </span>
            {people}
          </>
        ) : (
          '—'
        )}
      </td>
      <td>{fmtMinutes(task.completedMinutes)}</td>
      <td>{dateValue}</td>
      <td>{task.targetDate?.slice(0, 10) || '—'}</td>
    </tr>
  );
}
