import { useRef } from 'react';
import { getClientGroup } from '@/core/api/clientGroupService';
import { lookups } from '@/core/lookups/lookups';
import { awaitLookup } from '@/core/lookups/useLookup';
import type { TaskSchedule } from '@/core/types/taskSchedule';
import { withGroup } from './scheduleFields';

type AddMembers = (chosen: TaskSchedule['clients']) => NonNullable<TaskSchedule['clients']>;

/** Gives the step that adds the group's clients to those chosen; nothing when they could not be read. */
async function readGroup(id: number): Promise<AddMembers | undefined> {
  const [group, clients] = await Promise.all([getClientGroup(id), awaitLookup(lookups.clients)]);
  const members = group?.data?.model?.clientGroupClients?.map(({ clientId }) => clientId);
  return members && clients && ((chosen) => withGroup(chosen, clients, members));
}

/** The clients of a chosen group take a moment to come; a schedule saved meanwhile must not lack them. */
export function useGroupMembers() {
  const awaited = useRef(new Set<Promise<AddMembers | undefined>>());
  return {
    read: async (id: number) => {
      const reading = readGroup(id);
      awaited.current.add(reading);
      const add = await reading;
      awaited.current.delete(reading);
      return add;
    },
    /** The schedule with the clients still on their way; nothing when they could not be read. */
    complete: async (schedule: TaskSchedule): Promise<TaskSchedule | undefined> => {
      const groups = await Promise.all(awaited.current);
      return groups.reduce<TaskSchedule | undefined>(
        (whole, add) => whole && add && { ...whole, clients: add(whole.clients) },
        schedule,
      );
    },
  };
}
