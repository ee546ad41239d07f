import { useMemo } from 'react';
import { asOptions, asUserOptions } from '@/core/controls/selects/asOptions';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import type { OptionItem } from '@/core/types/optionItem';
import { getAllChecklistTemplates } from '@/tasks/checklist/checklistService';

const none = (label: string, options: OptionItem<number>[]) => [{ value: 0, label }, ...options];
const always = { always: true };

/** What the schedule form offers; each list as soon as it is there. */
export function useScheduleChoices() {
  const { list: projects } = useLookup(lookups.projects, always);
  const { list: clients } = useLookup(lookups.clients, always);
  const { list: users } = useLookup(lookups.users, always);
  const { list: groups } = useLookup(lookups.clientGroups, always);
  const { data: templates } = useLatestRead('all', async () => (await getAllChecklistTemplates())?.data);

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
