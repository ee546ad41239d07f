import { memo, type CSSProperties } from 'react';
import './SheetStats.css';

export interface SheetStat<K extends string> {
  key: K;
  value: number;
  label: string;
  hint: string;
  /** What a press does. */
  title: string;
  /** "#rrggbb" */
  accent: string;
}

interface Props<K extends string> {
  stats: readonly SheetStat<K>[];
  active?: K;
  onToggle: (key: K) => void;
  /** Start of the names by which a tour finds the cards. */
  tour?: string;
}

function Stats<K extends string>({ stats, active, onToggle, tour = 'tsheet' }: Props<K>) {
  return (
    <div className="sheet-stats" data-tour={`${tour}-stats`}>
      {stats.map(({ key, value, label, hint, title, accent }) => (
        <button
          key={key}
          type="button"
          className="sheet-stat"
          style={{ '--accent': accent } as CSSProperties}
          title={title}
          aria-pressed={active === key}
          data-tour={`${tour}-stat-${key}`}
          onClick={() => onToggle(key)}
        >
          <span className="sheet-stat-value">{value}</span>
          <span className="sheet-stat-label">{label}</span>
          <span className="sheet-stat-hint clamped">{hint}</span>
        </button>
      ))}
    </div>
  );
}

/** The counts over a sheet; a press shows only the rows that were counted. */
export const SheetStats = memo(Stats) as typeof Stats;
