import { memo, useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { TaskTag } from '@/core/types/taskTag';
import { TaskTagChip } from '@/tasks/tags/TaskTagChip';
import { CHIP_GAP, countThatFit } from './countThatFit';
import { MoreTags } from './MoreTags';
import './TaskListTagCell.css';

interface Props {
  tags: readonly TaskTag[];
}

/** A task's tags on one line; those that don't fit wait behind a button. */
export const TaskListTagCell = memo(function TaskListTagCell({ tags }: Props) {
  if (tags.length === 0) return <span className="task-list-none">—</span>;
  // Other tags are measured anew.
  return <TagStrip key={tags.map(({ id }) => id).join()} tags={tags} />;
});

/** Widths of tags that were drawn once, so that a page of known tags is laid out once only. */
const chipWidths = new Map<string, number>();
/** The tags' room in the row drawn last, the same in all rows. */
let lastRoom = 0;

const knownCount = (tags: readonly TaskTag[]): number | undefined => {
  const widths = tags.map(({ name }) => chipWidths.get(name) ?? 0);
  return lastRoom > 0 && widths.every(Boolean) ? countThatFit(widths, lastRoom) : undefined;
};

function TagStrip({ tags }: Props) {
  const strip = useRef<HTMLDivElement>(null);
  /** Until the tags are measured all of them are drawn. */
  const [count, setCount] = useState(() => knownCount(tags));

  const fit = useCallback(() => {
    // None while the row is on its way out of the page.
    lastRoom = strip.current?.clientWidth || lastRoom;
    setCount(knownCount(tags));
  }, [tags]);

  useLayoutEffect(() => {
    if (count !== undefined) return;
    tags.forEach(({ name }, i) => {
      const chip = chipWidths.has(name) ? undefined : strip.current?.children[i];
      const width = chip?.getBoundingClientRect().width;
      if (width) chipWidths.set(name, width);
    });
    fit();
  }, [count, tags, fit]);

  useEffect(() => {
    if (!window.ResizeObserver || !strip.current) return undefined;
    const observer = new ResizeObserver(fit);
    observer.observe(strip.current);
    return () => observer.disconnect();
  }, [fit]);

  return (
    <div ref={strip} className={count ? 'tag-strip' : 'tag-strip is-measuring'} style={{ gap: CHIP_GAP }}>
      {tags.slice(0, count).map((tag) => (
        <TaskTagChip key={tag.id} tag={tag} size="xs" />
      ))}
      {count !== undefined && count < tags.length && <MoreTags tags={tags} hidden={tags.length - count} />}
    </div>
  );
}
