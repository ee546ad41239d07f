/*
 * Manages task statuses, the constraints on them, and the links that tie a constraint to a task,
 * project or schedule. A constraint is stored on its own first, since a link needs its id; the
 * values a single task holds for its constraints are then read and saved under that task's path.
 * Task statuses come back as plain lists through `listOf`, whereas constraints come through
 * `modelsOf` inside an envelope.
 */
import type { ApiEnvelope } from '../http/apiEnvelope';
import { createOnce, putUntilAnswered } from '../http/createOnce';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf, modelsOf } from '../http/promised';
import type {
  ConstraintValue,
  StatusConstraint,
  StatusConstraintEntityType,
  TaskStatusConstraint,
} from '../types/statusConstraint';
import type { EditedTaskStatus, MasterTaskStatus, TaskStatus } from '../types/taskStatus';
import type { Unsaved } from '../types/unsaved';

export const getAllTaskStatus = (): HttpReply<TaskStatus[]> => listOf(httpHelper.get('TaskStatus'));

export const getAllMasterTaskStatus = (): HttpReply<MasterTaskStatus[]> =>
  listOf(httpHelper.get('TaskStatus/master'));

export const saveTaskStatus = (status: EditedTaskStatus, requestId: string): HttpReply<ApiEnvelope> =>
  createOnce('TaskStatus', status, requestId);

export const editTaskStatus = (status: EditedTaskStatus): HttpReply<ApiEnvelope> =>
  httpHelper.put('TaskStatus', status);

/**
 * The caller gets an envelope around the constraints, not the bare array that `getAllTaskStatus`
 * gives.
 */
export const getAllStatusConstraints = (): HttpReply<ApiEnvelope<StatusConstraint[]>> =>
  modelsOf(httpHelper.get('StatusConstraint'));

export const saveStatusConstraint = (
  constraint: Unsaved<StatusConstraint>,
  requestId: string,
): HttpReply<ApiEnvelope> => createOnce('StatusConstraint', constraint, requestId);

export const editStatusConstraint = (constraint: StatusConstraint): HttpReply<ApiEnvelope> =>
  httpHelper.put('StatusConstraint', constraint);

export const deleteStatusConstraint = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`StatusConstraint/${id}`);

/** The constraints linked to a task, project or schedule. */
export const getStatusConstraintLinks = (
  entityType: StatusConstraintEntityType,
  entityId: number,
): HttpReply<ApiEnvelope<StatusConstraint[]>> =>
  modelsOf(httpHelper.get(`StatusConstraint/links?entityType=${entityType}&entityId=${entityId}`));

/**
 * A link is described by these three values together, and `removeStatusConstraintLink` needs the
 * same three to take it away.
 */
export const addStatusConstraintLink = (
  constraintId: number,
  entityType: StatusConstraintEntityType,
  entityId: number,
): HttpReply<ApiEnvelope> =>
  httpHelper.post('StatusConstraint/links', { constraintId, entityType, entityId });

/**
 * The values go into the query, as this deletion sends no body; the constraint itself is deleted
 * by `deleteStatusConstraint`.
 */
export const removeStatusConstraintLink = (
  constraintId: number,
  entityType: StatusConstraintEntityType,
  entityId: number,
): HttpReply<ApiEnvelope> =>
  httpHelper.delete(
    `StatusConstraint/links?constraintId=${constraintId}&entityType=${entityType}&entityId=${entityId}`,
  );

/** The constraints as they stand for one task, with the values it holds. */
export const getTaskStatusConstraints = (taskId: number): HttpReply<ApiEnvelope<TaskStatusConstraint[]>> =>
  modelsOf(httpHelper.get(`Tasks/${taskId}/status-constraints`));

/**
 * The values are wrapped in an object under `values`, not sent as a bare array. The reply has the
 * same type as that of `getTaskStatusConstraints`, so a caller can handle both alike. No request
 * id is needed, as a PUT may be repeated with the same result.
 */
export const saveTaskStatusConstraintValues = (
  taskId: number,
  values: ConstraintValue[],
): HttpReply<ApiEnvelope<TaskStatusConstraint[]>> =>
  putUntilAnswered(`Tasks/${taskId}/status-constraints`, { values });
