import {
  useCallback,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
  type Ref,
} from 'react';
import { useTranslation } from 'react-i18next';
import { showWarningToast } from '@/core/feedback/toasts';
import { PastedPictureContext } from '@/core/richText/pastedPicture';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { useHeldKeys } from '@/core/controls/dialogs/useHeldKeys';
import { ReadOnlyContext } from '@/core/controls/fields/useIsReadOnly';
import { TourButton } from '@/core/tour/TourButton';
import type { Task } from '@/core/types/task';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { useNewComment } from '@/tasks/comments/useNewComment';
import { useEnteredValues, valuesOfTab } from '@/tasks/constraints/useEnteredValues';
import { uploadDocument } from './documents/uploadDocument';
import { TaskForm } from './form/TaskForm';
import { DataTabs } from './panel/DataTabs';
import { TaskRHSPanel } from './panel/TaskRHSPanel';
import { useTaskTabs } from './panel/TaskTabsContext';
import { SubTaskContainer } from './subTasks/SubTaskContainer';
import { headingOf, isSaved } from './copy/taskCopy';
import { TaskSkeleton } from './TaskSkeleton';
import { TaskGlance } from './topBar/TaskGlance';
import { TaskTopBar } from './topBar/TaskTopBar';
import { useTaskTour } from './tour/useTaskTour';
import { useCloseGuard } from './useCloseGuard';
import { useIsTaskReadOnly } from '@/tasks/lookups/useIsTaskReadOnly';
import { useSaveTask } from './useSaveTask';
import { useTaskCopy } from './useTaskCopy';
import './TaskContainer.css';

export interface TaskContainerHandle {
  /** Resolves to true when the task was created or updated. */
  saveOrUpdateTask: () => Promise<boolean>;
  /** Resolves to true when the container may be closed now. */
  validateBeforeClose: () => Promise<boolean>;
  /** Asks before closing drops what is typed. */
  mayClose: () => Promise<boolean>;
  /** The same for what is begun in the tabs: it isn't saved with the task. */
  mayCloseTabs: () => Promise<boolean>;
  /** Whether tags, time or the like were stored on their own since its holder last heard of a save, or the task is gone. */
  hasStored: () => boolean;
  /** The task that was created since the last call. */
  takeCreated: () => Task | undefined;
}

interface Props {
  /** None for a new task. */
  id?: number | string;
  /** Opens the tab panel. */
  isSideModal?: boolean;
  /** Called after each save that its holder did not ask for through the handle. */
  onSaved?: (created?: Task) => void;
  /** The form has become this stored task. */
  onCreated?: (id: number) => void;
  ref?: Ref<TaskContainerHandle>;
}

const COMMENTS = 1;

