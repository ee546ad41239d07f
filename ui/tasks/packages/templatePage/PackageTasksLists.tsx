/*
 * Draws a package's flat task list as collapsible panels, one for each top-level task, with its
 * direct sub-tasks inside. Nothing is stored or deleted here: the buttons hand a task up through
 * `onEdit` or `onDelete`, which are passed down unchanged as rest props. Adding a sub-task uses
 * the edit callback too, with a task that has a parent but no id yet. Each access button names the
 * service package feature and the permission it needs.
 */
import { ChevronRight, ClipboardList, List, Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessDeleteIconButton, AccessEditIconButton } from '@/core/access/accessButtons';
import { AccessInlineButton } from '@/core/access/accessElements';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { FormattedText } from '@/core/text/FormattedText';
import type { ServicePackageTask } from '@/core/types/servicePackage';
import { subTasksOf, topTasks } from '../taskTree';

interface Actions {
  /**
   * Also called to start a new sub-task, with a value that holds nothing but the parent's id, so
   * the receiver has to cope with a task that has no id or title.
   */
  onEdit: (task: ServicePackageTask) => void;
  onDelete: (task: ServicePackageTask) => void;
}

/**
 * The permission lists are made once for the module, so the buttons get the same array on every
 * render.
 */
const create = [permissions.create];
const edit = [permissions.edit];
const deletion = [permissions.delete];

const EditAndDelete = ({ task, onEdit, onDelete }: Actions & { task: ServicePackageTask }) => {
  const { t } = useTranslation();
  return (
    <>
      <AccessEditIconButton
        featureCode={features.ServicePackage}
        permission={edit}
        title={t('actionLegend.edit')}
        onClick={() => onEdit(task)}
      />
      <AccessDeleteIconButton
        featureCode={features.ServicePackage}
        permission={deletion}
        title={t('actionLegend.delete')}
        onClick={() => onDelete(task)}
      />
    </>
  );
};

/**
 * The two callbacks stay together in `actions`: the panel calls `onEdit` itself for a new sub-task
 * and spreads both on to the buttons of the task and of its sub-tasks.
 */
function TaskPanel({
  task,
  subTasks,
  ...actions
}: Actions & { task: ServicePackageTask; subTasks: ServicePackageTask[] }) {
  const { t } = useTranslation();
  // Each panel opens and closes on its own and starts closed, with its body left out of the page
  // until then. The panels are keyed by task id, so a reread keeps the open ones open while the
  // list stays mounted.
  const [isOpen, setOpen] = useState(false);
  return (
    <li className="package-panel">
      <header>
        <button
          type="button"
          className="package-panel-open"
          aria-expanded={isOpen}
          onClick={() => setOpen(!isOpen)}
        >
          <ChevronRight size={16} strokeWidth={1.5} aria-hidden />
          <ClipboardList size={16} strokeWidth={1.5} aria-hidden />
          <strong>{task.title}</strong>
        </button>
        <AccessInlineButton
          featureCode={features.ServicePackage}
          permission={create}
          className="icon-button"
          title={t('buttons.addSubTask')}
          aria-label={t('buttons.addSubTask')}
          onClick={() => actions.onEdit({ parentServicePackageTaskId: task.id })}
        >
          <Plus size={16} strokeWidth={1.5} aria-hidden />
        </AccessInlineButton>
        <EditAndDelete task={task} {...actions} />
      </header>
      {isOpen && (
        <div className="package-panel-body">
          <FormattedText html={task.description} />
          <p>
            <strong>{t('servicePackage.estimatedMinutes')}:</strong> {task.estimatedMinutes}
          </p>
          <ul>
            {subTasks.map((sub) => (
              <li key={sub.id}>
                <List size={15} strokeWidth={1.5} aria-hidden />
                <span className="package-panel-sub">{sub.title}</span>
                <span>Estimate: {sub.estimatedMinutes} Minutes</span>
                <EditAndDelete task={sub} {...actions} />
              </li>
            ))}
          </ul>
        </div>
      )}
    </li>
  );
}

/** A panel for each task, with its sub-tasks inside. */
export const PackageTasksLists = ({
  tasks,
  ...actions
}: Actions & { tasks: readonly ServicePackageTask[] }) => (
  <ul className="package-panels">
    {topTasks(tasks).map((task) => (
      <TaskPanel key={task.id} task={task} subTasks={subTasksOf(tasks, task.id)} {...actions} />
    ))}
  </ul>
);
