/*
 * Shows the active tasks as a table whose rows go through a scrolling row renderer. The width of
 * the box decides between a one-line and a stacked form, and that choice sets both the class and
 * the row height, so the two always change together. The task that last took focus is remembered
 * by its id and handed on as the key to keep. What is typed and what is being saved comes from the
 * caller by task id, and the row actions pass through untouched.
 */
import { useLayoutEffect, useRef, useState, type FocusEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { asOptions } from '@/core/controls/selects/asOptions';
import { SheetRows } from '@/core/sheet/table/SheetRows';
import type { MyActiveTask } from '@/core/types/myActiveTask';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { useCanChangeStatus } from '@/tasks/lookups/useCanChangeStatus';
import { MyTaskRow, type MyTaskActions } from './MyTaskRow';
import type { TimeRow } from './typedTimes';

/** Below this width a task takes several lines; the heights are the same in the styles. */
const WIDE = 1010;
/**
 * The row height has to agree with the form in use, so these two numbers change only together with
 * the styles.
 */
const ROW = 70;
const STACKED_ROW = 164;
const layout = { around: 200, headings: 0, spare: 3 };
/**
 * Stands outside the component, as `layout` does, so both keep the same identity from render to
 * render.
 */
const idOf = ({ taskId }: MyActiveTask) => taskId;

interface Props extends MyTaskActions {
  tasks: readonly MyActiveTask[];
  /** By which the tasks were chosen. */
  choice: object;
  /**
   * By task id; a task without typed time has no entry, and its row then gets undefined.
   */
  typed: ReadonlyMap<number, TimeRow>;
  saving: ReadonlySet<number>;
}

/** The tasks in their own scrolling box; the row that is typed in stays while others come and go. */
export function MyTaskRows({ tasks, choice, typed, saving, ...actions }: Props) {
  const { t } = useTranslation();
  const statusOptions = asOptions(useTaskLookups().statusList);
  const mayChangeStatus = useCanChangeStatus();
  const box = useRef<HTMLDivElement>(null);
  const [isStacked, setStacked] = useState(false);
  const [focused, setFocused] = useState<number>();

  // A layout effect, so that the form is settled before the browser paints and the rows don't jump
  // from wide to stacked.
  useLayoutEffect(() => {
    const { current } = box;
    // Without ResizeObserver the wide form simply stays.
    if (!current || !window.ResizeObserver) return undefined;
    // A box of 1009 pixels is stacked, one of 1010 is not.
    const look = () => setStacked(current.clientWidth < WIDE);
    look();
    const observer = new ResizeObserver(look);
    observer.observe(current);
    return () => observer.disconnect();
  }, []);
  // Focus bubbles up to the table body in React, so one handler serves the rows. It reads the id
  // from `data-task` on the nearest row; a missing id gives NaN and so undefined. Nothing clears
  // the id on blur, so the row stays kept until focus enters another one.
  const keepFocused = ({ target }: FocusEvent) =>
    setFocused(Number(target.closest('tr')?.dataset.task) || undefined);

  return (
    <div ref={box} className={`my-task-list ${isStacked ? 'is-stacked' : ''}`}>
      <table>
        <thead>
          <tr>
            <th>{t('myTaskTimesheet.task')}</th>
            <th>{t('myTaskTimesheet.status')}</th>
            <th>{t('myTaskTimesheet.completed')}</th>
            <th>{t('myTaskTimesheet.workNote')}</th>
            <th>{t('myTaskTimesheet.timeSpend')}</th>
            <th>{t('myTaskTimesheet.date')}</th>
            <th>{t('myTaskTimesheet.action')}</th>
          </tr>
        </thead>
        <tbody onFocus={keepFocused}>
          <SheetRows
            scroller={box}
            choice={choice}
            rows={tasks}
            keyOf={idOf}
            columnCount={7}
            rowHeight={isStacked ? STACKED_ROW : ROW}
            layout={layout}
            keptKey={focused}
            renderRow={(task, _place, measure) => (
              <MyTaskRow
                task={task}
                typed={typed.get(task.taskId)}
                isSending={saving.has(task.taskId)}
                statusOptions={statusOptions}
                mayChangeStatus={mayChangeStatus}
                measure={task.taskId === focused ? measure : undefined}
                {...actions}
              />
            )}
          />
        </tbody>
      </table>
      {tasks.length === 0 && <p className="empty-state">{t('tasks.noTasks')}</p>}
    </div>
  );
}
