/*
 * Fits the shared tag picker to tasks by handing it the requests for task tags and the task's id
 * as the owner's.
 */
import type { TagCalls } from '@/core/tags/tagCalls';
import { TagPicker } from '@/core/tags/TagPicker';
import type { TaskTag } from '@/core/types/taskTag';
import {
  assignTagToTask,
  createTaskTag,
  deleteTaskTag,
  getAllTaskTags,
  removeTagFromTask,
  taskTags,
  updateTaskTag,
} from './taskTagService';

/**
 * Made once, outside the component, so the picker gets the same object at each render.
 */
const calls: TagCalls = {
  getAll: getAllTaskTags,
  create: createTaskTag,
  update: updateTaskTag,
  destroy: deleteTaskTag,
  assign: assignTagToTask,
  unassign: removeTagFromTask,
  offered: taskTags,
  owners: 'tasks',
};

interface Props {
  taskId: number;
  initialTags?: readonly TaskTag[];
  onChange?: (tags: TaskTag[]) => void;
}

export const TaskTagPicker = ({ taskId, ...props }: Props) => (
  <TagPicker calls={calls} ownerId={taskId} {...props} />
);
