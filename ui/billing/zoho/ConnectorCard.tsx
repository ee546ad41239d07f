/*
 * Lays out one connection as a card: the mark, the name with its badge, the texts and the actions.
 * It keeps no state and translates nothing, so texts and buttons must come ready from the caller.
 */
import type { ReactNode } from 'react';
import { ConnectionBadge } from './ConnectionBadge';
import './ConnectorCard.css';

interface Props {
  name: string;
  /** The letter of the brand's mark, and its ground. */
  initial: string;
  color: string;
  description: string;
  /**
   * The words in the badge; isConnected picks its look separately, so the two must agree.
   */
  status: string;
  isConnected: boolean;
  detail: string;
  actions: ReactNode;
}

export const ConnectorCard = ({
  name,
  initial,
  color,
  description,
  status,
  isConnected,
  detail,
  actions,
}: Props) => (
  <article className="connector-card">
    <div className="connector-head">
      <span className="connector-mark" style={{ backgroundColor: color }} aria-hidden>
        {initial}
      </span>
      <div>
        <h3>
          {name} <ConnectionBadge isConnected={isConnected} label={status} />
        </h3>
        <p>{description}</p>
      </div>
    </div>
    <p className="connector-detail">{detail}</p>
    <div className="connector-actions">{actions}</div>
  </article>
);
