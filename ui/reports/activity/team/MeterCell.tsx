/*
 * Shows a ratio as a figure and a bar that stops at full width: 1.3 reads "130%" with a full bar,
 * null a dash with an empty one.
 */
import { fmtPercent } from '../parts/activityFormats';
import './people.css';

interface Props {
  ratio: number | null | undefined;
  color: string;
}

/** A share as figure and bar. */
export const MeterCell = ({ ratio, color }: Props) => (
  <div className="activity-meter">
    <strong>{fmtPercent(ratio)}</strong>
    <span>
      <span style={{ width: `${Math.min(100, Math.round((ratio ?? 0) * 100))}%`, backgroundColor: color }} />
    </span>
  </div>
);
