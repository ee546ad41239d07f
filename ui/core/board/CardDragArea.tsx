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
import type { TFunction } from 'i18next';
import { useCallback, useMemo, useState, type PointerEvent, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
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
const textsOf = (t: TFunction) => {
  const stays = () => t('records.dragEnded');
  const announcements: Announcements = {
    onDragStart: () => t('records.dragStarted'),
    onDragOver: ({ over }) =>
      over ? t('records.dragOver', { column: columnOf(over)?.title }) : t('records.dragNowhere'),
    onDragEnd: ({ over }) => (over ? t('records.dragDropped', { column: columnOf(over)?.title }) : stays()),
    onDragCancel: stays,
  };
  return { announcements, screenReaderInstructions: { draggable: t('records.dragHelp') } };
};

/** Of a card that was let go beside the columns. */
const flyBack = { duration: 160, easing: 'ease-out' };

interface Props<T> {
  onDrop: (item: T, statusId: number, columnId: string) => void;
  /** What the card shows while it is carried. */
  draw: (item: T) => ReactNode;
  children: ReactNode;
}

/** Within it cards are carried to status columns, by pointer or keyboard. */
export function CardDragArea<T>({ onDrop, draw, children }: Props<T>) {
  // Kept here: the card itself may leave the page when its column or the page scrolls.
  const [dragged, setDragged] = useState<T>();
  const [isDropped, setDropped] = useState(false);
  const { t } = useTranslation();
  const accessibility = useMemo(() => textsOf(t), [t]);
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
