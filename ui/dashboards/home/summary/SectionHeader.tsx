/*
 * Draws the coloured head of a section: icon, title, number of tasks and, if a text is given, a
 * popover with it.
 */
import type { ReactNode } from 'react';
import { InfoPopover } from '../../shared/InfoPopover';
import { toneClass, type Tone } from '../../shared/tokens';

interface Props {
  icon: ReactNode;
  label: string;
  count: number;
  tone: Tone;
  /**
   * Left out or empty, no popover is drawn.
   */
  infoText?: string;
}

export const SectionHeader = ({ icon, label, count, tone, infoText }: Props) => (
  <header className={`summary-section-head ${toneClass(tone)}`}>
    <span className="summary-section-icon">{icon}</span>
    <h2>{label}</h2>
    <span className="dash-chip tone-grey">{count}</span>
    {infoText && <InfoPopover text={infoText} />}
  </header>
);