/** Where one task is created, read and changed: its form, and for a saved task its tabs. */
export function TaskContainer({ id, isSideModal = false, onSaved, onCreated, ref }: Props) {
  const { t } = useTranslation();
  const copy = useTaskCopy(id);
  const isReadOnly = useIsTaskReadOnly();
  const {
    task,
    status,
    isChanged,
    isRereading,
    type: setTask,
    fillIn,
    fetchTask,
    mayClose,
    cloneTask,
  } = copy;
  const { readMissing } = useTaskLookups();
  const readAgain = () => {
    readMissing?.();
    void fetchTask();
  };
  const [activeTab, setActiveTab] = useState(COMMENTS);
  const [isPanelOpen, setPanelOpen] = useState(isSideModal);
  const [isAddingSubTask, setAddingSubTask] = useState(false);
  useEffect(() => setPanelOpen(isSideModal), [isSideModal]);
  // The way back can change the task under an open dialog.
  useEffect(() => setAddingSubTask(false), [id]);

  const taskTabs = useTaskTabs();
  useEffect(() => {
    // Its code comes along with the task, not after it.
    if (id) void taskTabs.find(({ index }) => index === COMMENTS)?.content?.preload();
  }, [id, taskTabs]);

  const hasStored = useRef(false);
  const noteStored = useCallback(() => void (hasStored.current = true), []);
  const readStored = useCallback(() => {
    noteStored();
    return fetchTask();
  }, [noteStored, fetchTask]);
  const closeSubTask = () => {
    setAddingSubTask(false);
    // What was sent without an answer may be stored.
    void readStored();
  };
  const created = useRef<Task>(undefined);
  const takeCreated = () => {
    const newest = created.current;
    created.current = undefined;
    return newest;
  };
  const tellSaved = () => {
    hasStored.current = false;
    onSaved?.(takeCreated());
  };

  const taskId = isSaved(task) ? task.id : undefined;
  const comment = useNewComment(taskId);
  const ruleValues = useEnteredValues(valuesOfTab, taskId ?? 0);
  const startTour = useTaskTour(taskId !== undefined);
  // The tabs keep their place while the task is read, so that nothing moves when it arrives.
  const isAwaited = status === 'reading' && Boolean(id);
  useHeldKeys(status === 'reading');
  const { saveOrUpdateTask, isSaving, isJustSaved, fault, prompt } = useSaveTask(copy, {
    onCreated: (newest) => void (created.current = newest),
    onPromptSaved: tellSaved,
  });
  const { validateBeforeClose, dialog: timeDialog } = useCloseGuard(
    // Nobody has worked on a task that has just been created: there is no time to enter for it.
    copy.createdId ? undefined : taskId,
    readStored,
  );
  useImperativeHandle(ref, () => ({
    saveOrUpdateTask: async () => {
      const isDone = await saveOrUpdateTask();
      // It may be stored though the answer got lost.
      if (!isDone) noteStored();
      return isDone;
    },
    validateBeforeClose,
    mayClose: () => comment.mayClose(mayClose, ruleValues.mayClose),
    mayCloseTabs: () => comment.mayClose(ruleValues.mayClose),
    hasStored: () => hasStored.current || copy.isGone,
    takeCreated,
  }));
  const tellCreated = useEffectEvent((newId: number) => onCreated?.(newId));
  useEffect(() => {
    if (copy.createdId) tellCreated(copy.createdId);
  }, [copy.createdId]);

  const onSubTaskDeleted = useCallback(
    (deletedId: number) => {
      noteStored();
      fillIn((old) => ({ ...old, childTasks: old.childTasks?.filter((child) => child.id !== deletedId) }));
    },
    [noteStored, fillIn],
  );

  const takePictures = useCallback(
    async (pictures: File[]) => {
      if (!taskId) return showWarningToast(t('records.pictureFirstSave'));
      for (const picture of pictures) await uploadDocument(picture, taskId, t('records.pictureAdded'));
    },
    [taskId, t],
  );

  return (
    <PastedPictureContext value={takePictures}>
      <div className="task-container" aria-busy={status === 'reading' || isRereading || isSaving}>
        <header className="task-container-header">
          <TaskTopBar
            title={status === 'ready' ? headingOf(task) : id ? `${t('common.task')} ${id}` : undefined}
            onSaveClick={
              status === 'failed'
                ? undefined
                : async () => {
                    if (await saveOrUpdateTask()) tellSaved();
                  }
            }
            cloneTask={cloneTask}
            // Until the task is there, a sub-task would be one without a parent.
            addSubTask={() => setAddingSubTask(status === 'ready')}
            task={isAwaited ? { id: Number(id) } : task}
            isEditMode={status !== 'failed'}
            glance={(taskId || isAwaited) && <TaskGlance task={task} />}
            isUnsaved={isChanged && taskId !== undefined}
            onDiscard={
              isChanged && !isSaving
                ? async () => {
                    if (await mayClose()) copy.discard();
                  }
                : undefined
            }
            isJustSaved={isJustSaved}
          />
          <TourButton onClick={startTour} />
        </header>
        {(isRereading || isSaving) && <div className="task-container-progress" />}
        <div className="task-container-body">
          <div
            className={`task-container-columns${(taskId || isAwaited) && isPanelOpen ? ' task-container-split' : ''}`}
          >
            {status === 'failed' ? (
              <ReadFailed
                text={t(copy.isGone ? 'records.taskGone' : 'records.taskNotRead')}
                retry={copy.isGone ? undefined : readAgain}
              />
            ) : (
              <div className="task-container-form">
                {status === 'reading' ? (
                  <TaskSkeleton />
                ) : (
                  <ReadOnlyContext value={isReadOnly}>
                    <TaskForm
                      // What the form remembers of one task says nothing about the next.
                      key={copy.form}
                      task={task}
                      setTask={setTask}
                      fillIn={fillIn}
                      isEditMode={taskId !== undefined}
                      fetchTask={readStored}
                      onTagsStored={noteStored}
                      fault={fault}
                    />
                  </ReadOnlyContext>
                )}
              </div>
            )}
            {isAwaited && isPanelOpen && <div className="data-tabs" />}
            {isSaved(task) && isPanelOpen && (
              <DataTabs
                task={task}
                comment={comment}
                ruleValues={ruleValues}
                activeTab={activeTab}
                reads={copy.reads}
                fetchTask={readStored}
                onSubTaskDeleted={onSubTaskDeleted}
              />
            )}
          </div>
          {isAwaited && <div className="task-rhs-panel" />}
          {taskId && (
            <TaskRHSPanel
              activeTab={activeTab}
              setActiveTab={setActiveTab}
              toggleTab={setPanelOpen}
              isRHSPanelOpen={isPanelOpen}
            />
          )}
        </div>
        {isAddingSubTask && (
          <SubTaskContainer parentTask={task} onSave={closeSubTask} onClose={closeSubTask} />
        )}
        {timeDialog}
        {prompt}
      </div>
    </PastedPictureContext>
  );
}
