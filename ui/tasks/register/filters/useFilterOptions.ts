import { useMemo } from 'react';
import type { TaskTag } from '@/core/types/taskTag';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { getDisplayName } from '@/core/sheet/names/taskNames';
import type { CheckListOption } from '@/core/sheet/filters/FilterCheckList';
import { joinPeople } from './joinPeople';

interface Listed {
  id: number;
  name?: string | null;
  colorCode?: string | null;
}
type Options = readonly CheckListOption<number>[];

/** Without the lists' "all" entry: here nothing ticked means all. */
const named = (list: readonly Listed[]): Options =>
  list.filter(({ id }) => id !== 0).map(({ id, name }) => ({ value: id, label: name ?? '' }));

const coloured = (list: readonly Listed[]): Options =>
  list
    .filter(({ id }) => id !== 0)
    .map(({ id, name, colorCode }) => ({ value: id, label: name ?? '', color: colorCode }));

const people = (list: Parameters<typeof joinPeople>[0]): Options =>
  list.filter(({ id }) => id !== 0).map(({ id }) => ({ value: id, label: getDisplayName(id, list) }));

/** The choices of the header's check filters; a list of thousands is built only when it changes. */
export function useFilterOptions(allTags: readonly TaskTag[]) {
  const { clients, projects, users, reviewers, statusList, teams } = useTaskLookups();
  return {
    client: useMemo(() => named(clients), [clients]),
    project: useMemo(() => named(projects), [projects]),
    assignee: useMemo(() => people(users), [users]),
    reviewer: useMemo(() => people(joinPeople(users, reviewers)), [users, reviewers]),
    status: useMemo(() => coloured(statusList), [statusList]),
    team: useMemo(() => named(teams), [teams]),
    tags: useMemo(() => coloured(allTags), [allTags]),
  };
}
