import { getClientGroups } from '../api/clientGroupService';
import { getAllClients, getClientSearch } from '../api/clientService';
import {
  getCountries,
  getCrmStatuses,
  getProjectCategories,
  getStates,
  getTaskPriority,
  getTaskStatus,
} from '../api/lookupService';
import { getProjects } from '../api/projectService';
import { getInvoiceStatuses } from '../api/taskFeeService';
import { getAllTeams } from '../api/teamService';
import { getAllReviewers, getAllUsers } from '../api/userService';
import type { HttpReply } from '../http/httpHelper';
import { getUserCompanyId } from '../session/loginStore';

/** A list that many screens offer. An area makes its own in the same way: `{ key, read }`. */
export interface Lookup<T> {
  key: string;
  read: () => HttpReply<T[]>;
}

const lookup = <T>(key: string, read: () => HttpReply<T[]>): Lookup<T> => ({ key, read });

/** The firm's lists, each with the one way to read it. */
export const lookups = {
  statuses: lookup('statuses', () => getTaskStatus(getUserCompanyId())),
  priorities: lookup('priorities', () => getTaskPriority(getUserCompanyId())),
  projects: lookup('projects', () => getProjects(getUserCompanyId())),
  projectCategories: lookup('projectCategories', () => getProjectCategories(getUserCompanyId())),
  clients: lookup('clients', () => getAllClients(getUserCompanyId())),
  inactiveClients: lookup('inactiveClients', () => getClientSearch(getUserCompanyId(), true)),
  clientGroups: lookup('clientGroups', () => getClientGroups()),
  users: lookup('users', () => getAllUsers(getUserCompanyId())),
  reviewers: lookup('reviewers', () => getAllReviewers()),
  teams: lookup('teams', () => getAllTeams(getUserCompanyId())),
  countries: lookup('countries', () => getCountries()),
  crmStatuses: lookup('crmStatuses', () => getCrmStatuses()),
  invoiceStatuses: lookup('invoiceStatuses', () => getInvoiceStatuses()),
};

/** Whose states are offered where no other country is known. */
export const INDIA = 1;

/** The states of one country; `undefined` for none chosen. */
export const statesOf = (countryId: number | null | undefined) =>
  countryId ? lookup(`states ${countryId}`, () => getStates(countryId)) : undefined;
