import { DialogTypes, SideModal, type DialogType } from '@/core/controls/dialogs/SideModal';
import { PageSpinner } from '@/core/controls/display/PageSpinner';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { TaskListPopup } from '@/tasks/door';

/** The tasks behind a figure. */
export interface OpenedTasks {
  title: string;
  /** None while they are read. */
  tasks?: readonly TaskListEntry[];
}

interface Props extends OpenedTasks {
  onClose: () => void;
  /** A task was changed in the dialog: the figures behind it are out of date. */
  onChanged?: () => void;
  /** Stands in place of tasks that could not be read. */
  failure?: string;
  dialogType?: DialogType;
  /** Also offers the primary button, which closes as well: each change was saved when it was made. */
  hasOk?: boolean;
}

/** Keeps the list with which it was opened; changes show on its rows. */
export function TasksDialog(props: Props) {
  const { title, tasks, onClose, onChanged, failure, dialogType = DialogTypes.XXL, hasOk } = props;
  return (
    <SideModal
      title={title}
      dialogType={dialogType}
      isLoading={!tasks}
      onClose={onClose}
      onOkClick={hasOk ? onClose : undefined}
    >
      {failure ? (
        <p className="empty-state" role="alert">
          {failure}
        </p>
      ) : tasks ? (
        <TaskListPopup tasksList={tasks} onStatusUpdated={onChanged} />
      ) : (
        <PageSpinner />
      )}
    </SideModal>
  );
}
