/*
 * Draws a pair of buttons for choosing between a line and a bar chart. It holds no state: the
 * caller passes the current kind and stores the new one, and aria-pressed marks the button that
 * matches.
 */
import { ChartColumn, ChartLine } from 'lucide-react';
import { useTranslation } from 'react-i18next';

export type ChartKind = 'line' | 'bar';

const kinds = [
  { kind: 'line', label: 'insights.charts.lineView', Icon: ChartLine },
  { kind: 'bar', label: 'insights.charts.barView', Icon: ChartColumn },
] as const;

interface Props {
  value: ChartKind;
  onChange: (kind: ChartKind) => void;
}

export function ChartTypeToggle({ value, onChange }: Props) {
  const { t } = useTranslation();
  return (
    <div className="dash-switch" role="group">
      {kinds.map(({ kind, label, Icon }) => (
        <button key={kind} type="button" aria-pressed={kind === value} onClick={() => onChange(kind)}>
          <Icon size={14} aria-hidden />
          {t(label)}
        </button>
      ))}
    </div>
  );
}
