/*
 * Picks the modal by `dialog.kind`. The task modal stays mounted once the tasks stand and is
 * steered by `isOpen`, while the client and project forms mount on opening and so start afresh.
 * What they add goes into the shared lookup lists and, if asked for from the new-task row, its id
 * goes to `onAddedForRow`.
 */
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { NewClientDialog } from '@/core/clients/NewClientDialog';
import { TaskSideModal } from '@/tasks/detail/TaskSideModal';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { ProjectCreateOrEdit } from '@/core/projects/ProjectCreateOrEdit';
import type { SheetEdit } from '@/tasks/sheet/list/cellEditors';
import type { RefetchTasks } from '../sheetHost';

/**
 * `taskId` exists for the kind 'task' only, so the kind must be checked before it is read.
 */
export type OpenDialog =
  /** What is added from the new-task row is chosen there. */
  { kind: 'client' | 'project'; isForRow?: boolean } | { kind: 'task'; taskId: number };

interface Props {
  dialog?: OpenDialog;
  /** The tasks stand. The task detail is large and fetched only after them. */
  isReady: boolean;
  onClose: () => void;
  onTaskSaved: RefetchTasks;
  onAddedForRow: (chosen: Partial<SheetEdit>) => void;
}

/** What opens over the sheet: a task, a new client or a new project. */
export const TaskSheetDialogs = memo(function TaskSheetDialogs({
  dialog,
  isReady,
  onClose,
  onTaskSaved,
  onAddedForRow,
}: Props) {
  const { t } = useTranslation();
  const { setClients, setProjects } = useTaskLookups();
  return (
    <>
      {isReady && (
        <TaskSideModal
          isOpen={dialog?.kind === 'task'}
          taskId={dialog?.kind === 'task' ? dialog.taskId : undefined}
          title={t('common.task')}
          onClose={onClose}
          onSave={() => void onTaskSaved()}
        />
      )}
      {dialog?.kind === 'client' && (
        <NewClientDialog
          onAdded={(client) => {
            // A client may be missing here; nothing is added then, but the dialog closes all the
            // same.
            if (client) {
              setClients?.((clients) => [client, ...clients]);
              if (dialog.isForRow) onAddedForRow({ clientId: client.id });
            }
            onClose();
          }}
          onClose={onClose}
        />
      )}
      {dialog?.kind === 'project' && (
        <ProjectCreateOrEdit
          isModalOpen
          setModalOpen={(isOpen) => !isOpen && onClose()}
          saveCallback={(project) => {
            // Does not close the dialog: that comes through `setModalOpen(false)`.
            if (!project) return;
            setProjects?.((projects) => [...projects, project]);
            // The row gets only the id; the entry itself was put in the lookup list just before.
            if (dialog.isForRow) onAddedForRow({ projectId: project.id });
          }}
        />
      )}
    </>
  );
});
