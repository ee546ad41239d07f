/*
 * Draws the tiers as stars and, below them, the progress in points towards the next one or a note
 * that the highest is reached. The level is the number of tiers reached, so used as an index it
 * points at the next tier.
 */
import { Star } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { Badge } from '@/core/types/achievements';
import { numberText } from '@/core/format/numberText';
import { TIER_COLORS, TIER_POINTS, TIERS } from '../../shared/tokens';
import './achievements.css';

/** The user's tier among the five, and the way to the next. */
export function BadgesTier({ level, point }: Badge) {
  const { t } = useTranslation();
  // Infinity stands in for a missing threshold, which keeps the bar at 0 per cent because any
  // finite number divided by it is 0.
  const threshold = TIER_POINTS[level] ?? Infinity;
  // Takes an index from 0. At level 2 the indexes 0 and 1 are reached, 2 is next and the rest get
  // no class.
  const stateOf = (tier: number) => (tier < level ? 'reached' : tier === level ? 'next' : undefined);
  return (
    <section className="card badges-tier">
      <h2>
        {t('dashBoardv2.badges')} & {t('dashBoardv2.tier')}
      </h2>
      <ol>
        {TIERS.map((tier, index) => (
          <li key={tier} className={stateOf(index)}>
            <span className="badge-star" style={{ backgroundColor: TIER_COLORS[index] }}>
              <Star size={16} fill="currentColor" strokeWidth={0} aria-hidden />
            </span>
            {tier}
          </li>
        ))}
      </ol>
      {level < TIERS.length ? (
        <div className="badge-way">
          <p>
            <span>
              Next tier — <em>{TIERS[level] ?? 'Max'}</em>
            </span>
            <span>
              {numberText(point)} / {numberText(threshold)} pts
            </span>
          </p>
          <span className="dash-bar" aria-hidden>
            <span style={{ width: `${Math.min(100, (point / threshold) * 100)}%` }} />
          </span>
        </div>
      ) : (
        <p className="badge-way badge-highest">🏆 Max tier reached!</p>
      )}
    </section>
  );
}
