/*
 * Wraps the columns in a dnd-kit context and turns a finished drag into a status change. Picking
 * up stores the task in state, the overlay draws a copy of it while it moves, and dropping reads
 * the column's ColumnData and calls taskUpdate. Columns must therefore register ColumnData as
 * their droppable data, and cards must register their `task`.
 */
import {
  DndContext,
  DragOverlay,
  KeyboardSensor,
  PointerSensor,
  pointerWithin,
  rectIntersection,
  useSensor,
  useSensors,
  type Announcements,
  type CollisionDetection,
  type DragEndEvent,
  type DragStartEvent,
  type Over,
} from '@dnd-kit/core';
import { useCallback, useState, type PointerEvent, type ReactNode } from 'react';
import { TaskCardActions } from '@/core/tables/taskBoardTables';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { CardActions } from './cardActions';
import { moveToColumn } from './moveToColumn';
import { TaskCardContent } from './TaskCardContent';

/** What a column tells about itself when a card is over it. */
export interface ColumnData {
  /**
   * Without an id the column accepts the card but no update is sent.
   */
  statusId?: number;
  title: string;
}

/** Presses on a card's own controls are theirs. */
class CardPointerSensor extends PointerSensor {
  static override activators = [
    {
      eventName: 'onPointerDown' as const,
      // Only the primary pointer's main button starts a drag, and closest also catches presses on
      // elements nested in a control, such as an icon inside a button.
      handler: ({ nativeEvent: event }: PointerEvent) =>
        event.isPrimary && event.button === 0 && !(event.target as Element).closest('select, button, input'),
    },
  ];
}

/**
 * A keyboard drag has no pointer coordinates, so the overlap of rectangles decides there.
 */
const underPointer: CollisionDetection = (drag) =>
  drag.pointerCoordinates ? pointerWithin(drag) : rectIntersection(drag);

const columnOf = (over: Over | null) => over?.data.current as ColumnData | undefined;
const overText = (over: Over | null) => (over ? `Over ${columnOf(over)?.title}.` : 'Over no column.');
const announcements: Announcements = {
  onDragStart: () => 'Picked up the task.',
  onDragOver: ({ over }) => overText(over),
  onDragEnd: ({ over }) => (over ? `Dropped on ${columnOf(over)?.title}.` : 'The task stays where it was.'),
  onDragCancel: () => 'The task stays where it was.',
};
const screenReaderInstructions = {
  draggable:
    'To move the task to another status, press Space, choose the column with the arrow keys and press Space again. Escape leaves it where it was.',
};

/** Of a card that was let go beside the columns. */
const flyBack = { duration: 160, easing: 'ease-out' };

interface Props {
  taskUpdate: CardActions['taskUpdate'];
  children: ReactNode;
}

/** Within it cards are carried to status columns, by pointer or keyboard. */
export function CardDragArea({ taskUpdate, children }: Props) {
  // Kept here: the card itself may leave the page when its column or the page scrolls.
  const [dragged, setDragged] = useState<TaskListEntry>();
  // Decides the overlay's ending: on a column it vanishes at once, elsewhere it glides back.
  const [isDropped, setDropped] = useState(false);
  const sensors = useSensors(
    useSensor(CardPointerSensor, { activationConstraint: { distance: 5 } }),
    useSensor(KeyboardSensor, { coordinateGetter: moveToColumn, scrollBehavior: 'auto' }),
  );

  const pickUp = useCallback(({ active }: DragStartEvent) => {
    // Reset at each start, so a cancelled drag also flies back after an earlier successful drop.
    setDropped(false);
    setDragged(active.data.current?.task);
  }, []);
  const drop = ({ over }: DragEndEvent) => {
    setDropped(over !== null);
    setDragged(undefined);
    const statusId = columnOf(over)?.statusId;
    // `dragged` still holds the task here, because the setter above takes effect only with the
    // next render. The comparison with undefined lets a status id of 0 through.
    if (over && dragged && statusId !== undefined)
      taskUpdate(TaskCardActions.StatusChange, statusId, dragged, String(over.id));
  };

  return (
    <DndContext
      sensors={sensors}
      collisionDetection={underPointer}
      accessibility={{ announcements, screenReaderInstructions }}
      onDragStart={pickUp}
      onDragEnd={drop}
      onDragCancel={() => setDragged(undefined)}
    >
      {children}
      <DragOverlay dropAnimation={isDropped ? null : flyBack} zIndex={1100}>
        {dragged && (
          <div className="task-card task-card-lifted">
            <TaskCardContent task={dragged} />
          </div>
        )}
      </DragOverlay>
    </DndContext>
  );
}
