import { useDroppable } from '@dnd-kit/core';
import { useId, useMemo, useRef, type CSSProperties, type ReactNode } from 'react';
import { isolated } from '@/catalogue/isolated';
import { useIsNear } from '../hooks/useIsNear';
import { useItemsInSight } from '../hooks/useItemsInSight';
import type { ColumnData } from './CardDragArea';
import { useMovingCards } from './movingCards';
import './CardColumn.css';

interface Props<T> {
  title: string;
  /** None: nothing can be dropped on it. */
  statusId?: number;
  colour?: string;
  items: readonly T[];
  /** Of a card with the gap below it; an estimate. Must be the same function at each drawing. */
  heightOf: (item: T) => number;
  draw: (item: T) => ReactNode;
  /** Its cards are drawn with it, not only once it is known to be near the window. */
  isDrawnAtFirst?: boolean;
}

/** The cards of a group in one status; others are dropped on it. Of long columns only what is in sight is drawn. */
export function CardColumn<T>({
  title,
  statusId,
  colour,
  items,
  heightOf,
  draw,
  isDrawnAtFirst = true,
}: Props<T>) {
  const id = useId();
  const data = useMemo<ColumnData>(() => ({ statusId, title }), [statusId, title]);
  const { setNodeRef, isOver } = useDroppable({ id, data, disabled: statusId === undefined });
  const coming = useMovingCards().filter(({ columnId }) => columnId === id);

  const list = useRef<HTMLDivElement>(null);
  const { isNear } = useIsNear(list, isDrawnAtFirst);
  const { visible, above, below, total, onScroll } = useItemsInSight(items, heightOf);

  return (
    <section
      ref={setNodeRef}
      className={isOver ? 'board-column board-column-over' : 'board-column'}
      style={colour ? ({ '--column-colour': colour } as CSSProperties) : undefined}
      aria-label={title}
      data-status-id={statusId}
    >
      <header className="board-column-header">
        <h4>{title}</h4>
        <span className="board-column-count">{items.length}</span>
      </header>
      {coming.map((card) => (
        <p key={card.id} className="board-column-coming" role="status">
          {`${card.id} | ${isolated(card.title)}`}
        </p>
      ))}
      <div ref={list} className="board-column-list" tabIndex={-1} onScroll={onScroll}>
        <div style={{ height: isNear ? above : total }} />
        {isNear && visible.map(draw)}
        {isNear && <div style={{ height: below }} />}
      </div>
    </section>
  );
}
