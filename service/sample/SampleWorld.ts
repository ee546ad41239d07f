import type { Tables } from '../store/Database';
import type { FileStore } from '../store/FileStore';
import type { TaskRow } from '../tasks/records';
import type { TaskWorld } from './addTasks';
import type { Random } from './random';

/** One firm of the sample, as the areas add to it. */
export interface SampleWorld extends TaskWorld {
  tables: Tables;
  files: FileStore;
  /** Each area has its own, so that what one adds changes nothing in the others. */
  random: Random;
  /** The task that shows every tab filled. */
  mainTask: TaskRow;
}
