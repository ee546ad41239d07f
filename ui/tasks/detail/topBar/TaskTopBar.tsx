/*
 * Draws the head of the task detail: the heading with the glance under it, a text that tells
 * whether the task is saved, and the buttons. It keeps no task state; what is shown follows from
 * the props, and clicks go to the callbacks given by the caller. Leaving out a callback or an id
 * removes its button, while the access button is told the feature and the right that each action
 * needs.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useNavigate } from 'react-router';
import Copy from 'lucide-react/icons/copy';
import Plus from 'lucide-react/icons/plus';
import SquareArrowOutUpRight from 'lucide-react/icons/square-arrow-out-up-right';
import { AccessInlineButton } from '@/core/access/accessElements';
import { appRoutes } from '@/core/tables/appRoutes';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { Task } from '@/core/types/task';
import { useWhenChosen } from '@/core/controls/selects/earlyChoices';
import { rightsToSave } from '@/tasks/lookups/useIsTaskReadOnly';
import './TaskTopBar.css';

/**
 * Used for cloning and for adding a subtask, as both make a new task. Being outside the component,
 * the array stays the same object on each render.
 */
const create = [permissions.create];
const view = [permissions.view];

/**
 * The optional callbacks double as switches: a button is drawn when its callback is given.
 */
interface Props {
  title?: string;
  /** Not given while there is nothing to save. */
  onSaveClick?: () => void;
  /**
   * Called with no arguments, so the click event doesn't reach it.
   */
  cloneTask: () => void;
  addSubTask: () => void;
  /**
   * Without an id there is no page to open, and that button is left out.
   */
  task: Pick<Task, 'id'>;
  /**
   * Decides about the clone and subtask buttons alone; saving and opening as a page don't depend
   * on it.
   */
  isEditMode: boolean;
  /** How the task stands, under its heading. */
  glance?: ReactNode;
  /**
   * Wins over `isJustSaved`: when both are true, as after typing on in a task just stored, the
   * text says unsaved.
   */
  isUnsaved?: boolean;
  /** Given while something is typed that isn't stored. */
  onDiscard?: () => void;
  isJustSaved?: boolean;
}

/** The task's heading and what can be done with it. */
export function TaskTopBar({
  title,
  onSaveClick,
  cloneTask,
  addSubTask,
  task,
  isEditMode,
  glance,
  isUnsaved,
  onDiscard,
  isJustSaved,
}: Props) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // Hooks can't be called conditionally, so this runs even when there is no save button; hence the
  // optional call.
  const save = useWhenChosen(() => onSaveClick?.());
  return (
    <div className="task-top-bar">
      <div className="task-top-bar-head">
        <h1 className="task-top-bar-title" title={title}>
          {title || t('createTask.newTask')}
        </h1>
        {glance}
      </div>
      <span className="task-top-bar-state" role="status">
        {isUnsaved ? t('records.unsaved') : isJustSaved && t('leadCalls.save.saved')}
      </span>
      {onDiscard && (
        <button type="button" className="link-button" onClick={onDiscard}>
          {t('records.discard')}
        </button>
      )}
      <div className="task-top-bar-actions" data-tour="task-topbar-actions">
        {onSaveClick && (
          <AccessInlineButton
            className="button button-primary"
            featureCode={features.Task}
            permission={rightsToSave}
            onClick={save}
          >
            {t('common.saveTask')}
          </AccessInlineButton>
        )}
        {isEditMode && (
          <>
            <AccessInlineButton
              className="icon-button"
              title={t('buttons.cloneTask')}
              aria-label={t('buttons.cloneTask')}
              featureCode={features.Task}
              permission={create}
              onClick={() => cloneTask()}
            >
              <Copy size={17} strokeWidth={1.75} />
            </AccessInlineButton>
            <AccessInlineButton
              className="icon-button"
              title={t('buttons.addSubTask')}
              aria-label={t('buttons.addSubTask')}
              featureCode={features.Task}
              permission={create}
              onClick={() => addSubTask()}
            >
              <Plus size={19} strokeWidth={1.75} />
            </AccessInlineButton>
          </>
        )}
        {task.id !== undefined && (
          <AccessInlineButton
            className="icon-button"
            aria-label={t('buttons.openAsPage')}
            featureCode={features.Task}
            permission={view}
            onClick={() => void navigate(`${appRoutes.TaskPage}/${task.id}`)}
          >
            <SquareArrowOutUpRight size={16} strokeWidth={1.75} />
          </AccessInlineButton>
        )}
      </div>
    </div>
  );
}
