import type { ReactNode } from 'react';
import './SectionBar.css';

interface Props {
  title: string;
  /** For guided tours. */
  anchor?: string;
  /** Its buttons. */
  children?: ReactNode;
}

/** Heads a list inside a form. */
export const SectionBar = ({ title, anchor, children }: Props) => (
  <header className="section-bar" data-tour={anchor}>
    <h3>{title}</h3>
    {children}
  </header>
);
