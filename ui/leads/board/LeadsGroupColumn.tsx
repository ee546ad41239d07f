/*
 * Fits the leads of one status into the general `CardColumn`, giving it a title, a colour, a
 * height for each lead and a way to draw a card.
 */
import { memo, useCallback } from 'react';
import { CardColumn } from '@/core/board/CardColumn';
import { statusTitle } from '@/core/board/statusTitle';
import type { Lead } from '@/core/types/lead';
import { LeadCard } from './LeadCard';

interface Props {
  /** The status name. */
  status: string;
  statusId?: number;
  statusColor?: string | null;
  leads?: readonly Lead[];
  selectedLeadIds: ReadonlySet<number>;
  isDrawnAtFirst?: boolean;
}

/**
 * Shared, so that a column without leads passes the same array each time; a literal as default
 * would be a new one at each render.
 */
const NO_LEADS: readonly Lead[] = [];
/** With the gap below it. */
const cardHeight = ({ tags }: Lead) => 76 + (tags?.length ? 24 : 0);

/** The leads of a group in one status. */
export const LeadsGroupColumn = memo(function LeadsGroupColumn({
  status,
  statusId,
  statusColor,
  leads = NO_LEADS,
  selectedLeadIds,
  isDrawnAtFirst,
}: Props) {
  // Stays the same function until another set is passed. A set changed in place would leave the
  // ticks on the cards stale.
  const draw = useCallback(
    (lead: Lead) => <LeadCard key={lead.id} lead={lead} isSelected={selectedLeadIds.has(lead.id)} />,
    [selectedLeadIds],
  );
  return (
    <CardColumn
      title={statusTitle(status)}
      statusId={statusId}
      colour={statusColor || '#6c757d'}
      items={leads}
      heightOf={cardHeight}
      draw={draw}
      isDrawnAtFirst={isDrawnAtFirst}
    />
  );
});
