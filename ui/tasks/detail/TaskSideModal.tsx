import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { DialogTypes, SideModal, type DialogType } from '@/core/controls/dialogs/SideModal';
import { preloadable } from '@/core/controls/display/preloadable';
import type { Task } from '@/core/types/task';
import type { TaskContainerHandle } from './TaskContainer';
import { useIsTaskReadOnly } from '@/tasks/lookups/useIsTaskReadOnly';
import './TaskSideModal.css';

/** The task detail is large; lists that can open it fetch it while the user looks at the list. */
const TaskContainer = preloadable(async () => (await import('./TaskContainer')).TaskContainer);
const PRELOAD_DELAY = 400;

interface Props {
  isOpen: boolean;
  /** None for a new task. */
  taskId?: number;
  onClose: () => void;
  /** The task, or something on it, was saved: the host reads its own data again. */
  onSave?: (created?: Task) => void;
  title?: string;
  dialogType?: DialogType;
}

/** The task detail beside the page that opened it, with that page's lookups. */
export function TaskSideModal({ isOpen, ...props }: Props) {
  useEffect(() => {
    // The list itself is drawn first.
    const timer = setTimeout(() => void TaskContainer.preload(), PRELOAD_DELAY);
    return () => clearTimeout(timer);
  }, []);
  return isOpen ? <OpenTask {...props} /> : null;
}

function OpenTask({
  taskId,
  onClose,
  onSave,
  title = 'Task Details',
  dialogType = DialogTypes.XL,
}: Omit<Props, 'isOpen'>) {
  const { t } = useTranslation();
  const container = useRef<TaskContainerHandle>(null);
  const { busy, run } = useOneAtATime();
  const isReadOnly = useIsTaskReadOnly();

  const close = async () => {
    if ((await container.current?.validateBeforeClose()) === false) return;
    if ((await container.current?.mayClose()) === false) return;
    if (container.current?.hasStored()) onSave?.();
    onClose();
  };
  const saveAndClose = async () => {
    if (!(await run(async () => container.current?.saveOrUpdateTask()))) return;
    onSave?.(container.current?.takeCreated());
    if ((await container.current?.mayCloseTabs()) !== false) onClose();
  };
  return (
    <>
      <SideModal
        title={title}
        dialogType={dialogType}
        isLoading={busy}
        staysOpen
        onClose={() => void close()}
        onOkClick={isReadOnly ? undefined : () => void saveAndClose()}
      >
        <TaskContainer ref={container} id={taskId} isSideModal onSaved={onSave} />
      </SideModal>
      {busy && (
        <div className="task-side-modal-saving">
          <LoadingSpinner text={t('common.savingChanges')} />
        </div>
      )}
    </>
  );
}
