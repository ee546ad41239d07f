import { httpHelper, type HttpReply } from '../http/httpHelper';
import type { Country, CountryState } from '../types/country';
import type { ProjectCategory } from '../types/project';
import type { TaskPriority } from '../types/taskPriority';
import type { TaskStatus } from '../types/taskStatus';
import type { TrainingVideo } from '../types/trainingVideo';

export const getTaskStatus = (companyId: number | undefined): HttpReply<TaskStatus[]> =>
  httpHelper.get(`Filter/TaskStatus?companyId=${companyId}`);

export const getTaskPriority = (companyId: number | undefined): HttpReply<TaskPriority[]> =>
  httpHelper.get(`Filter/TaskPriority?companyId=${companyId}`);

export const getProjectCategories = (companyId: number | undefined): HttpReply<ProjectCategory[]> =>
  httpHelper.get(`Filter/ProjectCategory?companyId=${companyId}`);

/** The server's path is spelt this way. */
export const getTrainingVideos = (): HttpReply<TrainingVideo[]> => httpHelper.get('Filter/TrainigVideos');

export const getCountries = (): HttpReply<Country[]> => httpHelper.get('Filter/Countries');

export const getStates = (countryId: number): HttpReply<CountryState[]> =>
  httpHelper.get(`Filter/Countries/${countryId}/States`);
