/*
 * Reads and changes users, and covers registration, passwords, pictures, permissions and the
 * handover of work. Saving a user goes through `createOnce` with a request id, and a password
 * change through `putUntilAnswered`; the other changes go straight to `httpHelper`. Lists pass
 * through `listOf`, while single records and envelopes are returned as they come.
 */
import type { ApiEnvelope } from '../http/apiEnvelope';
import { createOnce, putUntilAnswered } from '../http/createOnce';
import { COVERED_LIMIT_MS, httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf } from '../http/promised';
import type { CompanyUser, PasswordChange, ProfilePictureReply, Registration } from '../types/companyUser';
import type { PermissionEntry } from '../types/permissionEntry';
import type { Unsaved } from '../types/unsaved';
import type { TaskAssignmentStatus, TaskTransferReply } from '../types/taskAssignmentStatus';

export const getAllUsers = (companyId: number | undefined): HttpReply<CompanyUser[]> =>
  listOf(httpHelper.get(`Company/Users?companyId=${companyId}`));

/**
 * Takes no company id, unlike `getAllUsers`.
 */
export const getAllReviewers = (): HttpReply<CompanyUser[]> => listOf(httpHelper.get('Company/Reviewers'));

/** Whole records, for administration. */
export const getUserSearch = (companyId: number | undefined): HttpReply<CompanyUser[]> =>
  listOf(httpHelper.get(`User?companyId=${companyId}`));

export const saveUser = (
  user: Unsaved<CompanyUser>,
  requestId: string,
): HttpReply<ApiEnvelope<CompanyUser>> => createOnce('user', user, requestId);

export const editUser = (user: CompanyUser): HttpReply<ApiEnvelope<CompanyUser>> =>
  httpHelper.put('user', user);

/**
 * The id goes into the query here, not into the path.
 */
export const removeUser = (id: number): HttpReply<ApiEnvelope> => httpHelper.delete(`user?id=${id}`);

/**
 * The `false` fills the third place so that the options can follow as the fourth argument. The
 * call is a plain POST without a request id, so a second call is a second registration attempt.
 */
export const registerUser = (user: Registration): HttpReply<ApiEnvelope> =>
  httpHelper.post('user/register', user, false, { timeout: COVERED_LIMIT_MS });

/**
 * Sent by PUT and without a request id: setting the same password again leaves the same result.
 */
export const changeUserPassword = (payload: PasswordChange): HttpReply<ApiEnvelope> =>
  putUntilAnswered('user/changepassword', payload);

/** The form has one part, "file". */
export const AddProfilePic = (formData: FormData): HttpReply<ProfilePictureReply> =>
  httpHelper.post('user/profilepic', formData);

/**
 * The path says `me`, so there is no user id to pass. For a GET the options are the second
 * argument, as there is no body.
 */
export const getUserPermissions = (): HttpReply<PermissionEntry[]> =>
  listOf(httpHelper.get('user/me/permissions', { timeout: COVERED_LIMIT_MS }));

export const getUserTaskAssignmentStatus = (userId: number): HttpReply<TaskAssignmentStatus> =>
  httpHelper.get(`user/${userId}/task-assignment-status`);

/** Hands all open work of one user to another. */
export const transferUserAssignments = (userId: number, toUserId: number): HttpReply<TaskTransferReply> =>
  httpHelper.post(`user/${userId}/transfer/${toUserId}`, {});
