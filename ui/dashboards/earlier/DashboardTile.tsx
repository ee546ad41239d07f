/*
 * Draws a card that is one button, with a label, a count and a footer chip. The tone colours only
 * the chip, and the parent decides what a press does.
 */
import type { Tone } from '../shared/tokens';
import { toneClass } from '../shared/tokens';

interface Props {
  label: string;
  count: number;
  footerLabel: string;
  tone: Tone;
  onClick: () => void;
}

export const DashboardTile = ({ label, count, footerLabel, tone, onClick }: Props) => (
  <button type="button" className="card earlier-tile" onClick={onClick}>
    <span>{label}</span>
    <strong>{count}</strong>
    <small className={`dash-chip ${toneClass(tone)}`}>{footerLabel}</small>
  </button>
);
