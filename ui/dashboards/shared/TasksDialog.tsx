import { Suspense } from 'react';
import { DialogTypes, SideModal, type DialogType } from '@/core/controls/dialogs/SideModal';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { TaskListPopup } from '@/tasks/door';

/** The tasks behind a figure. */
export interface OpenedTasks {
  title: string;
  tasks: readonly TaskListEntry[];
}

interface Props extends OpenedTasks {
  onClose: () => void;
  /** A task was changed in the dialog: the figures behind it are out of date. */
  onChanged?: () => void;
  dialogType?: DialogType;
}

/** Keeps the list with which it was opened; changes show on its rows. */
export const TasksDialog = ({ title, tasks, onClose, onChanged, dialogType = DialogTypes.XXL }: Props) => (
  <SideModal title={title} dialogType={dialogType} onClose={onClose}>
    <Suspense fallback={<LoadingSpinner variant="page" />}>
      <TaskListPopup tasksList={tasks} onStatusUpdated={onChanged} />
    </Suspense>
  </SideModal>
);
