/*
 * Draws this week's tasks as a doughnut of three slices: on time, late and overdue but still open.
 * The percentage in the centre is worked out by share from the first two alone.
 */
import { useTranslation } from 'react-i18next';
import { chartColours } from '@/core/charts/chartColours';
import { DoughnutChart } from '@/core/charts/DoughnutChart';
import { share } from './weeklyFigures';

interface Props {
  completedOnTime: number;
  completedLate: number;
  overdueStillOpen: number;
}

/**
 * With 8 on time, 2 late and 5 overdue the centre reads 80%, since open tasks have no part in it.
 * With nothing completed it reads 0%.
 */
export function OnTimeDoughnut({ completedOnTime, completedLate, overdueStillOpen }: Props) {
  const { t } = useTranslation();
  const title = t('insights.charts.completionBreakdown');
  return (
    <section className="card insight-card">
      <h2>{title}</h2>
      <DoughnutChart
        label={title}
        slices={[
          { label: t('insights.charts.onTime'), value: completedOnTime || 0, colour: chartColours.green },
          { label: t('insights.charts.late'), value: completedLate || 0, colour: chartColours.amber },
          { label: t('insights.charts.overdueOpen'), value: overdueStillOpen || 0, colour: chartColours.red },
        ]}
        centre={{ figure: `${Math.round(share(completedOnTime, completedLate))}%`, text: 'on-time' }}
      />
    </section>
  );
}
