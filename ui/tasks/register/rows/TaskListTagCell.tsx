import { memo, useLayoutEffect, useRef, useState } from 'react';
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

function TagStrip({ tags }: Props) {
  const strip = useRef<HTMLDivElement>(null);
  /** Until the tags are measured all of them are drawn. */
  const [count, setCount] = useState<number>();

  useLayoutEffect(() => {
    const box = strip.current;
    if (!box) return undefined;
    const widths = [...box.children].map((chip) => chip.getBoundingClientRect().width);
    const fit = () => setCount(countThatFit(widths, box.clientWidth));
    fit();
    if (!window.ResizeObserver) return undefined;
    const observer = new ResizeObserver(fit);
    observer.observe(box);
    return () => observer.disconnect();
  }, []);

  return (
    <div ref={strip} className={count ? 'tag-strip' : 'tag-strip is-measuring'} style={{ gap: CHIP_GAP }}>
      {tags.slice(0, count).map((tag) => (
        <TaskTagChip key={tag.id} tag={tag} size="xs" />
      ))}
      {count !== undefined && count < tags.length && <MoreTags tags={tags} hidden={tags.length - count} />}
    </div>
  );
}
