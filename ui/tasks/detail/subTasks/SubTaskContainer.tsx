import type { Task } from '@/core/types/task';
import { SideModal } from '@/core/widgets/SideModal';

interface Props {
  /** As the form holds it, unsaved changes included. */
  parentTask: Task;
  /** Called after the sub-task was created. */
  onSave: () => void;
  onClose: () => void;
}

/** The dialog that adds a sub-task to a task. */
export function SubTaskContainer({ onClose }: Props) {
  return (
    <SideModal title="Sub Task" onClose={onClose}>
      {null}
    </SideModal>
  );
}
