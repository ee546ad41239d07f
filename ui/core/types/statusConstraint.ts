export const StatusConstraintFieldType = {
  Text: 1,
  Number: 2,
  Date: 3,
  Dropdown: 4,
  Boolean: 5,
  Document: 6,
} as const;

/** What a constraint can be linked to. */
export const StatusConstraintEntityType = { Task: 1, Project: 2, Scheduler: 3 } as const;
export type StatusConstraintEntityType =
  (typeof StatusConstraintEntityType)[keyof typeof StatusConstraintEntityType];

/** The `errorCode` of a status change refused for missing values. */
export const STATUS_CONSTRAINT_ERROR_CODE = 'STATUS_CONSTRAINT_UNSATISFIED';

export interface StatusConstraintField {
  id?: number;
  label: string;
  /** A `StatusConstraintFieldType`; an unknown one is treated as text. */
  fieldType: number;
  isRequired: boolean;
  /** The choices of a dropdown, joined by "|". */
  options?: string | null;
}

/** A constraint that asks for field values before a task enters a status. */
export interface StatusConstraint {
  id: number;
  name: string;
  description?: string | null;
  /** Null or 0 means any status. */
  fromStatusId?: number | null;
  toStatusId: number;
  isActive: boolean;
  fields: StatusConstraintField[];
}

export interface StatusConstraintLink {
  constraintId: number;
  entityType: StatusConstraintEntityType;
  /** Task, project or schedule id. */
  entityId: number;
}

/** A constraint's field with the value that the task holds for it. */
export interface TaskStatusConstraintField extends StatusConstraintField {
  /** The `fieldId` of a value. */
  id: number;
  isFilled: boolean;
  valueText?: string | null;
  valueNumber?: number | null;
  /** A time may follow the date after "T". */
  valueDate?: string | null;
  valueBool?: boolean | null;
  /** One of the task's attachments. */
  attachmentId?: number | null;
}

/** A constraint as it applies to one task. */
export interface TaskStatusConstraint {
  constraintId: number;
  name: string;
  description?: string | null;
  fromStatusId?: number | null;
  toStatusId?: number | null;
  isSatisfied: boolean;
  fields: TaskStatusConstraintField[];
}

/** One entered value: `fieldId` and exactly one of the others, by the field's type. */
export interface ConstraintValue {
  fieldId: number;
  valueText?: string;
  valueNumber?: number | null;
  /** "YYYY-MM-DD" */
  valueDate?: string | null;
  valueBool?: boolean;
  attachmentId?: number;
}
