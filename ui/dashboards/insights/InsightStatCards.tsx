/*
 * Shows two figures of the week, the average days to completion and the number of overdue tasks
 * still open.
 */
import { useTranslation } from 'react-i18next';

interface Props {
  avgDaysToComplete: number;
  overdueStillOpen: number;
}

/**
 * A missing or NaN figure is shown as zero; the average keeps one decimal, so 2.25 days never
 * appears with two.
 */
export function InsightStatCards({ avgDaysToComplete, overdueStillOpen }: Props) {
  const { t } = useTranslation();
  return (
    <section className="card insight-card insight-stats">
      <h2>{t('insights.insights.title')}</h2>
      <p className="tone-blue">
        <strong>{(avgDaysToComplete || 0).toFixed(1)}</strong>
        {t('insights.insights.avgDays')}
      </p>
      <p className="tone-red">
        <strong>{overdueStillOpen || 0}</strong>
        {t('insights.insights.overdueOpen')}
      </p>
    </section>
  );
}
