/*
 * Draws the input that fits a field's type and reports each change as a value with the field's id
 * and the one property of that type. It is controlled: nothing is kept here, so a change shows
 * only once the parent passes it back as `value`. A document differs in that its change is
 * reported after the upload and not at the choice.
 */
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { Dropdown } from '@/core/controls/selects/Dropdown';
import { DayInput } from '@/core/controls/fields/DayInput';
import {
  StatusConstraintFieldType as FieldType,
  type ConstraintValue,
  type TaskStatusConstraintField,
} from '@/core/types/statusConstraint';
import { ConstraintDocumentInput } from './ConstraintDocumentInput';
import { fieldOptions } from './constraintValues';
import './StatusConstraintFieldInput.css';

interface Props {
  /** The task that an uploaded document is attached to. */
  taskId: number;
  field: TaskStatusConstraintField;
  /** What was entered so far; without it the stored value shows. */
  value?: ConstraintValue;
  onChange: (value: ConstraintValue) => void;
}

/** Edits one value of a status constraint in the way of its type. */
export function StatusConstraintFieldInput({ taskId, field, value, onChange }: Props) {
  const { t } = useTranslation();
  // The same field can be on the page twice, in the tab and in the dialog. Radios that shared a
  // name would form one group and clear each other's choice.
  const radioName = useId();
  const fieldId = field.id;
  const id = `sc-field-${fieldId}`;
  // The entered value replaces the stored one as a whole, not property by property. If 5 is stored
  // and the user empties the field, the entered null shows as empty and 5 doesn't come back.
  const shown = value ?? field;

  switch (field.fieldType) {
    // An empty input has to become null, because `Number('')` is 0 and would count as an answer.
    // "12.5" becomes 12.5.
    case FieldType.Number:
      return (
        <input
          type="number"
          id={id}
          className="form-control"
          value={shown.valueNumber ?? ''}
          onChange={({ target }) =>
            onChange({ fieldId, valueNumber: target.value === '' ? null : Number(target.value) })
          }
        />
      );
    // A cleared day is reported as null, not as an empty string.
    case FieldType.Date:
      return (
        <DayInput
          id={id}
          className="form-control"
          value={shown.valueDate}
          onChange={({ target }) => onChange({ fieldId, valueDate: target.value || null })}
        />
      );
    // Choosing the first entry takes the answer back; it is reported as an empty text, not as
    // null.
    case FieldType.Dropdown:
      return (
        <Dropdown
          id={id}
          name={id}
          data={[
            { value: '', label: t('statusConstraint.selectOption') },
            ...fieldOptions(field).map((option) => ({ value: option, label: option })),
          ]}
          currentValue={shown.valueText ?? ''}
          onValueChange={({ target }) => onChange({ fieldId, valueText: target.value })}
        />
      );
    // The strict comparison leaves both radios unchecked while the answer is null or undefined, so
    // "no" differs from "not answered".
    case FieldType.Boolean:
      return (
        <div id={id} className="constraint-radios" role="radiogroup" aria-label={field.label}>
          {[true, false].map((answer) => (
            <label key={String(answer)}>
              <input
                type="radio"
                name={radioName}
                checked={shown.valueBool === answer}
                onChange={() => onChange({ fieldId, valueBool: answer })}
              />
              {t(answer ? 'statusConstraint.yes' : 'statusConstraint.no')}
            </label>
          ))}
        </div>
      );
    case FieldType.Document:
      return (
        <ConstraintDocumentInput
          id={id}
          label={field.label}
          taskId={taskId}
          attachmentId={shown.attachmentId}
          onUploaded={(attachmentId) => onChange({ fieldId, attachmentId })}
        />
      );
    // A type without a case of its own is edited as text too.
    default:
      return (
        <input
          type="text"
          id={id}
          className="form-control"
          maxLength={1000}
          value={shown.valueText ?? ''}
          onChange={({ target }) => onChange({ fieldId, valueText: target.value })}
        />
      );
  }
}
