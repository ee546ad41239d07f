import { ModalPopup } from '@/core/controls/dialogs/ModalPopup';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { useAskBeforeClose } from '@/core/records/useAskBeforeClose';
import { begunForms, useBegunValues } from '@/core/records/useBegunForm';
import type { ServicePackageTask } from '@/core/types/servicePackage';
import { PackageTaskForm } from './PackageTaskForm';

const begunTasks = begunForms<ServicePackageTask>('packageTasks');

interface Props {
  heading: string;
  task: ServicePackageTask;
  /** Tells how it went by itself; true when the task is stored. */
  save: (task: ServicePackageTask, opened: ServicePackageTask) => Promise<boolean>;
  onClose: () => void;
}

/** One task of a package, new or changed. */
export function PackageTaskDialog({ heading, task, save, onClose }: Props) {
  const place = [task.servicePackageId, task.parentServicePackageTaskId].join();
  const draft = useBegunValues({ forms: begunTasks, id: task.id, of: `package ${place}` }, () => task);
  const { values: edited, opened: stored } = draft;
  const { busy, run } = useOneAtATime();
  const close = useAskBeforeClose(draft.isChanged, onClose);
  return (
    <ModalPopup onClose={() => !busy && close()}>
      <h3>{heading}</h3>
      <div inert={busy}>
        <PackageTaskForm
          packageTask={edited}
          setPackageTask={draft.setValues}
          savePackageTask={() =>
            void run(async () => {
              if (await draft.send(() => save(edited, stored), Boolean)) draft.setOpened(edited);
            })
          }
        />
      </div>
    </ModalPopup>
  );
}
