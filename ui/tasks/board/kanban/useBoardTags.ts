import { useCallback, useState } from 'react';
import { toggled } from '@/core/state/toggled';
import { getAllTaskTags } from '@/tasks/tags/taskTagService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import type { TaskTag } from '@/core/types/taskTag';

const NO_TAGS: TaskTag[] = [];
const NO_IDS: ReadonlySet<number> = new Set();

/** The firm's tags and the ones by which the board is filtered. */
export function useBoardTags() {
  const { data: allTags = NO_TAGS } = useLatestRead('tags', async () => (await getAllTaskTags())?.data);
  const [selectedTagIds, setSelected] = useState(NO_IDS);
  const onTagToggle = useCallback((id: number) => setSelected((old) => toggled(old, id)), []);
  const onTagFilterClear = useCallback(() => setSelected(NO_IDS), []);
  return { allTags, selectedTagIds, onTagToggle, onTagFilterClear };
}
