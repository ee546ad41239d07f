/*
 * Lays out one titled block of the guide, with an optional badge beside the heading and its
 * content below.
 */
import type { ReactNode } from 'react';

interface Props {
  title: string;
  chip?: string;
  children: ReactNode;
}

export function HelpSection({ title, chip, children }: Props) {
  return (
    <section className="board-help-section">
      <h4>
        {title} {chip && <span className="board-help-chip">{chip}</span>}
      </h4>
      <div>{children}</div>
    </section>
  );
}
