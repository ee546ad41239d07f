import { useCallback, useMemo, useState } from 'react';
import { useLookup } from '@/core/lookups/useLookup';
import { toggled } from '@/core/state/toggled';
import { taskTags } from '@/tasks/tags/taskTagService';

const NO_IDS: ReadonlySet<number> = new Set();

/** The firm's tags and the ones by which the board is filtered. */
export function useBoardTags() {
  const { list: allTags } = useLookup(taskTags, { always: true });
  const [chosen, setChosen] = useState(NO_IDS);
  // One that was deleted meanwhile can't be taken out of the filter any more.
  const selectedTagIds = useMemo<ReadonlySet<number>>(
    () => new Set(allTags.map(({ id }) => id).filter((id) => chosen.has(id))),
    [allTags, chosen],
  );
  const onTagToggle = useCallback((id: number) => setChosen((old) => toggled(old, id)), []);
  const onTagFilterClear = useCallback(() => setChosen(NO_IDS), []);
  return { allTags, selectedTagIds, onTagToggle, onTagFilterClear };
}
