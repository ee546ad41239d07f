import { ModalPopup } from '@/core/controls/dialogs/ModalPopup';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { draftsOf, useStartedDraft, type Lay } from '@/core/records/useDraft';
import type { ServicePackageTask } from '@/core/types/servicePackage';
import { PackageTaskForm } from './PackageTaskForm';

const begunTasks = draftsOf<ServicePackageTask>('packageTasks');

interface Props {
  heading: string;
  task: ServicePackageTask;
  /** Tells how it went by itself; true when the task is stored. */
  save: (task: ServicePackageTask, lay: Lay<ServicePackageTask>) => Promise<boolean>;
  onClose: () => void;
}

/** One task of a package, new or changed. */
export function PackageTaskDialog({ heading, task, save, onClose }: Props) {
  const place = [task.servicePackageId, task.parentServicePackageTaskId].join();
  const draft = useStartedDraft(begunTasks, task.id || `package ${place}`, () => task);
  const { value: edited } = draft;
  const { busy, run } = useOneAtATime();
  const close = draft.closeWith(onClose);
  return (
    <ModalPopup onClose={() => !busy && close()}>
      <h3>{heading}</h3>
      <div inert={busy}>
        <PackageTaskForm
          packageTask={edited}
          setPackageTask={(next) => draft.type(() => next)}
          savePackageTask={() => void run(() => draft.save((lay) => save(edited, lay), Boolean))}
        />
      </div>
    </ModalPopup>
  );
}
