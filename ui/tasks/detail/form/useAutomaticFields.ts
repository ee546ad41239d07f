import { useCallback, useEffect, useEffectEvent, useRef, useState, type FocusEvent } from 'react';
import type { Project } from '@/core/types/project';
import type { Task, TypedNumber } from '@/core/types/task';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { splitEstimate } from '@/core/projects/projectEstimate';
import { followTitle, type SetTask } from '@/tasks/detail/copy/taskCopy';

/** A typed "0" is an answer, the number 0 only says that nothing was entered yet. */
const isOpen = (part: TypedNumber | null | undefined) => part == null || part === '' || part === 0;

/** The project's usual time; nothing when it has none. */
function usualTime(estimate: Project['defaultEstimate']) {
  if (estimate == null || estimate === '') return undefined;
  const [estimatedHours, estimatedMinutes] = splitEstimate(estimate);
  return { estimatedHours, estimatedMinutes };
}

const isEstimate = (element: Element | null) =>
  Boolean(element?.getAttribute('name')?.startsWith('estimated'));

/** Matches no title, so that the one there is taken for the user's own. */
const OWN_TITLE = '\0';

/**
 * What a task that isn't stored yet fills in by itself: its first status and priority, a title from
 * project and client, and the project's usual time. Each change touches only its own fields of the copy.
 * Answers with the form's `onBlur`: a time that is left empty is the usual one.
 */
export function useAutomaticFields(task: Task, setTask: SetTask, isStored: boolean, isBegun = false) {
  const { statusOptions, priorityOptions, projects, clients } = useTaskLookups();

  // Lists that are read again must not undo a choice made meanwhile.
  const chosenFor = useRef<Partial<Record<'status' | 'priorityId', boolean>>>({});
  useEffect(() => {
    chosenFor.current = {};
  }, [isStored]);
  useEffect(() => {
    if (isStored) return;
    const fill = (field: 'status' | 'priorityId', first: number | undefined) => {
      const keeps = isBegun || chosenFor.current[field];
      chosenFor.current[field] = first !== undefined;
      setTask((old) => ({ ...old, [field]: (keeps && old[field]) || first }));
    };
    fill('status', statusOptions[0]?.value);
    fill('priorityId', priorityOptions[0]?.value);
  }, [isStored, isBegun, statusOptions, priorityOptions, setTask]);

  const project = isStored ? undefined : projects.find(({ id }) => String(id) === String(task.projectId));
  const client = isStored ? undefined : clients.find(({ id }) => id === task.clientId);

  /** The title written last by itself, or the first that there was; another one is the user's own. */
  const [remembered, setRemembered] = useState(isBegun ? OWN_TITLE : '');
  const [opened, setOpened] = useState({ isStored, title: task.title });
  if (opened.isStored !== isStored) setOpened({ isStored, title: task.title });
  // A title put into the empty field at one go is the user's own, too.
  const first = remembered || (isStored ? '' : opened.title || (task.title && OWN_TITLE));
  const follow = useEffectEvent(() => {
    const followed = (title: string) =>
      followTitle({ title, remembered: first }, project?.name, client?.name);
    setRemembered(followed(task.title).remembered);
    setTask((old) => ({ ...old, title: followed(old.title).title }));
  });
  useEffect(() => {
    if (!isStored) follow();
  }, [isStored, project?.name, client?.name, first]);

  const estimate = project?.defaultEstimate;
  const fillUsualTime = useCallback(() => {
    const usual = usualTime(estimate);
    if (!usual) return;
    setTask((old) =>
      isOpen(old.estimatedHours) && isOpen(old.estimatedMinutes) ? { ...old, ...usual } : old,
    );
  }, [estimate, setTask]);
  useEffect(fillUsualTime, [fillUsualTime]);

  /** Filled in while the time is typed anew, it would mix with what is typed. */
  return (event: FocusEvent) => {
    if (isEstimate(event.target) && !isEstimate(event.relatedTarget)) fillUsualTime();
  };
}
