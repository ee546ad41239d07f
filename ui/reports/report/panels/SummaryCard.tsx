/*
 * Draws a card with a figure over its label and, beside them, an icon that screen readers skip,
 * the checklist unless another is given.
 */
import type { ReactNode } from 'react';
import { ChecklistIcon } from './reportIcons';
import './SummaryCard.css';

interface Props {
  value?: string | number | null;
  label: string;
  icon?: ReactNode;
}

/** One figure over a report. */
export const SummaryCard = ({ value, label, icon = <ChecklistIcon /> }: Props) => (
  <div className="card summary-card">
    <div>
      <h3>{value}</h3>
      <p>{label}</p>
    </div>
    <span className="summary-card-icon" aria-hidden="true">
      {icon}
    </span>
  </div>
);
