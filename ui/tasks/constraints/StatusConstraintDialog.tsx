/*
 * Asks for the values of one or more constraints in a side dialog and hands them over as one list.
 * All sections write into the same `entered` values, keyed by field id, which `useEnteredValues`
 * holds for this task. OK checks the required fields first and calls `onSubmit` only when none is
 * missing. The dialog doesn't close itself after that; the parent decides, and shows the wait
 * through `isLoading`.
 */
import { useTranslation } from 'react-i18next';
import { isolated } from '@/catalogue/isolated';
import { showErrorToast } from '@/core/feedback/toasts';
import type { ConstraintValue, TaskStatusConstraint } from '@/core/types/statusConstraint';
import { SideModal } from '@/core/controls/dialogs/SideModal';
import { shortTitle } from '@/core/text/taskTitle';
import { ConstraintFields } from './ConstraintFields';
import { listValues, missingLabels } from './constraintValues';
import { useEnteredValues, valuesOfPrompt } from './useEnteredValues';
import './StatusConstraintDialog.css';

interface Props {
  taskId: number;
  taskTitle?: string;
  constraints: TaskStatusConstraint[];
  /** The status change is being sent again. */
  isLoading?: boolean;
  onSubmit: (values: ConstraintValue[]) => void;
  onClose: () => void;
}

/** Collects the values without which a task may not enter a status. */
export function StatusConstraintDialog({
  taskId,
  taskTitle,
  constraints,
  isLoading = false,
  onSubmit,
  onClose,
}: Props) {
  const { t } = useTranslation();
  // Closing goes through `closeWith`, so that the hook that holds the values takes part in it.
  const { entered, enter, closeWith } = useEnteredValues(valuesOfPrompt, taskId);

  const submit = () => {
    const missing = missingLabels(constraints, entered);
    if (missing.length > 0) {
      // One message names all gaps at once: missing "Reason" and "Approver" appear as "Reason,
      // Approver". The dialog stays open with what was entered.
      showErrorToast(t('statusConstraint.requiredFieldsError', { fields: missing.join(', ') }));
    } else {
      onSubmit(listValues(entered));
    }
  };

  return (
    <SideModal
      title={t('statusConstraint.dialogTitle')}
      isLoading={isLoading}
      onOkClick={submit}
      onClose={closeWith(onClose)}
    >
      <div className="constraint-dialog">
        {taskTitle && (
          <p className="constraint-dialog-task">{`${taskId} | ${isolated(shortTitle(taskTitle))}`}</p>
        )}
        <p className="constraint-dialog-intro">{t('statusConstraint.dialogIntro')}</p>
        {constraints.map(({ constraintId, name, description, fields }) => (
          <section key={constraintId} className="constraint-dialog-rule">
            <h3>{name}</h3>
            {description && <p>{description}</p>}
            <ConstraintFields taskId={taskId} fields={fields} entered={entered} onChange={enter} />
          </section>
        ))}
      </div>
    </SideModal>
  );
}
