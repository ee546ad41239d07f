import { useState } from 'react';
import { ModalPopup } from '@/core/controls/dialogs/ModalPopup';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { isSameRecord } from '@/core/records/isSameRecord';
import { useAskBeforeClose } from '@/core/records/useAskBeforeClose';
import type { ServicePackageTask } from '@/core/types/servicePackage';
import { PackageTaskForm } from './PackageTaskForm';

interface Props {
  heading: string;
  task: ServicePackageTask;
  /** Tells how it went by itself; true when the task is stored. */
  save: (task: ServicePackageTask, opened: ServicePackageTask) => Promise<boolean>;
  onClose: () => void;
}

/** One task of a package, new or changed. */
export function PackageTaskDialog({ heading, task, save, onClose }: Props) {
  const [edited, setEdited] = useState(task);
  const [stored, setStored] = useState(task);
  const { busy, run } = useOneAtATime();
  const close = useAskBeforeClose(!isSameRecord(edited, stored), onClose);
  return (
    <ModalPopup onClose={() => !busy && close()}>
      <h3>{heading}</h3>
      <div inert={busy}>
        <PackageTaskForm
          packageTask={edited}
          setPackageTask={setEdited}
          savePackageTask={() =>
            void run(async () => {
              if (await save(edited, stored)) setStored(edited);
            })
          }
        />
      </div>
    </ModalPopup>
  );
}
