/*
 * Counts the tasks by status and offers a pill for each listed status that occurs, after one that
 * stands for all. The component holds no state: the pressed pills come from `chosen`, and clicks
 * only call back to the owner of that set.
 */
import { useTranslation } from 'react-i18next';
import { pillColour } from '@/core/controls/display/Pill';
import type { MyActiveTask } from '@/core/types/myActiveTask';
import type { TaskStatus } from '@/core/types/taskStatus';
import './StatusCountPills.css';

interface Props {
  /** The whole list, also what the pills hide. */
  tasks: readonly MyActiveTask[];
  statusList: readonly TaskStatus[];
  /**
   * Ids of the pressed statuses; an empty set means no narrowing, and the first pill is then the
   * pressed one.
   */
  chosen: ReadonlySet<number>;
  onToggle: (statusId: number) => void;
  onClear: () => void;
}

/** How many tasks stand in each status; the pressed pills narrow the list to theirs. */
export function StatusCountPills({ tasks, statusList, chosen, onToggle, onClear }: Props) {
  const { t } = useTranslation();
  const counts = new Map<number, number>();
  for (const { status } of tasks) counts.set(status, (counts.get(status) ?? 0) + 1);
  // Tasks with statuses 3, 1 and 3 give the pills 1 (1) and 3 (2). A task whose status isn't in
  // the list counts only in the total. The filter makes a new array, so sorting leaves the
  // caller's list as it was.
  const shown = statusList.filter(({ id }) => id && counts.has(id)).sort((a, b) => a.id - b.id);
  return (
    <div className="status-count-pills">
      <button
        type="button"
        className="pill"
        title={t('records.showAllTasks')}
        aria-pressed={chosen.size === 0}
        onClick={onClear}
      >
        All ({tasks.length})
      </button>
      {shown.map(({ id, name, colorCode }) => (
        <button
          key={id}
          type="button"
          title={t('buttons.filterByStatus', { name })}
          aria-pressed={chosen.has(id)}
          className="pill"
          style={pillColour(colorCode)}
          onClick={() => onToggle(id)}
        >
          {name} ({counts.get(id)}){chosen.has(id) && <span className="status-count-mark">✓</span>}
        </button>
      ))}
    </div>
  );
}
