import { useMemo } from 'react';
import { getClientGroup } from '@/core/api/clientGroupService';
import { asOptions, asUserOptions } from '@/core/controls/selects/asOptions';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import type { OptionItem } from '@/core/types/optionItem';
import type { TaskSchedule } from '@/core/types/taskSchedule';
import { getAllChecklistTemplates } from '@/tasks/checklist/checklistService';
import { withGroup } from './scheduleFields';

const none = (label: string, options: OptionItem<number>[]) => [{ value: 0, label }, ...options];
const always = { always: true };

/** What the schedule form offers; each list as soon as it is there. */
export function useScheduleChoices() {
  const { list: projects } = useLookup(lookups.projects, always);
  const { list: clients } = useLookup(lookups.clients, always);
  const { list: users } = useLookup(lookups.users, always);
  const { list: groups } = useLookup(lookups.clientGroups, always);
  const { data: templates } = useLatestRead('all', async () => (await getAllChecklistTemplates())?.data);

  const options = useMemo(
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
  return {
    ...options,
    /** Gives the step that adds the group's clients to those chosen; nothing when it could not be read. */
    readGroup: async (id: number) => {
      const members = (await getClientGroup(id))?.data?.model?.clientGroupClients;
      return (
        members &&
        ((chosen: TaskSchedule['clients']) =>
          withGroup(
            chosen,
            clients,
            members.map(({ clientId }) => clientId),
          ))
      );
    },
  };
}
