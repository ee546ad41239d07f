/*
 * Draws one planned task as a table row with editable title, assignee, reviewer and estimate, and
 * a menu to delete it. The row keeps no state: each field reports just the values that changed,
 * and the owner merges them into the task with the same key. Which optional callbacks are given
 * decides whether it looks like a top task or a sub-task and whether it can get sub-tasks.
 */
import { Plus, Timer } from 'lucide-react';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { IconButton } from '@/core/controls/buttons/IconButton';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { MoreMenuPopout } from '@/core/controls/menus/MoreMenuPopout';
import { asUserOptions } from '@/core/controls/selects/asOptions';
import { SelectBase } from '@/core/controls/selects/SelectBase';
import type { CompanyUser } from '@/core/types/companyUser';
import { EstimateInput } from './EstimateInput';
import { roleOf, type PlannedTask } from './onboardingRecord';
import { TaskToggle } from '../TaskToggle';

interface Props {
  task: PlannedTask;
  users: CompanyUser[];
  onChange: (change: Partial<PlannedTask>) => void;
  onDelete: () => void;
  /**
   * Has a meaning only together with onToggle; sub-rows are given neither.
   */
  isExpanded?: boolean;
  /** Only tasks that are no sub-tasks have it. */
  onToggle?: () => void;
  /** Only tasks of the package can get sub-tasks. */
  onAdd?: () => void;
}

/**
 * Drawn again only for another task object, user list or expanded state. This works because
 * withTask keeps the objects of untouched tasks. Callbacks are left out of the comparison, so a
 * row may go on using old ones: they must not rely on any other value from the drawing that made
 * them.
 */
function Row({ task, users, onChange, onDelete, isExpanded, onToggle, onAdd }: Props) {
  const { t } = useTranslation();
  const options = asUserOptions(users);
  // The cell for one role. Choosing sends id and name together through roleOf, and a choice that
  // matches no user clears both. The reviewer's picture is drawn even with nobody chosen, the
  // assignee's only for an id above 0, so not for "All Users" with the id 0.
  const person = (role: 'assignee' | 'reviewer', label: string) => {
    const id = role === 'assignee' ? task.assigneeId : task.reviewerId;
    const name = role === 'assignee' ? task.assigneeName : task.reviewerName;
    return (
      <span className="onboard-person" role="cell">
        {(role === 'reviewer' || Number(id) > 0) && <UserHeadShot name={name} />}
        <SelectBase
          options={options}
          value={options.find(({ value }) => value === id)}
          ariaLabel={`${label}: ${task.title}`}
          onChange={(option) =>
            onChange(
              roleOf(
                role,
                users.find((user) => user.id === option?.value),
              ),
            )
          }
        />
      </span>
    );
  };
  // An expanded top task gets is-active, a closed one no extra class, and a row without onToggle
  // gets is-sub.
  const look = onToggle ? (isExpanded ? 'is-active' : '') : 'is-sub';
  return (
    <div className={`onboard-line onboard-row ${look}`} role="row">
      <span className="onboard-name" role="cell">
        {onToggle && <TaskToggle title={task.title} isExpanded={isExpanded} onToggle={onToggle} />}
        <InputV2
          value={task.title ?? ''}
          aria-label={t('servicePackage.taskTitle')}
          onChange={({ target }) => onChange({ title: target.value })}
        />
        {onAdd && (
          <IconButton title={t('buttons.addSubTaskHint')} onClick={onAdd}>
            <Plus size={16} strokeWidth={1.5} aria-hidden />
          </IconButton>
        )}
      </span>
      {person('assignee', t('columnDefs.assignee'))}
      {person('reviewer', 'Reviewer')}
      <span className="onboard-end" role="cell">
        <Timer size={15} strokeWidth={1.5} aria-hidden />
        <EstimateInput
          minutes={task.estimatedMinutes}
          ariaLabel={`${t('taskForm.estimate')}: ${task.title}`}
          onChange={(estimatedMinutes) => onChange({ estimatedMinutes })}
        />
        <MoreMenuPopout items={[{ label: 'Delete', onClick: onDelete }]} />
      </span>
    </div>
  );
}

/** Typing in one row doesn't draw the others: its steps are the same ones at every drawing. */
export const TaskRow = memo(
  Row,
  (old, next) => old.task === next.task && old.users === next.users && old.isExpanded === next.isExpanded,
);
