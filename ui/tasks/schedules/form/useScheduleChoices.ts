/*
 * Reads the five lookup lists that the schedule form chooses from and turns them into options for
 * its selects.
 */
import { useMemo } from 'react';
import { asOptions, asUserOptions } from '@/core/controls/selects/asOptions';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import type { OptionItem } from '@/core/types/optionItem';
import { templateLists } from '@/tasks/checklist/templateLists';

/**
 * Puts an entry with the value 0 first, so that a select can go back to no choice.
 */
const none = (label: string, options: OptionItem<number>[]) => [{ value: 0, label }, ...options];
/**
 * Made once outside the hook, so its identity stays the same between renders.
 */
const always = { always: true };

/** What the schedule form offers; each list as soon as it is there. */
export function useScheduleChoices() {
  const { list: projects } = useLookup(lookups.projects, always);
  const { list: clients } = useLookup(lookups.clients, always);
  const { list: users } = useLookup(lookups.users, always);
  const { list: groups } = useLookup(lookups.clientGroups, always);
  const { list: templates } = useLookup(templateLists.own, always);

  // Options keep their identity until a list changes. Clients and people get no entry for 0.
  return useMemo(
    () => ({
      projects: none('Select One', asOptions(projects)),
      clients: asOptions(clients),
      users: none('Select One', asUserOptions(users)),
      people: asUserOptions(users),
      clientGroups: none('Select One', asOptions(groups)),
      templates: none('None', asOptions(templates)),
    }),
    [projects, clients, users, groups, templates],
  );
}
