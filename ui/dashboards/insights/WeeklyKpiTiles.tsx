/*
 * Shows the week's key figures as a row of coloured tiles. Five come from the tiles table, which
 * ties each figure of the summary to its metric, tone and icon; the completion rate follows as a
 * sixth with a tone that depends on its value. A click on one of the five passes its metric to the
 * caller.
 */
import type { ReactNode } from 'react';
import { CircleCheck, CirclePlus, Sun, Table2, TriangleAlert } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { WeeklyMetric, WeeklySummary } from '@/core/types/weeklyProgression';
import { toneClass, type Tone } from '../shared/tokens';
import { rateTone } from './weeklyFigures';
import './WeeklyKpiTiles.css';

/**
 * The field figure names both the property of the summary and the ending of the label's catalogue
 * key, while metric is the name sent on a click. The tones repeat those of metricFigures, so a
 * colour has to be changed in both places.
 */
const tiles = [
  { metric: 'openlastweek', figure: 'openLastWeek', tone: 'blue', Icon: Table2 },
  { metric: 'completedlastweek', figure: 'completedLastWeek', tone: 'purple', Icon: CircleCheck },
  { metric: 'newthisweek', figure: 'newThisWeek', tone: 'grey', Icon: CirclePlus },
  { metric: 'stillopen', figure: 'stillOpen', tone: 'amber', Icon: TriangleAlert },
  { metric: 'completedthisweek', figure: 'completedThisWeek', tone: 'green', Icon: CircleCheck },
] as const;

interface TileProps {
  tone: Tone;
  label: string;
  value: ReactNode;
  icon: ReactNode;
  onClick?: () => void;
}

function KpiTile({ tone, label, value, icon, onClick }: TileProps) {
  const content = (
    <>
      {icon}
      <span>{label}</span>
      <strong>{value}</strong>
    </>
  );
  const className = `weekly-tile ${toneClass(tone)}`;
  // Without a handler the tile is a plain box, so that it neither takes focus nor looks like a
  // button to a screen reader. The completion rate is drawn this way, having no metric of its own.
  if (!onClick) return <div className={className}>{content}</div>;
  return (
    <button type="button" className={className} onClick={onClick}>
      {content}
    </button>
  );
}

interface Props {
  summary: WeeklySummary;
  onTileClick?: (metric: WeeklyMetric) => void;
}

export function WeeklyKpiTiles({ summary, onTileClick }: Props) {
  const { t } = useTranslation();
  // A missing rate counts as 0, which shows as 0.0% in red.
  const rate = summary.completionRate ?? 0;
  return (
    <div className="weekly-tiles">
      {tiles.map(({ metric, figure, tone, Icon }) => (
        <KpiTile
          key={metric}
          tone={tone}
          label={t(`insights.tiles.${figure}`)}
          value={summary[figure] ?? 0}
          icon={<Icon size={18} aria-hidden />}
          onClick={onTileClick && (() => onTileClick(metric))}
        />
      ))}
      <KpiTile
        tone={rateTone(rate)}
        label={t('insights.tiles.completionRate')}
        value={`${rate.toFixed(1)}%`}
        icon={<Sun size={18} aria-hidden />}
      />
    </div>
  );
}
