import type { Tables } from '../../store/Database';
import type { FileStore } from '../../store/FileStore';
import type { ClientRow, ProjectRow, StatusRow, TagRow, TaskRow, UserRow } from '../../store/rows';
import type { Random } from './random';

/** The people, clients and lists of one firm, with which its tasks are made. */
export interface TaskWorld {
  companyId: number;
  users: UserRow[];
  reviewers: UserRow[];
  clients: ClientRow[];
  projects: ProjectRow[];
  statuses: StatusRow[];
  priorityIds: number[];
  tags: TagRow[];
}

/** One firm of the sample, as the areas add to it. */
export interface SampleWorld extends TaskWorld {
  tables: Tables;
  files: FileStore;
  /** Each area has its own, so that what one adds changes nothing in the others. */
  random: Random;
  /** The task that shows every tab filled. */
  mainTask: TaskRow;
}
