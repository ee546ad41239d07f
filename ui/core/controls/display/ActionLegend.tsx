import './ActionLegend.css';

export interface LegendIcon {
  /** Path data in a box of 24 by 24. */
  path: string;
  color: string;
  label: string;
  /** Only false hides the entry. */
  showCondition?: boolean;
}

/** The line by a list that explains the action icons of its rows. */
export function ActionLegend({ icons }: { icons: readonly LegendIcon[] }) {
  const shown = icons.filter(({ showCondition }) => showCondition !== false);
  return (
    <div className="action-legend">
      {shown.map(({ path, color, label }) => (
        <span key={label} className="action-legend-entry">
          <svg width="16" height="16" viewBox="0 0 24 24" aria-hidden>
            <path d={path} fill={color} fillRule="evenodd" />
          </svg>
          {label}
        </span>
      ))}
    </div>
  );
}
