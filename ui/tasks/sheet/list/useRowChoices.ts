import { useMemo } from 'react';
import type { OptionItem } from '@/core/types/optionItem';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';

type Choice = OptionItem<number>;

/** What the selects of a typed row and the column filters offer; the lists' "all" entries are no choice here. */
export function useRowChoices() {
  const { clients, projects, users } = useTaskLookups();
  const clientChoices = useMemo(
    () =>
      clients.filter(({ id }) => id !== 0).map(({ id, name }): Choice => ({ value: id, label: name ?? '' })),
    [clients],
  );
  const projectChoices = useMemo(
    () => projects.map(({ id, name }): Choice => ({ value: id, label: name ?? '' })),
    [projects],
  );
  const userChoices = useMemo(
    () =>
      users
        .filter(({ id }) => id !== 0)
        .map(({ id, fullName, userName }): Choice => ({ value: id, label: fullName || userName || '' })),
    [users],
  );
  return { clientChoices, projectChoices, userChoices };
}
