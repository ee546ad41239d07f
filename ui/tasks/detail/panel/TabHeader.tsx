import type { ReactNode } from 'react';
import './TabHeader.css';

/** The heading of a tab with its actions at the right. */
export function TabHeader({ title, children }: { title: ReactNode; children?: ReactNode }) {
  return (
    <header className="tab-header">
      <h2 className="tab-header-title">{title}</h2>
      {children}
    </header>
  );
}
