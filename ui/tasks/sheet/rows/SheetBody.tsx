import { defaultRangeExtractor, useVirtualizer, type Range } from '@tanstack/react-virtual';
import { Fragment, useCallback, useMemo, type ReactNode, type RefObject } from 'react';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskGroup } from '../list/groupTasks';
import { COLUMN_COUNT } from '../sheetColumns';
import { TaskSheetGroupRow } from '../widgets/TaskSheetGroupRow';

/** Heights of the rows, the same in the styles. */
const ROW_HEIGHT = 38;
const BAND_HEIGHT = 34;
const OVERSCAN = 8;

type Line = { key: string | number } & (
  { task: TaskListEntry } | { group: TaskGroup; isCollapsed: boolean; task?: undefined }
);

interface Props {
  tasks: readonly TaskListEntry[];
  /** The same tasks in bands. */
  groups?: readonly TaskGroup[];
  collapsed: ReadonlySet<string>;
  onToggleGroup: (key: string) => void;
  scroller: RefObject<HTMLElement | null>;
  /** This task's row is drawn even out of sight. */
  keptTaskId?: number;
  renderTask: (task: TaskListEntry) => ReactNode;
}

/** Of all the rows those in sight, with empty rows as high as what is left out. */
export function SheetBody({
  tasks,
  groups,
  collapsed,
  onToggleGroup,
  scroller,
  keptTaskId,
  renderTask,
}: Props) {
  const lines = useMemo(() => {
    const linesOf = (some: readonly TaskListEntry[]) => some.map((task): Line => ({ key: task.id, task }));
    if (!groups) return linesOf(tasks);
    return groups.flatMap((group): Line[] => {
      const isCollapsed = collapsed.has(group.key);
      const band = { key: `band ${group.key}`, group, isCollapsed };
      return isCollapsed ? [band] : [band, ...linesOf(group.tasks)];
    });
  }, [tasks, groups, collapsed]);

  const kept = useMemo(
    () => (keptTaskId === undefined ? -1 : lines.findIndex(({ task }) => task?.id === keptTaskId)),
    [lines, keptTaskId],
  );
  const rangeExtractor = useCallback(
    (range: Range) => {
      const places = defaultRangeExtractor(range);
      return kept < 0 || places.includes(kept) ? places : [...places, kept].sort((a, b) => a - b);
    },
    [kept],
  );
  const virtualizer = useVirtualizer({
    count: lines.length,
    getScrollElement: () => scroller.current,
    estimateSize: (place) => (lines[place]?.task ? ROW_HEIGHT : BAND_HEIGHT),
    getItemKey: (place) => lines[place]?.key ?? place,
    overscan: OVERSCAN,
    rangeExtractor,
  });

  const items = virtualizer.getVirtualItems();
  const gap = (from: number, to: number) =>
    to > from && (
      <tr className="task-sheet-gap" aria-hidden style={{ height: to - from }}>
        <td colSpan={COLUMN_COUNT} />
      </tr>
    );
  return (
    <>
      {items.map(({ index, start, key }, at) => {
        const line = lines[index];
        if (!line) return null;
        return (
          <Fragment key={key}>
            {gap(items[at - 1]?.end ?? 0, start)}
            {line.task ? (
              renderTask(line.task)
            ) : (
              <TaskSheetGroupRow
                label={line.group.label}
                color={line.group.color}
                meta={line.group.meta}
                count={line.group.tasks.length}
                isCollapsed={line.isCollapsed}
                onToggle={() => onToggleGroup(line.group.key)}
                colSpan={COLUMN_COUNT}
              />
            )}
          </Fragment>
        );
      })}
      {gap(items.at(-1)?.end ?? 0, virtualizer.getTotalSize())}
    </>
  );
}
