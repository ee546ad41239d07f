import { changeTask } from '@/core/api/taskService';
import type { Lay } from '@/core/records/useDraft';
import type { ConstraintValue } from '@/core/types/statusConstraint';
import type { Task } from '@/core/types/task';
import { bodyOf, copyOfTask, withLevels } from './taskCopy';

/** Stores what is typed, laid over the task as it is by now. */
export const changeLaid = (id: number, lay: Lay<Task>, tags: Task['tags'] = [], values?: ConstraintValue[]) =>
  changeTask(id, (newest) => {
    const laid = lay(copyOfTask(newest, tags));
    const isOrdered = laid?.taskReviewers === newest.taskReviewers;
    return laid && bodyOf(isOrdered ? laid : withLevels(laid), values);
  });
