import type { ReactNode } from 'react';
import { useBoardOfLeads } from './cardActions';

interface Props {
  leadId: number;
  className?: string;
  title?: string;
  children: ReactNode;
}

/** Opens the lead beside the board. */
export function LeadLink({ leadId, className = '', title, children }: Props) {
  const { openLead } = useBoardOfLeads();
  return (
    <a
      href="#"
      className={className}
      title={title}
      // The browser would carry the link instead of the card.
      draggable={false}
      onClick={(event) => {
        event.preventDefault();
        openLead(leadId);
      }}
    >
      {children}
    </a>
  );
}
