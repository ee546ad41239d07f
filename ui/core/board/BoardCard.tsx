import { useDraggable } from '@dnd-kit/core';
import { useCallback, useId, useMemo, type ReactNode } from 'react';
import { useMovingCards } from './movingCards';
import './BoardCard.css';

interface Props {
  /** What the card stands for; `CardDragArea` hands it to the column. */
  item: { id: number };
  noun: string;
  label: string;
  isMovable?: boolean;
  className?: string;
  children: ReactNode;
}

/** A card on a board; the whole of it can be picked up. */
export function BoardCard({ item, noun, label, isMovable = true, className = '', children }: Props) {
  const isMoving = useMovingCards().some(({ id }) => id === item.id);
  const canMove = isMovable && !isMoving;
  const data = useMemo(() => ({ item }), [item]);
  // An item may have a card in several groups.
  const { setNodeRef, setActivatorNodeRef, listeners, attributes, isDragging } = useDraggable({
    id: useId(),
    data,
    disabled: !canMove,
    attributes: { role: 'group', roleDescription: `${noun} card` },
  });
  // As the activator too, so that Enter on a link inside opens the link instead of lifting the card.
  const setCard = useCallback(
    (card: HTMLElement | null) => {
      setNodeRef(card);
      setActivatorNodeRef(card);
    },
    [setNodeRef, setActivatorNodeRef],
  );
  return (
    <article
      ref={setCard}
      {...attributes}
      {...listeners}
      {...{ [`data-${noun}-id`]: item.id }}
      aria-label={label}
      className={`board-card ${canMove ? 'board-card-movable' : ''} ${isDragging || isMoving ? 'board-card-away' : ''} ${className}`}
    >
      {children}
    </article>
  );
}
