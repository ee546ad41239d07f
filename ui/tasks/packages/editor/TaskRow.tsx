/*
 * Draws one line of the task list with its estimate and a menu to edit or delete. It keeps no
 * state: edit and delete hand the task back to the parent. Whether it looks like a top task or a
 * sub-task follows from the callbacks it is given, not from the task.
 */
import { useTranslation } from 'react-i18next';
import { Plus, Timer } from 'lucide-react';
import { IconButton } from '@/core/controls/buttons/IconButton';
import { MoreMenuPopout } from '@/core/controls/menus/MoreMenuPopout';
import type { ServicePackageTask } from '@/core/types/servicePackage';
import { TaskToggle } from '../TaskToggle';

interface Props {
  task: ServicePackageTask;
  onEdit: (task: ServicePackageTask) => void;
  onDelete: (task: ServicePackageTask) => void;
  /** The three below belong to tasks that can have sub-tasks. */
  isExpanded?: boolean;
  onToggle?: () => void;
  /**
   * Left out for sub-tasks, which hides the plus button and so keeps the list at two levels.
   */
  onAdd?: () => void;
}

export function TaskRow({ task, onEdit, onDelete, isExpanded, onToggle, onAdd }: Props) {
  const { t } = useTranslation();
  // The callback decides first: an expanded top task gets is-active, a folded one no extra class,
  // and a row without onToggle gets is-sub whatever isExpanded says.
  const look = onToggle ? (isExpanded ? 'is-active' : '') : 'is-sub';
  return (
    <li className={`package-task ${look}`}>
      {onToggle && <TaskToggle title={task.title} isExpanded={isExpanded} onToggle={onToggle} />}
      <span className="package-task-title" title={task.title}>
        {task.title}
      </span>
      {onAdd && (
        <IconButton title={t('buttons.addSubTaskHint')} onClick={onAdd}>
          <Plus size={16} strokeWidth={1.5} aria-hidden />
        </IconButton>
      )}
      <span className="package-task-end" data-tour="spf-task-actions">
        <Timer size={15} strokeWidth={1.5} aria-hidden />
        <span>{task.estimatedMinutes ?? 0} M</span>
        <MoreMenuPopout
          items={[
            { label: 'Edit', onClick: () => onEdit(task) },
            { label: 'Delete', onClick: () => onDelete(task) },
          ]}
        />
      </span>
    </li>
  );
}
