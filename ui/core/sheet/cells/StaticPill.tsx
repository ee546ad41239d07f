import { TINT_ALPHA } from './statusOption';
import './SheetStatusPill.css';

/** A status that can only be read, in its colour ("#rrggbb"). */
export const StaticPill = ({ label, color }: { label: string; color: string }) => (
  <span className="sheet-status" style={{ color, backgroundColor: color + TINT_ALPHA }} title={label}>
    <span className="sheet-status-dot" style={{ backgroundColor: color }} />
    <span className="sheet-status-label">{label}</span>
  </span>
);
