import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce, findNew } from '@/core/http/createOnce';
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

/** Creates a package, and only one though the answer gets lost; `known` are those there are. */
export const saveServicePackage = (
  servicePackage: ServicePackage,
  known?: readonly ServicePackage[],
): HttpReply<ApiEnvelope<ServicePackage>> =>
  createOnce<ServicePackage>(servicePackage, {
    send: () => httpHelper.post('ServicePackages', servicePackage, true),
    known,
    find: async (_since, before) =>
      findNew(
        (await getPackageList())?.data,
        before,
        ({ title, projectId }) =>
          title === servicePackage.title?.trim() && projectId === servicePackage.projectId,
      ),
  });

export const updateServicePackage = (
  servicePackage: ServicePackage,
): HttpReply<ApiEnvelope<ServicePackage>> => httpHelper.put('ServicePackages', servicePackage);

export const deleteServicePackage = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`ServicePackages/${id}`);

/** Adds a task, and only one though the answer gets lost; `known` are those of the package. */
export const saveServicePackagetask = (
  task: ServicePackageTask,
  known?: readonly ServicePackageTask[],
): HttpReply<ApiEnvelope> =>
  createOnce<ServicePackageTask>(task, {
    send: () => httpHelper.post('ServicePackages/Tasks', task, true),
    known,
    find: async (_since, before) => {
      const stored = (await getPackage(task.servicePackageId ?? 0))?.data;
      return findNew(
        stored && (stored.servicePackageTasks ?? []),
        before,
        ({ title, parentServicePackageTaskId }) =>
          title === task.title?.trim() &&
          (parentServicePackageTaskId || 0) === (task.parentServicePackageTaskId || 0),
      );
    },
  });

export const updateServicePackagetask = (task: ServicePackageTask): HttpReply<ApiEnvelope> =>
  httpHelper.put('ServicePackages/Tasks', task);

export const deleteServicePackageTask = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`ServicePackages/Tasks/${id}`);

/** The clients that were given a package. */
export const getCientPackageList = (): HttpReply<OnboardedClient[]> =>
  listOf(httpHelper.get('ServicePackages/Clients'));

export const getServicePackageTasks = (onboardingId: number): HttpReply<OnboardedTask[]> =>
  listOf(httpHelper.get(`ServicePackages/Clients/${onboardingId}/Tasks`));

/** The server makes the tasks, and only once though the answer gets lost. */
export const saveServicePackageClient = (
  onboarding: ServicePackageClient,
  packageTitle = '',
  known?: readonly OnboardedClient[],
): HttpReply<ApiEnvelope<OnboardedClient>> =>
  createOnce<OnboardedClient>(onboarding, {
    send: () => httpHelper.post('ServicePackages/Clients', onboarding, true),
    known,
    find: async (_since, before) =>
      findNew(
        (await getCientPackageList())?.data,
        before,
        ({ title, clientName }) => title === packageTitle && clientName === onboarding.clientName,
      ),
  });
