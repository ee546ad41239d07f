/*
 * Task lookups are read from the shared lookup store and handed to the page through one memoized
 * context value. `useOnOpening` puts an "all" entry in front for display, while the setters strip
 * entries with id 0 before they write back, so that entry stays out of what is stored. Clients
 * take a further step through `useAddedFirst`, which orders them for this page. Options set
 * through the context are kept in local state and are lost when the provider unmounts.
 */
import { useMemo, useState, type ReactNode, type SetStateAction } from 'react';
import { asOptions } from '@/core/controls/selects/asOptions';
import { lookups, type Lookup } from '@/core/lookups/lookups';
import { changeLookup, useLookup } from '@/core/lookups/useLookup';
import { getUserLoginData, isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import type { TaskPriority } from '@/core/types/taskPriority';
import { TaskBoardContext, type TaskBoardContextValue, type TaskLookups } from './TaskBoardContext';
import { useAddedFirst } from './useAddedFirst';

/**
 * Defined once at module level so that each entry stays the same object; a new one on every render
 * would defeat the memo in `useOnOpening`.
 */
const all = {
  users: { id: 0, userName: 'All Users' },
  reviewers: { id: 0, userName: 'All Reviewers' },
  clients: { id: 0, name: 'All Clients' },
  clientGroups: { id: 0, name: 'All Client Groups' },
  teams: { id: 0, name: 'All Teams' },
};

/**
 * An empty `displayLabel` falls back to the name as well, which `??` would not do.
 */
const toPriorityOptions = (list: TaskPriority[]) =>
  list.map(({ id, name, displayLabel }) => ({ value: id, label: displayLabel || name }));

/** The list last known, read again when the page opens. */
function useOnOpening<T extends { id: number }>(lookup: Lookup<T>, allEntry?: T, isWanted = true) {
  // Without a token, or when the list is not wanted, `useLookup` still runs but gets no lookup.
  // Skipping the call instead would change the order of hooks between renders.
  const isAsked = isWanted && Boolean(getUserLoginData()?.token);
  const { list, isKnown, isMissing, reload } = useLookup(isAsked ? lookup : undefined, { always: true });
  // The "all" entry waits until the list is known: a known but empty list gives one entry, an
  // unknown one gives the list as it is.
  const offered = useMemo(
    () => (allEntry && isKnown ? [allEntry, ...list] : list),
    [allEntry, isKnown, list],
  );
  return { list: offered, isMissing, reload };
}

const withoutAll = <T extends { id: number }>(list: T[]) => list.filter(({ id }) => id !== 0);
/**
 * Replaces the whole list, whatever was stored before; `change` below can also build on the newest
 * list.
 */
const put =
  <T extends { id: number }>(lookup: Lookup<T>) =>
  (list: T[]) =>
    changeLookup(lookup, () => withoutAll(list));

/** Gives the change the list as the page sees it. */
const change =
  <T extends { id: number }>(lookup: Lookup<T>, allEntry?: T) =>
  (next: SetStateAction<T[]>) =>
    changeLookup(lookup, (old) =>
      withoutAll(typeof next === 'function' ? next(allEntry ? [allEntry, ...old] : old) : next),
    );

/**
 * Created once, so the setters keep their identity between renders, which the callbacks in
 * `useAddedFirst` depend on. Projects are passed without an "all" entry, so a change function sees
 * them just as they are stored.
 */
const listSetters = {
  setStatusList: put(lookups.statuses),
  setUsers: put(lookups.users),
  setReviewers: put(lookups.reviewers),
  setTeams: put(lookups.teams),
  setClientGroups: put(lookups.clientGroups),
  setClients: change(lookups.clients, all.clients),
  setProjects: change(lookups.projects),
} satisfies Partial<TaskBoardContextValue>;

/** The lookups of a page of tasks: those last known at once, newer ones as they arrive. */
export function TaskBoardContextProvider({ children }: { children: ReactNode }) {
  const reads = {
    statusList: useOnOpening(lookups.statuses),
    priorities: useOnOpening(lookups.priorities),
    projects: useOnOpening(lookups.projects),
    projectCategories: useOnOpening(
      lookups.projectCategories,
      undefined,
      isFeatureFlagOn(featureFlags.CategoryInProject),
    ),
    clients: useOnOpening(lookups.clients, all.clients),
    clientGroups: useOnOpening(lookups.clientGroups, all.clientGroups),
    users: useOnOpening(lookups.users, all.users),
    reviewers: useOnOpening(lookups.reviewers, all.reviewers),
    teams: useOnOpening(lookups.teams, all.teams),
  };
  // Empty until one of the two option setters is called; from then on the options set there win
  // over the derived ones, even when newer lists arrive.
  const [ownOptions, setOwnOptions] = useState<
    Partial<Pick<TaskLookups, 'statusOptions' | 'priorityOptions'>>
  >({});

  const clients = useAddedFirst(reads.clients.list, listSetters.setClients);

  // The keys of `reads` are the same on every render, so the dependency array below keeps the
  // constant length that React expects.
  const lists = Object.values(reads).map(({ list }) => list);
  const missing = Object.values(reads).filter(({ isMissing }) => isMissing);
  // The order of the spreads matters: `ownOptions` has to follow the derived options, and
  // `clients` has to follow `listSetters`, whose `setClients` it replaces with the one that
  // remembers added clients.
  const value = useMemo(
    (): TaskBoardContextValue => ({
      statusList: reads.statusList.list,
      statusOptions: asOptions(reads.statusList.list),
      priorityOptions: toPriorityOptions(reads.priorities.list),
      projects: reads.projects.list,
      projectCategories: reads.projectCategories.list,
      clientGroups: reads.clientGroups.list,
      users: reads.users.list,
      reviewers: reads.reviewers.list,
      // A team choice stands on "All Teams" before the teams are known.
      teams: reads.teams.list.length ? reads.teams.list : [all.teams],
      ...ownOptions,
      ...listSetters,
      ...clients,
      // Merging into the old state keeps priority options that were set earlier.
      setStatusOptions: (statusOptions) => setOwnOptions((old) => ({ ...old, statusOptions })),
      setPriorityOptions: (priorityOptions) => setOwnOptions((old) => ({ ...old, priorityOptions })),
      isList: false,
      readMissing: () => missing.forEach(({ reload }) => reload()),
    }),
    // The lists themselves say whether anything changed.
    // eslint-disable-next-line react-hooks/exhaustive-deps
    [...lists, clients.clients, missing.length, ownOptions],
  );
  return <TaskBoardContext value={value}>{children}</TaskBoardContext>;
}
