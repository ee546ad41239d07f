/*
 * Keeps the chosen tag ids in local state and gives out what `knownTagIds` makes of them and the
 * loaded tags. The raw choice stays untouched when the list changes.
 */
import { useCallback, useMemo, useState } from 'react';
import { useLookup } from '@/core/lookups/useLookup';
import { toggled } from '@/core/state/toggled';
import { knownTagIds } from '@/core/tags/knownTagIds';
import { taskTags } from '@/tasks/tags/taskTagService';

/**
 * One shared set, so clearing an already cleared choice sets the same reference and React has
 * nothing to update.
 */
const NO_IDS: ReadonlySet<number> = new Set();

/** The firm's tags and the ones by which the board is filtered. */
export function useBoardTags() {
  const { list: allTags } = useLookup(taskTags, { always: true });
  const [chosen, setChosen] = useState(NO_IDS);
  const selectedTagIds = useMemo(() => knownTagIds(chosen, allTags), [chosen, allTags]);
  const onTagToggle = useCallback((id: number) => setChosen((old) => toggled(old, id)), []);
  const onTagFilterClear = useCallback(() => setChosen(NO_IDS), []);
  return { allTags, selectedTagIds, onTagToggle, onTagFilterClear };
}
