/*
 * Reads the insights of a period and lists them in groups by severity. One read fills all groups,
 * and each keeps the order of the reply. The range bar stands outside QueryState and thus stays
 * usable while the read is loading or has failed.
 */
import { useTranslation } from 'react-i18next';
import type { ActivityInsight } from '@/core/types/activityReport';
import { getActivityInsights } from '../reads/activityService';
import type { PeriodTabProps } from '../day/MyDayTab';
import { RangeBar } from '../day/RangeBar';
import { stateColors } from '../parts/activityStates';
import { IconBadge } from '../parts/IconBadge';
import { QueryState } from '../parts/QueryState';
import { useActivityRead } from '../reads/useActivityRead';
import { Avatar } from './Avatar';
import './InsightsTab.css';

/**
 * The severities borrow the colours of three states. Each one is also an icon name and the end of
 * a text key, so a new severity needs an entry there and in order as well.
 */
const accent: Record<ActivityInsight['severity'], string> = {
  warning: stateColors.Idle,
  info: stateColors.Paused,
  positive: stateColors.Working,
};
/**
 * Sets the sequence of the groups and also which are drawn: a severity must be listed here to
 * appear.
 */
const order = ['warning', 'info', 'positive'] as const;

/** What stands out in a period, the pressing things first. */
export function InsightsTab({ range, onRangeChange }: PeriodTabProps) {
  const { t } = useTranslation();
  const { from, to } = range;
  // The key names both ends because the request depends on both; a new period is thus a read of
  // its own.
  const read = useActivityRead(`insights ${from} ${to}`, () => getActivityInsights(from, to));
  const { data } = read;
  // Empty as well while data is missing, but the text for no insights stands inside QueryState and
  // so doesn't show during loading or after a failure.
  const insights = data?.insights ?? [];
  return (
    <div className="activity-stack">
      <RangeBar range={range} onChange={onRangeChange} />
      <QueryState read={read}>
        {!insights.length && <p className="activity-empty">{t('activity.noInsights')}</p>}
        {order.map((severity) => {
          const found = insights.filter((insight) => insight.severity === severity);
          // Leaves out the heading too: two warnings and one info give two sections, with the
          // counts 2 and 1.
          if (!found.length) return null;
          return (
            <section key={severity} style={{ '--accent': accent[severity] } as object}>
              <h3 className="insight-heading">
                {t(`activity.${severity}`)} <span>{found.length}</span>
              </h3>
              <div className="activity-insights">
                {found.map(({ userName, message }, place) => (
                  <article key={place} className="activity-insight">
                    <IconBadge name={severity} color={accent[severity]} size={40} />
                    <div>
                      {userName && (
                        <p className="activity-person">
                          <Avatar name={userName} />
                          {userName}
                        </p>
                      )}
                      <p>{message}</p>
                    </div>
                  </article>
                ))}
              </div>
            </section>
          );
        })}
      </QueryState>
    </div>
  );
}
