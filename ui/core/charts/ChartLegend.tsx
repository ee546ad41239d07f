/*
 * Draws the legend as a list of toggle buttons; which entries are hidden is the caller's state.
 */
import { colourAt } from './chartColours';

interface Props {
  entries: readonly { label: string; colour?: string; figure?: string }[];
  /**
   * Holds positions in the entries, not labels, so the order must stay the same while something is
   * hidden; the fallback colour goes by position too.
   */
  hidden: ReadonlySet<number>;
  onToggle: (index: number) => void;
}

/** Names the colours; a click hides or shows what the entry stands for. */
export const ChartLegend = ({ entries, hidden, onToggle }: Props) => (
  <ul className="chart-legend">
    {entries.map(({ label, colour, figure }, index) => (
      <li key={index}>
        <button type="button" aria-pressed={!hidden.has(index)} onClick={() => onToggle(index)}>
          <span className="chart-swatch" style={{ backgroundColor: colour || colourAt(index) }} />
          {label}
          {figure !== undefined && <span className="chart-figure"> ({figure})</span>}
        </button>
      </li>
    ))}
  </ul>
);
