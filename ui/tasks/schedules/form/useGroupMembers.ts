import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { getClientGroup } from '@/core/api/clientGroupService';
import { showErrorToast } from '@/core/feedback/toasts';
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
  const { t } = useTranslation();
  /** Groups whose clients the schedule doesn't have yet; those without a reading could not be read. */
  const missing = useRef(new Map<number, Promise<AddMembers | undefined> | undefined>());
  return {
    read: async (id: number) => {
      const reading = readGroup(id);
      missing.current.set(id, reading);
      const add = await reading;
      if (add) missing.current.delete(id);
      else {
        missing.current.set(id, undefined);
        showErrorToast(t('records.membersNotRead'));
      }
      return add;
    },
    /** The schedule with the clients that are still missing; nothing when they could not be read. */
    complete: async (schedule: TaskSchedule): Promise<TaskSchedule | undefined> => {
      let { clients } = schedule;
      for (const [id, reading] of missing.current) {
        // Another group has been chosen in place of the one that could not be read.
        if (!reading && id !== schedule.clientGroupId) continue;
        const add = await (reading ?? readGroup(id));
        if (!add) return undefined;
        clients = add(clients);
      }
      return { ...schedule, clients };
    },
  };
}
