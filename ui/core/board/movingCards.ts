import { createContext, useContext } from 'react';

/** A card on its way to another status, and the column it was dropped on, if it was. */
export interface MovingCard {
  id: number;
  title: string;
  columnId?: string;
}

/** The changes that the server has not answered yet. */
export const MovingCardsContext = createContext<readonly MovingCard[]>([]);

export const useMovingCards = (): readonly MovingCard[] => useContext(MovingCardsContext);
