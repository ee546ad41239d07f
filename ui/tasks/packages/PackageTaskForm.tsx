/*
 * Draws the title, description and estimated minutes of one task and holds no values itself. Each
 * change goes up as a whole new task through setPackageTask and comes back as packageTask. The
 * button hands over to savePackageTask without checking the fields.
 */
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { Button } from '@/core/controls/buttons/Button';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import { RichEditor } from '@/core/richText/RichEditor';
import type { ServicePackageTask } from '@/core/types/servicePackage';
import './PackageTaskForm.css';

interface Props {
  packageTask: ServicePackageTask;
  setPackageTask: (task: ServicePackageTask) => void;
  savePackageTask: () => void;
}

/**
 * Minutes are rounded and held at zero or above while they are typed: 12.6 becomes 13 and -5
 * becomes 0. An emptied field stays an empty string, because Number('') is 0 and a cleared
 * estimate could then not be told from a typed zero.
 */
export function PackageTaskForm({ packageTask, setPackageTask, savePackageTask }: Props) {
  const { t } = useTranslation();
  const id = useId();
  // The change is laid over the current task, so values without an input here, such as its id and
  // parent, survive an edit.
  const set = (change: ServicePackageTask) => setPackageTask({ ...packageTask, ...change });
  return (
    <div className="package-task-form">
      <LabelledField label={t('servicePackage.taskTitle')} htmlFor={`${id}-title`}>
        <InputV2
          id={`${id}-title`}
          autoFocus
          value={packageTask.title ?? ''}
          onChange={({ target }) => set({ title: target.value })}
        />
      </LabelledField>
      <div>
        <span className="form-label">{t('servicePackage.description')}</span>
        <RichEditor
          label={t('servicePackage.description')}
          content={packageTask.description ?? ''}
          onChange={({ target }) => set({ description: target.value })}
        />
      </div>
      <LabelledField label={t('servicePackage.estimatedMinutes')} htmlFor={`${id}-minutes`}>
        <InputV2
          id={`${id}-minutes`}
          type="number"
          min={0}
          style={{ width: 140 }}
          value={packageTask.estimatedMinutes ?? ''}
          onChange={({ target }) =>
            set({ estimatedMinutes: target.value && Math.max(0, Math.round(Number(target.value))) })
          }
        />
      </LabelledField>
      <div>
        <Button type="primary" label={t('servicePackage.savePackagetask')} onClick={savePackageTask} />
      </div>
    </div>
  );
}
