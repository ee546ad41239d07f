/*
 * Maps operations on service packages, their template tasks and the clients onboarded with them to
 * HTTP calls under `ServicePackages`. Reads pass through `listOf` or `recordOf`, creations go
 * through `createOnce` with a request id, and updates and deletions use the HTTP helper directly.
 * Nothing is kept here between calls, so a caller that changes something has to read again to see
 * the result.
 */
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf, recordOf } from '@/core/http/promised';
import type {
  OnboardedClient,
  OnboardedTask,
  ServicePackage,
  ServicePackageClient,
  ServicePackageTask,
} from '@/core/types/servicePackage';

/** Without their tasks, which `getPackage` reads. */
export const getPackageList = (): HttpReply<ServicePackage[]> => listOf(httpHelper.get('ServicePackages'));

export const getPackage = (id: number): HttpReply<ServicePackage> =>
  recordOf(httpHelper.get(`ServicePackages/${id}`), id);

/**
 * The request id comes from the caller, because only the caller knows whether a second call
 * repeats the same attempt.
 */
export const saveServicePackage = (
  servicePackage: ServicePackage,
  requestId: string,
): HttpReply<ApiEnvelope<ServicePackage>> => createOnce('ServicePackages', servicePackage, requestId);

/**
 * The id travels in the body: unlike the deletion, the path names no record.
 */
export const updateServicePackage = (
  servicePackage: ServicePackage,
): HttpReply<ApiEnvelope<ServicePackage>> => httpHelper.put('ServicePackages', servicePackage);

export const deleteServicePackage = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`ServicePackages/${id}`);

export const saveServicePackagetask = (task: ServicePackageTask, requestId: string): HttpReply<ApiEnvelope> =>
  createOnce('ServicePackages/Tasks', task, requestId);

export const updateServicePackagetask = (task: ServicePackageTask): HttpReply<ApiEnvelope> =>
  httpHelper.put('ServicePackages/Tasks', task);

export const deleteServicePackageTask = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`ServicePackages/Tasks/${id}`);

/** The clients that were given a package. */
export const getCientPackageList = (): HttpReply<OnboardedClient[]> =>
  listOf(httpHelper.get('ServicePackages/Clients'));

/**
 * Keyed by the onboarding, not by the package: for onboarding 7 the path is
 * `ServicePackages/Clients/7/Tasks`.
 */
export const getServicePackageTasks = (onboardingId: number): HttpReply<OnboardedTask[]> =>
  listOf(httpHelper.get(`ServicePackages/Clients/${onboardingId}/Tasks`));

/** The server makes the tasks. */
export const saveServicePackageClient = (
  onboarding: ServicePackageClient,
  requestId: string,
): HttpReply<ApiEnvelope<OnboardedClient>> => createOnce('ServicePackages/Clients', onboarding, requestId);
