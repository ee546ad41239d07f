import { useVirtualizer, type Range } from '@tanstack/react-virtual';
import {
  Fragment,
  startTransition,
  useCallback,
  useEffect,
  useLayoutEffect,
  useMemo,
  useState,
  type ReactNode,
  type RefObject,
} from 'react';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskGroup } from '../list/groupTasks';
import { COLUMN_COUNT } from '../sheetColumns';
import { TaskSheetGroupRow } from '../widgets/TaskSheetGroupRow';

/** Heights of the rows, the same in the styles. */
const ROW_HEIGHT = 38;
const BAND_HEIGHT = 34;
/** Rows come and go by the block: while the table is scrolled most frames then change nothing in it. */
const BLOCK = 4;
/** Rows drawn beyond what is in sight, on either side. */
const SPARE = 8;

type Line = { key: string | number } & (
  { task: TaskListEntry } | { group: TaskGroup; isCollapsed: boolean; task?: undefined }
);

/** What the row of the kept task puts on its element. */
export interface MeasuredRow {
  ref: (row: HTMLTableRowElement | null) => void;
  'data-index': number;
}

interface Props {
  /** Stands for how the tasks were chosen and ordered; another one is another choice. */
  choice: object;
  tasks: readonly TaskListEntry[];
  /** The same tasks in bands. */
  groups?: readonly TaskGroup[];
  collapsed: ReadonlySet<string>;
  onToggleGroup: (key: string) => void;
  scroller: RefObject<HTMLElement | null>;
  /** This task's row is drawn even out of sight, and may be higher than others. */
  keptTaskId?: number;
  renderTask: (task: TaskListEntry, measured: MeasuredRow) => ReactNode;
}

/** Of all the rows those in sight, with empty rows as high as what is left out. */
export function SheetBody({
  choice,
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
  // What is in sight comes first; the spare rows follow when that has been drawn.
  const [settled, setSettled] = useState<object>();
  useEffect(() => startTransition(() => setSettled(choice)), [choice]);
  const spare = settled === choice ? SPARE : 0;
  useLayoutEffect(() => {
    // Another choice of tasks is read from its beginning.
    if (scroller.current) scroller.current.scrollTop = 0;
  }, [scroller, choice]);
  const rangeExtractor = useCallback(
    ({ startIndex, endIndex, count }: Range) => {
      const first = Math.max(0, Math.floor((startIndex - spare) / BLOCK) * BLOCK);
      const end = Math.min(count, Math.ceil((endIndex + 1 + spare) / BLOCK) * BLOCK);
      const places = Array.from({ length: end - first }, (_, i) => first + i);
      if (kept >= end) places.push(kept);
      else if (kept >= 0 && kept < first) places.unshift(kept);
      return places;
    },
    [kept, spare],
  );
  const getItemKey = useCallback(
    // What was measured of a row while it was edited must not outlast the edit.
    (place: number) => (place === kept ? 'edited' : (lines[place]?.key ?? place)),
    [lines, kept],
  );
  const virtualizer = useVirtualizer({
    count: lines.length,
    getScrollElement: () => scroller.current,
    estimateSize: (place) => (lines[place]?.task ? ROW_HEIGHT : BAND_HEIGHT),
    getItemKey,
    rangeExtractor,
    // The spare rows bridge the moment until the next ones are drawn.
    useFlushSync: false,
    isScrollingResetDelay: 80,
  });
  const { isScrolling } = virtualizer;
  useEffect(() => {
    // Rows that pass under the pointer would each change their look.
    scroller.current?.classList.toggle('is-scrolling', isScrolling);
  }, [scroller, isScrolling]);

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
              renderTask(line.task, { ref: virtualizer.measureElement, 'data-index': index })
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
