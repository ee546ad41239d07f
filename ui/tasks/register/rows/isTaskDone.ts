import { taskMasterStatusEnum } from '@/core/tables/taskBoardTables';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskStatus } from '@/core/types/taskStatus';

/** The register's rows bring their status by name. */
export const isTaskDone = ({ status }: TaskListEntry, statusList: readonly TaskStatus[]): boolean =>
  statusList.find(({ name }) => name === status)?.masterId === taskMasterStatusEnum.Done;
