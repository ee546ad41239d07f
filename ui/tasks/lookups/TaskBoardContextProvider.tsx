import { useEffect, useMemo, useState, type ReactNode, type SetStateAction } from 'react';
import { getClientGroups } from '@/core/api/clientGroupService';
import { getAllClients } from '@/core/api/clientService';
import { getProjectCategories, getTaskPriority, getTaskStatus } from '@/core/api/lookupService';
import { getProjects } from '@/core/api/projectService';
import { getAllTeams } from '@/core/api/teamService';
import { getAllReviewers, getAllUsers } from '@/core/api/userService';
import type { HttpReply } from '@/core/http/httpHelper';
import { asOptions } from '@/core/controls/selects/asOptions';
import { getUserCompanyId, getUserLoginData, isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import type { TaskPriority } from '@/core/types/taskPriority';
import {
  emptyLookups,
  TaskBoardContext,
  type TaskBoardContextValue,
  type TaskLookups,
} from './TaskBoardContext';

const all = {
  users: { id: 0, userName: 'All Users' },
  reviewers: { id: 0, userName: 'All Reviewers' },
  clients: { id: 0, name: 'All Clients' },
  clientGroups: { id: 0, name: 'All Client Groups' },
  teams: { id: 0, name: 'All Teams' },
  statusList: { id: 0, name: 'All Status', masterId: 0, colorCode: '' },
};

const toPriorityOptions = (list: TaskPriority[]) =>
  list.map(({ id, name, displayLabel }) => ({ value: id, label: displayLabel || name }));

/** Reads the lookups once for the page around which it stands; a list that can't be read stays as it is. */
export function TaskBoardContextProvider({ children }: { children: ReactNode }) {
  const [lookups, setLookups] = useState<TaskLookups>(() => ({ ...emptyLookups, teams: [all.teams] }));

  /** The reads that failed, to be made again. */
  const [missing] = useState(() => new Set<() => void>());

  const setters = useMemo(() => {
    const put = (change: Partial<TaskLookups>) => setLookups((old) => ({ ...old, ...change }));
    const setList =
      <K extends 'clients' | 'projects'>(name: K) =>
      (next: SetStateAction<TaskLookups[K]>) =>
        setLookups((old) => ({ ...old, [name]: typeof next === 'function' ? next(old[name]) : next }));
    return {
      put,
      setStatusOptions: (statusOptions) => put({ statusOptions }),
      setPriorityOptions: (priorityOptions) => put({ priorityOptions }),
      setStatusList: (list) => put({ statusList: [all.statusList, ...list] }),
      setUsers: (list) => put({ users: [all.users, ...list] }),
      setReviewers: (list) => put({ reviewers: [all.reviewers, ...list] }),
      setTeams: (list) => put({ teams: [all.teams, ...list] }),
      setClientGroups: (list) => put({ clientGroups: [all.clientGroups, ...list] }),
      setClients: setList('clients'),
      setProjects: setList('projects'),
      updateClients: (client) =>
        setLookups(({ clients, ...old }) => ({
          ...old,
          clients: clients.some(({ id }) => id === client.id)
            ? clients.map((known) => (known.id === client.id ? client : known))
            : [client, ...clients],
        })),
    } satisfies Partial<TaskBoardContextValue> & { put: (change: Partial<TaskLookups>) => void };
  }, []);

  useEffect(() => {
    if (!getUserLoginData()?.token) return undefined;
    let open = true;
    const companyId = getUserCompanyId();
    const read = async <T,>(ask: () => HttpReply<T[]>, store: (list: T[]) => void) => {
      const list = (await ask())?.data;
      if (!open) return;
      if (Array.isArray(list)) store(list);
      else missing.add(() => void read(ask, store));
    };
    const { put } = setters;
    void read(
      () => getTaskStatus(companyId),
      (list) => put({ statusList: list, statusOptions: asOptions(list) }),
    );
    void read(
      () => getProjects(companyId),
      (projects) => put({ projects }),
    );
    if (isFeatureFlagOn(featureFlags.CategoryInProject)) {
      void read(
        () => getProjectCategories(companyId),
        (projectCategories) => put({ projectCategories }),
      );
    }
    void read(
      () => getAllClients(companyId),
      (list) => put({ clients: [all.clients, ...list] }),
    );
    void read(getClientGroups, setters.setClientGroups);
    void read(() => getAllUsers(companyId), setters.setUsers);
    void read(getAllReviewers, setters.setReviewers);
    void read(
      () => getTaskPriority(companyId),
      (list) => put({ priorityOptions: toPriorityOptions(list) }),
    );
    void read(() => getAllTeams(companyId), setters.setTeams);
    return () => {
      open = false;
      missing.clear();
    };
  }, [setters, missing]);

  const value = useMemo(() => {
    const { put: _put, ...offered } = setters;
    const readMissing = () => {
      const again = [...missing];
      missing.clear();
      again.forEach((read) => read());
    };
    return { ...lookups, ...offered, isList: false, readMissing };
  }, [lookups, setters, missing]);
  return <TaskBoardContext value={value}>{children}</TaskBoardContext>;
}
