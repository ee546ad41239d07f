import { useState } from 'react';
import { useLocation } from 'react-router';
import { getTask, isTaskGone } from '@/core/api/taskService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { draftsOf } from '@/core/records/draftsOf';
import { useDraft } from '@/core/records/useDraft';
import { appRoutes } from '@/core/tables/appRoutes';
import type { Task } from '@/core/types/task';
import { getTaskTags } from '@/tasks/tags/taskTagService';
import { cloneOf, copyOfParent, copyOfTask, newTask } from './copy/taskCopy';
import { taskLabels } from './copy/taskLabels';

const drafts = draftsOf<Task>('taskDrafts', { labels: taskLabels, keepsStart: true });

const NEW = 'new';
const PARENT = 'parent:';

/** A task's id, a parent to start from, or nothing. */
function useOpened(id: number | string | undefined): number | string {
  const { pathname, search } = useLocation();
  if (id) return Number(id);
  const parentId = pathname === appRoutes.TaskPage && new URLSearchParams(search).get('p_id');
  return parentId ? PARENT + parentId : NEW;
}

/** One task while it is edited: read by its id, started from the parent that the address names, new, or a clone. */
export function useTaskCopy(id: number | string | undefined) {
  const opened = useOpened(id);
  /** What the form has turned what was opened into: the task that was created there, or a clone. */
  const [turned, setTurned] = useState<{ opened: number | string; into: number | string }>();
  // Another task was opened: what the last one was turned into must not stand in for it.
  if (turned && turned.opened !== opened) setTurned(undefined);
  const source = turned?.opened === opened ? turned.into : opened;
  const isStored = typeof source === 'number';
  const parentId = !isStored && source.startsWith(PARENT) && source.slice(PARENT.length);

  const [empty] = useState(newTask);
  const [gone, setGone] = useState<number>();
  const [reads, setReads] = useState(0);
  const read = useLatestRead<Task>(isStored || parentId ? source : null, async () => {
    if (parentId) {
      const parent = (await getTask(parentId))?.data;
      return parent && copyOfParent(parent, parentId);
    }
    if (!isStored) return undefined;
    const [reply, tags] = await Promise.all([getTask(source), getTaskTags(source)]);
    if (!reply?.data && (await isTaskGone(source))) setGone(source);
    if (!reply?.data) return undefined;
    setReads((count) => count + 1);
    return copyOfTask(reply.data, Array.isArray(tags?.data) ? tags.data : (task.tags ?? []));
  });
  const draft = useDraft(drafts, source, source === NEW ? empty : read.data);
  const task: Task = draft.value ?? empty;
  const { become, discard } = draft;

  const turnInto = (into: number | string, edit: (old: Task) => Task) => {
    become(into, edit);
    setTurned({ opened, into });
  };

  return {
    ...draft,
    task,
    status: draft.value ? ('ready' as const) : read.failed ? ('failed' as const) : ('reading' as const),
    isGone: gone === source,
    isRereading: draft.value !== undefined && read.loading,
    /** How often it was read: the tabs beside it follow. */
    reads,
    fetchTask: read.reload,
    createdId: turned?.opened === opened && isStored ? source : undefined,
    /** From now on the form is the task that was created. */
    markCreated: (newId: number) => turnInto(newId, (old) => ({ ...old, id: newId })),
    /** What was changed before goes with the copy; the original stays as it is stored. */
    cloneTask: () => {
      // A copy of what is still being read would stay empty for good.
      if (draft.value) turnInto(`${NEW} ${crypto.randomUUID()}`, cloneOf);
    },
    /** The task as it is stored, or an empty one, in place of what is typed. */
    discard: () => {
      discard();
      if (!isStored) setTurned(undefined);
    },
  };
}

export type TaskCopy = ReturnType<typeof useTaskCopy>;
