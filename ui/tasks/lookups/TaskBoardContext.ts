import { createContext, useContext, type Dispatch, type SetStateAction } from 'react';
import type { Client } from '@/core/types/client';
import type { ClientGroup } from '@/core/types/clientGroup';
import type { CompanyUser } from '@/core/types/companyUser';
import type { OptionItem } from '@/core/types/optionItem';
import type { Project, ProjectCategory } from '@/core/types/project';
import type { TaskStatus } from '@/core/types/taskStatus';
import type { Team } from '@/core/types/team';

/** The lists that every view of tasks needs, read once by the page that shows it. */
export interface TaskLookups {
  /** One choice for each company status and priority, without an "all" entry. */
  statusOptions: OptionItem<number>[];
  statusList: TaskStatus[];
  priorityOptions: OptionItem<number>[];
  /** These five begin with an "all" entry whose id is 0. */
  users: CompanyUser[];
  reviewers: CompanyUser[];
  clients: Client[];
  clientGroups: ClientGroup[];
  teams: Team[];
  projects: Project[];
  projectCategories: ProjectCategory[];
}

export interface TaskBoardContextValue extends TaskLookups {
  isList: boolean;
  /** Asks again for the lists that could not be read. */
  readMissing?: () => void;
  setStatusOptions?: (list: OptionItem<number>[]) => void;
  setPriorityOptions?: (list: OptionItem<number>[]) => void;
  /** These five put their "all" entry first. */
  setStatusList?: (list: TaskStatus[]) => void;
  setUsers?: (list: CompanyUser[]) => void;
  setReviewers?: (list: CompanyUser[]) => void;
  setTeams?: (list: Team[]) => void;
  setClientGroups?: (list: ClientGroup[]) => void;
  /** These two store exactly what they are given, or make it from the newest list. */
  setClients?: Dispatch<SetStateAction<Client[]>>;
  setProjects?: Dispatch<SetStateAction<Project[]>>;
  /** Replaces the client with the same id where it stands, or puts it first. */
  updateClients?: (client: Client) => void;
}

export const emptyLookups: TaskLookups = {
  statusOptions: [],
  statusList: [],
  priorityOptions: [],
  users: [],
  reviewers: [],
  clients: [],
  clientGroups: [],
  teams: [],
  projects: [],
  projectCategories: [],
};

export const TaskBoardContext = createContext<TaskBoardContextValue>({ ...emptyLookups, isList: false });

export const useTaskLookups = (): TaskBoardContextValue => useContext(TaskBoardContext);
