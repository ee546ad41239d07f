import { StatusConstraintFieldType as FieldType } from '@/core/types/statusConstraint';
import type { ConstraintValue, TaskStatusConstraintField } from '@/core/types/statusConstraint';
import type { EnteredValues } from './constraintValues';
import { StatusConstraintFieldInput } from './StatusConstraintFieldInput';
import './ConstraintFields.css';

interface Props {
  taskId: number;
  fields?: TaskStatusConstraintField[];
  entered: EnteredValues;
  onChange: (value: ConstraintValue) => void;
}

// A click on a label that holds several controls would press the first of them.
const namesItself = (fieldType: number) =>
  fieldType === FieldType.Boolean || fieldType === FieldType.Document;

/** The fields of one constraint, each under its label. */
export function ConstraintFields({ taskId, fields = [], entered, onChange }: Props) {
  return (
    <div className="constraint-answers">
      {fields.map((field) => {
        // The label holds its input instead of naming its id: the same field can stand in the tab
        // behind the dialog.
        const Row = namesItself(field.fieldType) ? 'div' : 'label';
        return (
          <Row key={field.id} className="constraint-answer">
            <span className="form-label">
              {field.label}
              {field.isRequired && ' *'}
            </span>
            <StatusConstraintFieldInput
              taskId={taskId}
              field={field}
              value={entered[field.id]}
              onChange={onChange}
            />
          </Row>
        );
      })}
    </div>
  );
}
