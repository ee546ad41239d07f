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
import { useCallback, useMemo, useState, type PointerEvent, type ReactNode } from 'react';
import { moveToColumn } from './moveToColumn';
import './BoardCard.css';

/** What a column tells about itself when a card is over it. */
export interface ColumnData {
  statusId?: number;
  title: string;
}

/** Presses on a card's own controls are theirs. */
class CardPointerSensor extends PointerSensor {
  static override activators = [
    {
      eventName: 'onPointerDown' as const,
      handler: ({ nativeEvent: event }: PointerEvent) =>
        event.isPrimary && event.button === 0 && !(event.target as Element).closest('select, button, input'),
    },
  ];
}

const underPointer: CollisionDetection = (drag) =>
  drag.pointerCoordinates ? pointerWithin(drag) : rectIntersection(drag);

const columnOf = (over: Over | null) => over?.data.current as ColumnData | undefined;
const overText = (over: Over | null) => (over ? `Over ${columnOf(over)?.title}.` : 'Over no column.');
const announcementsOf = (noun: string): Announcements => ({
  onDragStart: () => `Picked up the ${noun}.`,
  onDragOver: ({ over }) => overText(over),
  onDragEnd: ({ over }) =>
    over ? `Dropped on ${columnOf(over)?.title}.` : `The ${noun} stays where it was.`,
  onDragCancel: () => `The ${noun} stays where it was.`,
});
const instructionsOf = (noun: string) => ({
  draggable: `To move the ${noun} to another status, press Space, choose the column with the arrow keys and press Space again. Escape leaves it where it was.`,
});

/** Of a card that was let go beside the columns. */
const flyBack = { duration: 160, easing: 'ease-out' };

interface Props<T> {
  /** What a card stands for, as it is read out. */
  noun: string;
  onDrop: (item: T, statusId: number, columnId: string) => void;
  /** What the card shows while it is carried. */
  draw: (item: T) => ReactNode;
  children: ReactNode;
}

/** Within it cards are carried to status columns, by pointer or keyboard. */
export function CardDragArea<T>({ noun, onDrop, draw, children }: Props<T>) {
  // Kept here: the card itself may leave the page when its column or the page scrolls.
  const [dragged, setDragged] = useState<T>();
  const [isDropped, setDropped] = useState(false);
  const accessibility = useMemo(
    () => ({ announcements: announcementsOf(noun), screenReaderInstructions: instructionsOf(noun) }),
    [noun],
  );
  const sensors = useSensors(
    useSensor(CardPointerSensor, { activationConstraint: { distance: 5 } }),
    useSensor(KeyboardSensor, { coordinateGetter: moveToColumn, scrollBehavior: 'auto' }),
  );

  const pickUp = useCallback(({ active }: DragStartEvent) => {
    setDropped(false);
    setDragged(active.data.current?.item);
  }, []);
  const drop = ({ over }: DragEndEvent) => {
    setDropped(over !== null);
    setDragged(undefined);
    const statusId = columnOf(over)?.statusId;
    if (over && dragged && statusId !== undefined) onDrop(dragged, statusId, String(over.id));
  };

  return (
    <DndContext
      sensors={sensors}
      collisionDetection={underPointer}
      accessibility={accessibility}
      onDragStart={pickUp}
      onDragEnd={drop}
      onDragCancel={() => setDragged(undefined)}
    >
      {children}
      <DragOverlay dropAnimation={isDropped ? null : flyBack} zIndex={1100}>
        {dragged && <div className="board-card board-card-lifted">{draw(dragged)}</div>}
      </DragOverlay>
    </DndContext>
  );
}
