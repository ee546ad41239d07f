/*
 * Shows a popup with title, description and estimate for one extra task. It holds no state of its
 * own: each field hands a full copy of the task with one value changed to setTask, and the owner
 * passes it back in as task. Saving and closing are the owner's work as well, so the form itself
 * checks nothing before onSave.
 */
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import { looksSame } from '@/core/records/looksSame';
import { useAskBeforeBack } from '@/core/records/useAskBeforeBack';
import { RichEditor } from '@/core/richText/RichEditor';
import type { ServicePackageClientTask } from '@/core/types/servicePackage';
import { EstimateInput } from './EstimateInput';

/**
 * Just the fields that can be typed here. Key, parent and people are added later, by addExtra in
 * PlannedTasks and by withExtraTask.
 */
export type ExtraTask = Pick<Partial<ServicePackageClientTask>, 'title' | 'description' | 'estimatedMinutes'>;

interface Props {
  task: ExtraTask;
  /**
   * Takes the whole task and not a change to it, so a caller must spread the current one or lose
   * the other fields.
   */
  setTask: (task: ExtraTask) => void;
  onSave: () => void;
  onClose: () => void;
}

/** A task that the package doesn't have, for this client alone. */
export function PackageClientTaskForm({ task, setTask, onSave, onClose }: Props) {
  const { t } = useTranslation();
  const id = useId();
  // Compared with an empty task and not with what the form opened with, so text left over from an
  // earlier extra task counts as well.
  useAskBeforeBack(!looksSame(task, {}));
  return (
    <ModalPopupV2 title={t('common.task')} onOkClick={onSave} onCancelClick={onClose}>
      <div className="onboarding-extra">
        <LabelledField label={t('servicePackage.taskTitle')} htmlFor={`${id}-title`}>
          <InputV2
            id={`${id}-title`}
            value={task.title ?? ''}
            onChange={({ target }) => setTask({ ...task, title: target.value })}
          />
        </LabelledField>
        <div>
          <span className="form-label">{t('servicePackage.description')}</span>
          <RichEditor
            label={t('servicePackage.description')}
            content={task.description ?? ''}
            onChange={({ target }) => setTask({ ...task, description: target.value })}
          />
        </div>
        <LabelledField label={t('servicePackage.estimatedTime')} htmlFor={`${id}-time`}>
          <EstimateInput
            id={`${id}-time`}
            minutes={task.estimatedMinutes}
            onChange={(estimatedMinutes) => setTask({ ...task, estimatedMinutes })}
          />
        </LabelledField>
      </div>
    </ModalPopupV2>
  );
}
