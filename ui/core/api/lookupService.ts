/*
 * Fetches lists to choose from, all by GET under the server's `Filter` path and all passed through
 * `listOf`. Statuses, priorities and project categories are asked for by company, states by
 * country, and the others without an argument. Nothing is stored here, so a caller that needs a
 * list again has to keep it or ask once more.
 */
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf } from '../http/promised';
import type { Country, CountryState } from '../types/country';
import type { CrmStatus } from '../types/crmStatus';
import type { ProjectCategory } from '../types/project';
import type { TaskPriority } from '../types/taskPriority';
import type { TaskStatus } from '../types/taskStatus';
import type { TrainingVideo } from '../types/trainingVideo';

export const getTaskStatus = (companyId: number | undefined): HttpReply<TaskStatus[]> =>
  listOf(httpHelper.get(`Filter/TaskStatus?companyId=${companyId}`));

export const getTaskPriority = (companyId: number | undefined): HttpReply<TaskPriority[]> =>
  listOf(httpHelper.get(`Filter/TaskPriority?companyId=${companyId}`));

export const getProjectCategories = (companyId: number | undefined): HttpReply<ProjectCategory[]> =>
  listOf(httpHelper.get(`Filter/ProjectCategory?companyId=${companyId}`));

/** The server's path is spelt this way. */
export const getTrainingVideos = (): HttpReply<TrainingVideo[]> =>
  listOf(httpHelper.get('Filter/TrainigVideos'));

export const getCountries = (): HttpReply<Country[]> => listOf(httpHelper.get('Filter/Countries'));

/**
 * The country is part of the path, so its id must be known first: country 5 asks for
 * `Filter/Countries/5/States`.
 */
export const getStates = (countryId: number): HttpReply<CountryState[]> =>
  listOf(httpHelper.get(`Filter/Countries/${countryId}/States`));

export const getCrmStatuses = (): HttpReply<CrmStatus[]> => listOf(httpHelper.get('Filter/CRMStatus'));
