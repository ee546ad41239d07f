import type { ReactNode } from 'react';
import './RecordHead.css';

interface Props {
  title: string;
  description?: ReactNode;
  /** Nothing while it isn't known: a zero would say that there is nothing. */
  count?: ReactNode;
  /** Names the buttons for a guided tour. */
  anchor?: string;
  /** Quiet buttons first, the main one last. */
  children?: ReactNode;
}

/** The head of a screen: what it is, how much it holds, and what can be done. */
export const RecordHead = ({ title, description, count, anchor, children }: Props) => (
  <header className="record-head">
    <div className="record-head-name">
      <h1>
        {title}
        {count !== undefined && <span className="record-count">{count}</span>}
      </h1>
      {description && <p>{description}</p>}
    </div>
    <div className="record-head-actions" data-tour={anchor}>
      {children}
    </div>
  </header>
);
