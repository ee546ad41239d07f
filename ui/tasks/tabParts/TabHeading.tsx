import type { ReactNode } from 'react';
import './TabHeading.css';

/** The first line of a tab: its name, then the actions that concern the whole tab. */
export function TabHeading({ text, children }: { text: string; children?: ReactNode }) {
  return (
    <header className="tab-heading">
      <h2>{text}</h2>
      {children}
    </header>
  );
}
