import type { Call } from '../../http/call';
import type { ScheduleRow } from '../records';

type For = Pick<ScheduleRow, 'clients' | 'clientGroupId'>;

function clientIdsOf({ tables }: Call, { clients, clientGroupId }: For): number[] {
  const group = tables.clientGroups.get(clientGroupId)?.clientIds ?? [];
  return [...clients.map(({ clientId }) => clientId), ...group];
}

/** One that is for clients is for those who see any of them. */
export function maySeeSchedule(call: Call, schedule: For): boolean {
  if (!call.onlyClients) return true;
  const ids = clientIdsOf(call, schedule);
  return !ids.length || ids.some((id) => call.maySeeClient(id));
}

export const mayChangeSchedule = (call: Call, schedule: For): boolean =>
  !call.onlyClients || clientIdsOf(call, schedule).every((id) => call.maySeeClient(id));

export const visibleSchedules = (call: Call): ScheduleRow[] =>
  call.tables.taskSchedules.of(call.companyId).filter((schedule) => maySeeSchedule(call, schedule));
