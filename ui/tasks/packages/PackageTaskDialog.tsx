import { useState } from 'react';
import { ModalPopup } from '@/core/controls/dialogs/ModalPopup';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { confirmDiscard } from '@/core/records/confirmDiscard';
import { isSameRecord } from '@/core/records/isSameRecord';
import type { ServicePackageTask } from '@/core/types/servicePackage';
import { PackageTaskForm } from './PackageTaskForm';

interface Props {
  heading: string;
  task: ServicePackageTask;
  /** Tells how it went by itself; true when the task is stored. */
  save: (task: ServicePackageTask) => Promise<boolean>;
  onClose: () => void;
}

/** One task of a package, new or changed. */
export function PackageTaskDialog({ heading, task, save, onClose }: Props) {
  const [edited, setEdited] = useState(task);
  const [stored, setStored] = useState(task);
  const { busy, run } = useOneAtATime();
  const close = async () => {
    if (!busy && (isSameRecord(edited, stored) || (await confirmDiscard()))) onClose();
  };
  return (
    <ModalPopup onClose={() => void close()}>
      <h3>{heading}</h3>
      <div inert={busy}>
        <PackageTaskForm
          packageTask={edited}
          setPackageTask={setEdited}
          savePackageTask={() =>
            void run(async () => {
              if (await save(edited)) setStored(edited);
            })
          }
        />
      </div>
    </ModalPopup>
  );
}
