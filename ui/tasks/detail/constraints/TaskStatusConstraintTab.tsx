/*
 * Shows the constraints of a task, each with its state and input fields, and saves what was typed
 * for them. The typed values belong to the caller and come in as ruleValues; the constraints are
 * read here. A save sends the typed values whose fields are still on the task, takes the new list
 * from the reply and then drops what was sent. Below, the links between the task and its rules can
 * be changed, and each change reported there reads the constraints again.
 */
import { useTranslation } from 'react-i18next';
import { goToWrongDay } from '@/core/controls/dialogs/goToWrongDay';
import { getTaskStatusConstraints, saveTaskStatusConstraintValues } from '@/core/api/statusConstraintService';
import { showSuccessToast } from '@/core/feedback/toasts';
import { StatusPill } from '@/core/controls/display/StatusPills';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { StatusConstraintEntityType } from '@/core/types/statusConstraint';
import { useRereadWith } from '@/tasks/tabParts/useRereadWith';
import { TabHeading } from '@/tasks/tabParts/TabHeading';
import { TabReadState } from '@/tasks/tabParts/TabReadState';
import { showTaskErrors } from '@/tasks/errors/showTaskErrors';
import { ConstraintFields } from '@/tasks/constraints/ConstraintFields';
import { listValues } from '@/tasks/constraints/constraintValues';
import type { OpenValues } from '@/tasks/constraints/useEnteredValues';
import { StatusConstraintLinks } from '@/tasks/constraints/StatusConstraintLinks';
import { useTransitionText } from '@/tasks/constraints/useTransitionText';
import './TaskStatusConstraintTab.css';

interface Props {
  taskId: number;
  /**
   * Held by the caller, so that typed values outlive this component, which is mounted anew for
   * another task.
   */
  ruleValues: OpenValues;
  /**
   * Given to useRereadWith together with reload, so that the caller can have the constraints read
   * again.
   */
  reads?: number;
}

/** The constraints of one task, with the values it holds for them. */
export const TaskStatusConstraintTab = (props: Props) => <TaskConstraints key={props.taskId} {...props} />;

function TaskConstraints({ taskId, ruleValues: { entered, enter, drop }, reads }: Props) {
  const { t } = useTranslation();
  const transitionOf = useTransitionText();
  const { busy, run } = useOneAtATime();
  const read = useLatestRead(taskId, async () => (await getTaskStatusConstraints(taskId))?.data?.model);
  const { data: constraints, reload, setData } = read;
  useRereadWith(reads, reload);

  // A constraint may be taken off the task while values are typed for it: those are not sent.
  const fieldIds = new Set(constraints?.flatMap(({ fields }) => fields?.map(({ id }) => id) ?? []));
  // With fields 1 and 2 on the task and values typed for 1 and 9, only the value for 1 is left.
  // Until the constraints are read the set is empty, and so is this list.
  const values = listValues(entered).filter(({ fieldId }) => fieldIds.has(fieldId));

  // Works with the values of the render in which the button was clicked. Text typed later is
  // neither sent nor dropped by this save.
  const save = async () => {
    // Stops before anything is sent when the check of the day inputs inside the constraints
    // reports a wrong one.
    if (goToWrongDay('.task-constraint')) return;
    const body = (await saveTaskStatusConstraintValues(taskId, values))?.data;
    // On a refusal nothing is dropped: the typed values stay in the fields and can be sent again.
    if (!succeeded(body)) {
      showTaskErrors(body?.errorMessage, t('statusConstraint.valuesSaveErrorToast'));
      return;
    }
    showSuccessToast(t('statusConstraint.valuesSavedToast'));
    // The reply brings the constraints as they are after the save, so no second read is needed. A
    // reply without a model leaves an empty list.
    setData(body?.model ?? []);
    // What was typed while the save was on its way is still to be saved.
    drop(values);
  };

  // The button needs at least one constraint, but the links show for a task without any too, as
  // that is where the first rule is linked. They are hidden only when the read has failed.
  return (
    <section>
      <TabHeading text={t('statusConstraint.taskTabTitle') + (constraints ? `(${constraints.length})` : '')}>
        {!!constraints?.length && (
          <button
            type="button"
            className="button button-primary"
            disabled={busy || values.length === 0}
            onClick={() => void run(save)}
          >
            {t(busy ? 'statusConstraint.saving' : 'statusConstraint.saveValues')}
          </button>
        )}
      </TabHeading>
      <TabReadState read={read} />
      {constraints?.length === 0 && (
        <p className="task-constraints-empty">{t('statusConstraint.taskTabEmpty')}</p>
      )}
      {constraints?.map((constraint) => (
        <section key={constraint.constraintId} className="task-constraint">
          <div className="task-constraint-head">
            <h3>{constraint.name}</h3>
            <StatusPill
              type={constraint.isSatisfied ? 'success' : 'warning'}
              label={t(constraint.isSatisfied ? 'statusConstraint.satisfied' : 'statusConstraint.pending')}
            />
          </div>
          <p className="task-constraint-transition">{transitionOf(constraint)}</p>
          <ConstraintFields taskId={taskId} fields={constraint.fields} entered={entered} onChange={enter} />
        </section>
      ))}
      {!read.failed && (
        <>
          <h3 className="task-constraint-links">{t('statusConstraint.manageLinks')}</h3>
          <StatusConstraintLinks
            entityType={StatusConstraintEntityType.Task}
            entityId={taskId}
            onChanged={() => void reload()}
          />
        </>
      )}
    </section>
  );
}
