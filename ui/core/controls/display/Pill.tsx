import type { CSSProperties, ReactNode } from 'react';
import './Pill.css';

export type PillTone = 'success' | 'warning' | 'danger' | 'secondary' | 'primary' | 'info';

interface Props {
  label?: ReactNode;
  /** One of ours, for what the application itself says. */
  tone?: PillTone;
  /** A colour that the firm has given to what the pill names; it shows in a dot too. */
  colour?: string | null;
  title?: string;
}

/** Tints whatever has the class "pill", such as a button that chooses a status. */
export const pillColour = (colour: string | null | undefined) =>
  (colour ? { '--pill': colour } : {}) as CSSProperties;

/** The one look of a state, wherever it is shown. */
export const Pill = ({ label, tone, colour, title }: Props) => (
  <span className={`pill ${tone ? `pill-${tone}` : 'has-dot'}`} style={pillColour(colour)} title={title}>
    {label}
  </span>
);
