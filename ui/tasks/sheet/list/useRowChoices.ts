import { useMemo } from 'react';
import type { OptionItem } from '@/core/types/optionItem';
import { named, people } from '@/core/sheet/columns/filterOptions';
import { clientNameOf, nameOnTask, projectNameOf } from '@/core/sheet/names/taskNames';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';

type Choice = OptionItem<number>;

/** The choices with those that a task still holds, such as a client who has been made inactive. */
function withPresent(choices: Choice[], present: readonly Choice[]): Choice[] {
  const known = new Set(choices.map(({ value }) => value));
  const others = present.filter(({ value, label }) => label && !known.has(value));
  return others.length > 0 ? [...choices, ...others] : choices;
}

/** What the selects of a typed row offer: of one that is edited also what its task holds. */
export function useRowChoices(task?: TaskListEntry) {
  const { clients, projects, users } = useTaskLookups();
  const clientChoices = useMemo(() => named(clients), [clients]);
  const projectChoices = useMemo(() => named(projects), [projects]);
  const userChoices = useMemo(() => people(users), [users]);
  return useMemo(() => {
    if (!task) return { clientChoices, projectChoices, userChoices };
    const { clientId, projectId, taskAssignees = [] } = task;
    const people = taskAssignees.map(({ assigneeId, assigneeName }) => ({
      value: Number(assigneeId),
      label: nameOnTask(assigneeId, assigneeName, users),
    }));
    return {
      clientChoices: withPresent(clientChoices, [
        { value: clientId ?? 0, label: clientNameOf(task, clients) },
      ]),
      projectChoices: withPresent(projectChoices, [
        { value: projectId ?? 0, label: projectNameOf(task, projects) },
      ]),
      userChoices: withPresent(userChoices, people),
    };
  }, [task, clients, projects, users, clientChoices, projectChoices, userChoices]);
}
