import { useTranslation } from 'react-i18next';
import { BarChart } from '@/core/charts/BarChart';
import type { ActivityDay } from '@/core/types/activityReport';
import { stateColors, stateKey, tiles as series } from '../parts/activityStates';

interface Props {
  days: readonly ActivityDay[];
  /** Receives "YYYY-MM-DD". */
  onSelectDay?: (day: string) => void;
}

const toHours = (minutes: number) => Math.round((minutes / 60) * 100) / 100;

/** The hours of each day by state. */
export function DailyStatesChart({ days, onSelectDay }: Props) {
  const { t } = useTranslation();
  return (
    <BarChart
      label={t('activity.online')}
      height={280}
      unit="h"
      stacked
      withValues={false}
      categories={days.map(({ date }) => date.slice(5, 10))}
      series={series.map(({ state, field }) => ({
        label: t(stateKey(state)),
        colour: stateColors[state],
        values: days.map(({ minutes }) => toHours(minutes[field])),
      }))}
      onSelect={
        onSelectDay &&
        ((place) => {
          const day = days[place];
          if (day) onSelectDay(day.date.slice(0, 10));
        })
      }
    />
  );
}
