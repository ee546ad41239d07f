import {
  StatusConstraintFieldType as FieldType,
  type ConstraintValue,
  type TaskStatusConstraint,
  type TaskStatusConstraintField,
} from '@/core/types/statusConstraint';

/** The latest value entered for each field, by field id. */
export type EnteredValues = Readonly<Record<number, ConstraintValue>>;

/** What is to be sent: one value for each field touched, in the order of the field ids. */
export const listValues = (entered: EnteredValues): ConstraintValue[] =>
  Object.values(entered).sort((a, b) => a.fieldId - b.fieldId);

/** The choices of a dropdown field. */
export const fieldOptions = ({ options }: Pick<TaskStatusConstraintField, 'options'>): string[] =>
  (options ?? '')
    .split('|')
    .map((option) => option.trim())
    .filter(Boolean);

function hasData(field: TaskStatusConstraintField, value: ConstraintValue | undefined): boolean {
  if (!value) return field.isFilled;
  switch (field.fieldType) {
    case FieldType.Number:
      return value.valueNumber != null;
    case FieldType.Date:
      return !!value.valueDate;
    case FieldType.Boolean:
      return value.valueBool != null;
    case FieldType.Document:
      return value.attachmentId != null;
    default:
      return !!value.valueText?.trim();
  }
}

/** The labels of the required fields that hold nothing yet, in the order in which they are drawn. */
export const missingLabels = (constraints: TaskStatusConstraint[], entered: EnteredValues): string[] =>
  constraints
    .flatMap(({ fields }) => fields ?? [])
    .filter((field) => field.isRequired && !hasData(field, entered[field.id]))
    .map(({ label }) => label);
