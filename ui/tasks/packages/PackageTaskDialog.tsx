/*
 * Edits one task of a package in a popup whose values live in a draft, not in the parent's state.
 * The task passed in is only the starting value: the form shows the draft's value, each change
 * replaces it, and the save handler receives the draft itself. While a save runs, the form is
 * inert and the popup does not close.
 */
import { ModalPopup } from '@/core/controls/dialogs/ModalPopup';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft, type OpenDraft } from '@/core/records/useDraft';
import type { ServicePackageTask } from '@/core/types/servicePackage';
import { PackageTaskForm } from './PackageTaskForm';

const begunTasks = draftsOf<ServicePackageTask>('packageTasks');

interface Props {
  heading: string;
  task: ServicePackageTask;
  /** Tells how it went by itself. */
  save: (draft: OpenDraft<ServicePackageTask>) => Promise<void>;
  onClose: () => void;
}

/** One task of a package, new or changed. */
export function PackageTaskDialog({ heading, task, save, onClose }: Props) {
  const place = [task.servicePackageId, task.parentServicePackageTaskId].join();
  // A stored task is kept under its id. A new one has none, so its place stands in: "package
  // 12,40" under task 40 of package 12, or "package 12," for a top task, since join turns
  // undefined into nothing.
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
          savePackageTask={() => void run(() => save(draft))}
        />
      </div>
    </ModalPopup>
  );
}
