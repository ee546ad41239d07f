/*
 * Turns the lookup lists and the tags into the options of the header's check filters. Each list
 * has its own memo, so a change of the teams, say, leaves the other options as they are. The
 * reviewer options come from joinPeople and thus offer the users first, then the reviewers missing
 * among them.
 */
import { useMemo } from 'react';
import type { TaskTag } from '@/core/types/taskTag';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { coloured, named } from '@/core/sheet/columns/filterOptions';
import { getDisplayName } from '@/core/sheet/names/taskNames';
import type { CheckListOption } from '@/core/sheet/filters/FilterCheckList';
import { joinPeople } from './joinPeople';

type Options = readonly CheckListOption<number>[];

/**
 * Leaves out the entry with id 0, which stands for everybody and not for a person: "All Users"
 * with id 0 and Meera with id 8 give one option, with value 8.
 */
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
    status: useMemo(() => coloured(statusList.filter(({ id }) => id !== 0)), [statusList]),
    team: useMemo(() => named(teams), [teams]),
    tags: useMemo(() => coloured(allTags), [allTags]),
  };
}
