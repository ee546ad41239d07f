import { useCallback, useEffect, type FocusEvent } from 'react';
import type { Task } from '@/core/types/task';
import type { FillIn } from '@/core/records/useDraft';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';

const isEstimate = (element: Element | null) =>
  Boolean(element?.getAttribute('name')?.startsWith('estimated'));

/**
 * What a task that isn't stored yet fills in by itself: its first status and priority, a title from
 * project and client, and the project's usual time. What the user has entered stays.
 * Answers with the form's `onBlur`: a time that is left empty is the usual one.
 */
export function useAutomaticFields(task: Task, fillIn: FillIn<Task>, isStored: boolean) {
  const { statusOptions, priorityOptions, projects, clients } = useTaskLookups();
  const status = statusOptions[0]?.value;
  const priorityId = priorityOptions[0]?.value;
  useEffect(() => {
    if (!isStored)
      fillIn((old) => ({ ...old, status: old.status ?? status, priorityId: old.priorityId ?? priorityId }));
  }, [isStored, status, priorityId, fillIn]);

  const project = isStored ? undefined : projects.find(({ id }) => String(id) === String(task.projectId));
  const client = isStored ? undefined : clients.find(({ id }) => id === task.clientId);
  const title = project && client && `${project.name} for ${client.name}`;
  useEffect(() => {
    if (title) fillIn((old, start) => (old.title && old.title !== start.title ? old : { ...old, title }));
  }, [title, fillIn]);

  const estimate = project?.defaultEstimate;
  const fillUsualTime = useCallback(() => {
    if (estimate == null || estimate === '') return;
    const usual = Number.parseInt(String(estimate), 10) || 0;
    fillIn((old) => ({ ...old, estimatedMinutes: old.estimatedMinutes ?? usual }));
  }, [estimate, fillIn]);
  useEffect(fillUsualTime, [fillUsualTime]);

  /** Filled in while the time is typed anew, it would mix with what is typed. */
  return (event: FocusEvent) => {
    if (isEstimate(event.target) && !isEstimate(event.relatedTarget)) fillUsualTime();
  };
}
