/*
 * Wraps a lead's content in the movable frame of the board. Thanks to memo a card is drawn again
 * only when its lead, its selection or the shared board value changes.
 */
import { memo } from 'react';
import { BoardCard } from '@/core/board/BoardCard';
import type { Lead } from '@/core/types/lead';
import { useBoardOfLeads } from './cardActions';
import { LeadCardContent } from './LeadCardContent';

interface Props {
  lead: Lead;
  isSelected?: boolean;
}

export const LeadCard = memo(function LeadCard({ lead, isSelected = false }: Props) {
  const { mayMove } = useBoardOfLeads();
  return (
    <BoardCard
      item={lead}
      noun="lead"
      label={`${lead.id} ${lead.name}`}
      isMovable={mayMove}
      className={isSelected ? 'lead-card-selected' : undefined}
    >
      <LeadCardContent lead={lead} isSelected={isSelected} />
    </BoardCard>
  );
});
