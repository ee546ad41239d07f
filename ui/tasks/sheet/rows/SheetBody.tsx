/*
 * Draws a long table by rendering only the lines in sight. Tasks and bands are laid out as one
 * list of lines, tops holds where each line begins, and useLinesInSight picks a range from it.
 * Empty rows take the height of what is skipped, so the table stays as high as if all were drawn.
 * The kept task's row is drawn outside the range too, and its measured height goes back into tops.
 */
import { Fragment, useCallback, useMemo, useState, type ReactNode, type RefObject } from 'react';
import { useLinesInSight } from '@/core/hooks/useLinesInSight';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskGroup } from '../list/groupTasks';
import { COLUMN_COUNT } from '../sheetColumns';
import { TaskSheetGroupRow } from '../widgets/TaskSheetGroupRow';

/** Heights of the rows, the same in the styles. */
const ROW_HEIGHT = 38;
const BAND_HEIGHT = 34;
const layout = { around: 280, headings: 40, spare: 8 };

type Line = { key: string | number } & (
  { task: TaskListEntry } | { group: TaskGroup; isCollapsed: boolean; task?: undefined }
);

/** Goes to the element of the kept task's row. */
export type MeasureRow = (row: HTMLTableRowElement | null) => void | (() => void);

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
  renderTask: (task: TaskListEntry, measure: MeasureRow) => ReactNode;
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
      // The prefix keeps a band apart from a task: a band with the key 12 would otherwise clash
      // with task 12.
      const band = { key: `band ${group.key}`, group, isCollapsed };
      return isCollapsed ? [band] : [band, ...linesOf(group.tasks)];
    });
  }, [tasks, groups, collapsed]);

  // Stays -1 when no task is kept or when its row isn't among the lines, for instance in a
  // collapsed band.
  const kept = useMemo(
    () => (keptTaskId === undefined ? -1 : lines.findIndex(({ task }) => task?.id === keptTaskId)),
    [lines, keptTaskId],
  );
  const [keptHeight, setKeptHeight] = useState(ROW_HEIGHT);
  // Has no dependencies, so it stays the same function and the row isn't observed anew at each
  // render. Without ResizeObserver the kept row counts as high as the others.
  const measure = useCallback<MeasureRow>((row) => {
    if (!row || !window.ResizeObserver) return undefined;
    const observer = new ResizeObserver(() => setKeptHeight(row.offsetHeight));
    observer.observe(row);
    return () => observer.disconnect();
  }, []);
  // A band and two tasks begin at 0, 34 and 72. If the first of the tasks is kept and 90 high, the
  // second begins at 124 instead.
  const tops = useMemo(() => {
    let top = 0;
    const all = lines.map(({ task }, place) => {
      const start = top;
      top += place === kept ? keptHeight : task ? ROW_HEIGHT : BAND_HEIGHT;
      return start;
    });
    // The last entry is the height of the whole list, which the gap after the last drawn line is
    // measured against.
    return [...all, top];
  }, [lines, kept, keptHeight]);

  const { first, end } = useLinesInSight(scroller, tops, choice, layout);
  const places = Array.from({ length: end - first }, (_, i) => first + i);
  if (kept >= end) places.push(kept);
  else if (kept >= 0 && kept < first) places.unshift(kept);

  // Covers the lines from the first place up to, but without, the second. Between neighbours both
  // are equal, the height is 0 and no row is drawn.
  const gap = (from: number, to: number) => {
    const height = (tops[to] ?? 0) - (tops[from] ?? 0);
    return (
      height > 0 && (
        <tr className="task-sheet-gap" aria-hidden style={{ height }}>
          <td colSpan={COLUMN_COUNT} />
        </tr>
      )
    );
  };
  return (
    <>
      {places.map((place, at) => {
        const line = lines[place];
        if (!line) return null;
        return (
          <Fragment key={line.key}>
            {gap((places[at - 1] ?? -1) + 1, place)}
            {line.task ? (
              renderTask(line.task, measure)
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
      {gap((places.at(-1) ?? -1) + 1, lines.length)}
    </>
  );
}
