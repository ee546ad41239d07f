/*
 * Decides whether a task may take a new status and works out which details still stand in the way.
 * Links tie constraints to a task; their rows are joined with the entered values, and a status
 * change is refused while a required field of a matching constraint is empty. Values are
 * normalised and merged by field id first, since the join compares those ids strictly.
 */
import type {
  ConstraintValue,
  TaskStatusConstraint,
  TaskStatusConstraintField,
} from '@/core/types/statusConstraint';
import { isRegular } from '../../access/access';
import type { Actor, Call } from '../../http/call';
import { refuse } from '../../http/reply';
import { list, num } from '../../http/values';
import type { ConstraintRow, TaskRow } from '../records';

const TASK = 1;
/**
 * False and 0 are answers, so they count as filled; a text of nothing but spaces does not.
 */
const isMissing = (value: unknown) => value === undefined || value === null || String(value).trim() === '';

function valueOf(fieldType: number, value: ConstraintValue | undefined): unknown {
  if (!value) return undefined;
  // The position is the field type: 2 reads the number, 3 the date, 5 the yes or no, 6 the
  // attachment. Reordering the list would make filled fields look empty.
  const byType = [
    value.valueText,
    value.valueText,
    value.valueNumber,
    value.valueDate,
    value.valueText,
    value.valueBool,
    value.attachmentId,
  ];
  // A type beyond 6 is read as text. A known type whose own column is empty stays empty, even if
  // the value also carries a text.
  return fieldType in byType ? byType[fieldType] : value.valueText;
}

/**
 * Ids become numbers because they are later compared with ===; rows without a positive field id
 * are dropped.
 */
export const readValues = (values: unknown): ConstraintValue[] =>
  list(values)
    .map((value) => ({ ...value, fieldId: num(value.fieldId) }))
    .filter((value) => value.fieldId > 0);

/**
 * An entered value replaces the old one for its field as a whole, even when it is blank, so a
 * field can be emptied. Old fields 1 and 2 with entered 2 and 3 give the old 1 and the entered 2
 * and 3.
 */
export function mergeValues(old: ConstraintValue[], entered: ConstraintValue[]): ConstraintValue[] {
  const replaced = new Set(entered.map((value) => value.fieldId));
  return [...old.filter((value) => !replaced.has(value.fieldId)), ...entered];
}

/** A constraint stands once on a task, however many of its project and schedule bring it along. */
export function linkConstraint({ tables }: Actor, taskId: number, constraintId: number): void {
  // The lookup goes by id alone, so the entity type has to be compared as well.
  const isThere = tables.constraintLinks
    .of(taskId)
    .some((link) => link.entityType === TASK && link.constraintId === constraintId);
  if (!isThere) tables.constraintLinks.add({ constraintId, entityType: TASK, entityId: taskId });
}

/** The values whose documents still exist. */
const presentValues = (call: Call, values: ConstraintValue[]) =>
  values.filter(({ attachmentId }) => !attachmentId || call.tables.attachments.get(num(attachmentId)));

function asTaskConstraint(constraint: ConstraintRow, values: ConstraintValue[]): TaskStatusConstraint {
  const fields = constraint.fields.map((field): TaskStatusConstraintField => {
    const value = values.find((v) => v.fieldId === field.id);
    return {
      ...field,
      id: field.id ?? 0,
      isFilled: !isMissing(valueOf(field.fieldType, value)),
      valueText: value?.valueText ?? null,
      valueNumber: value?.valueNumber ?? null,
      valueDate: value?.valueDate ?? null,
      valueBool: value?.valueBool ?? null,
      attachmentId: value?.attachmentId ?? null,
    };
  });
  // Optional fields never hold a constraint up, and one without fields is satisfied from the
  // start.
  return {
    constraintId: constraint.id,
    name: constraint.name,
    description: constraint.description,
    fromStatusId: constraint.fromStatusId ?? null,
    toStatusId: constraint.toStatusId,
    isSatisfied: fields.every((field) => field.isFilled || !field.isRequired),
    fields,
  };
}

/**
 * Links whose constraint no longer exists drop out here, so they can't block a task.
 */
export function linkedConstraints(call: Call, entityType: number, entityId: number): ConstraintRow[] {
  return call.tables.constraintLinks
    .of(entityId)
    .filter((link) => link.entityType === entityType)
    .map((link) => call.tables.constraints.get(link.constraintId))
    .filter((constraint) => !!constraint);
}

export const constraintsOf = (call: Call, task: TaskRow, values = task.constraintValues) =>
  linkedConstraints(call, TASK, task.id).map((constraint) =>
    asTaskConstraint(constraint, presentValues(call, values)),
  );

/** Refuses a change of status that the user's rank forbids or that still lacks what a constraint asks for. */
export function checkStatusChange(call: Call, task: TaskRow, status: number, values: ConstraintValue[]) {
  // Saving a task without changing its status passes before the checks on rank, so a user may edit
  // a task whose status they could not set.
  if (task.status === status) return;
  const next = call.tables.statuses.get(status);
  // The lines below read next without another check, so they rely on refuse not returning.
  if (!next || next.companyId !== call.companyId) refuse('This status does not exist.');
  const isLow = isRegular(call.user);
  if (isLow && call.isOn('BlockUserStatusChange'))
    refuse('Your firm lets only supervisors change the status.');
  if (next.isAdminOnly && call.user.role !== 'Admin') refuse('Only administrators may set this status.');
  if (next.isSupervisorOnly && isLow) refuse('Only supervisors may set this status.');
  // Where the firm has switched the constraints off nobody could see or lift them.
  if (!call.isOn('StatusConstraints')) return;
  // The joined constraints don't carry isActive, so the active ids are taken from the rows
  // beforehand.
  const active = new Set(
    linkedConstraints(call, TASK, task.id)
      .filter(({ isActive }) => isActive)
      .map(({ id }) => id),
  );
  // A constraint without a starting status applies from any status. One from 2 to 5 is checked on
  // the way from 2 to 5, but not from 3 to 5.
  const open = constraintsOf(call, task, values).filter(
    (constraint) =>
      active.has(constraint.constraintId) &&
      constraint.toStatusId === status &&
      (!constraint.fromStatusId || constraint.fromStatusId === task.status) &&
      !constraint.isSatisfied,
  );
  if (open.length)
    refuse(`More details are needed before this task can move to ${next.name}.`, {
      errorCode: 'STATUS_CONSTRAINT_UNSATISFIED',
      constraints: open,
    });
}
