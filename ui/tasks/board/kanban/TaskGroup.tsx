import { ChevronDown, ChevronRight } from 'lucide-react';
import { memo, useMemo, useRef, useState } from 'react';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { CardActions } from './cardActions';
import { CollapsedSummary } from './CollapsedSummary';
import { groupByStatus, NO_VALUE } from '@/tasks/board/groups/groupTasks';
import { StatusColumns } from './StatusColumns';
import { TaskGroupColumnListView } from './TaskGroupColumnListView';
import { useIsNear } from '@/core/hooks/useIsNear';
import './TaskGroup.css';

interface Props extends CardActions {
  /** The group's key. */
  title: string;
  groupedTask: readonly TaskListEntry[];
  /** How it starts. */
  collapseAll?: boolean;
  isListView?: boolean;
  isDrawnAtFirst?: boolean;
}

/** One group of the board; its body exists only while it is open and near the window. */
export const TaskGroup = memo(function TaskGroup({
  title,
  groupedTask,
  collapseAll = false,
  isListView = false,
  isDrawnAtFirst = true,
  ...actions
}: Props) {
  const [isExpanded, setExpanded] = useState(!collapseAll);
  const groupedData = useMemo(() => groupByStatus(groupedTask), [groupedTask]);
  const section = useRef<HTMLElement>(null);
  const { isNear, height = 420 } = useIsNear(section, isDrawnAtFirst);

  const toggle = () => setExpanded((open) => !open);
  const name = title === NO_VALUE ? 'All' : title;
  const verb = isExpanded ? 'Collapse' : 'Expand';
  const Chevron = isExpanded ? ChevronDown : ChevronRight;
  return (
    <section
      ref={section}
      className="task-group"
      aria-label={name}
      style={isExpanded && !isNear ? { minHeight: height } : undefined}
    >
      <header className="task-group-header">
        <button
          type="button"
          className="icon-button"
          title={verb}
          aria-label={`${verb} the group ${name}`}
          aria-expanded={isExpanded}
          onClick={toggle}
        >
          <Chevron size={16} aria-hidden />
        </button>
        <h3 onClick={toggle}>{name}</h3>
        {!isExpanded && <CollapsedSummary groupedData={groupedData} />}
      </header>
      {isExpanded && isNear && isListView && <TaskGroupColumnListView tasks={groupedTask} {...actions} />}
      {isExpanded && isNear && !isListView && <StatusColumns groupedData={groupedData} {...actions} />}
    </section>
  );
});
