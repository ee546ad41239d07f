import type { Call } from '../../http/call';
import type { ScheduleRow } from '../records';

/** Its group has only filled the list of its clients. */
type For = Pick<ScheduleRow, 'clients'>;

/** One that is for clients is for those who see any of them. */
export const maySeeSchedule = (call: Call, { clients }: For): boolean =>
  !clients.length || clients.some(({ clientId }) => call.maySeeClient(clientId));

export const mayChangeSchedule = (call: Call, { clients }: For): boolean =>
  clients.every(({ clientId }) => call.maySeeClient(clientId));

export const visibleSchedules = (call: Call): ScheduleRow[] =>
  call.tables.taskSchedules.of(call.companyId).filter((schedule) => maySeeSchedule(call, schedule));
