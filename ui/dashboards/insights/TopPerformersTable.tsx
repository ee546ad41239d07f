/*
 * Ranks the performers by tasks completed this week and lists the best of them in a table. Head
 * and body both run over metricFigures, which keeps each column under its own heading and gives it
 * the tone of its metric. A bar at the end of the row shows how much of the work is done.
 */
import { useTranslation } from 'react-i18next';
import type { PerformerStats } from '@/core/types/weeklyProgression';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { toneClass } from '../shared/tokens';
import { metricFigures, share } from './weeklyFigures';

/**
 * Rows beyond this number are left out after sorting, not before, so the cut falls on the lowest
 * counts.
 */
const SHOWN = 10;

export function TopPerformersTable({ data }: { data: readonly PerformerStats[] }) {
  const { t } = useTranslation();
  // The list is copied because sort works in place and would reorder the caller's array. A missing
  // count ranks as 0, and equal counts keep the order they came in. The bar in a row is completed
  // against still open: 6 and 2 fill it to 75%, and none of either leaves it empty.
  const best = [...data].sort((a, b) => (b.completedCount || 0) - (a.completedCount || 0)).slice(0, SHOWN);
  return (
    <section className="card insight-card top-performers">
      <h2>{t('insights.insights.topPerformers')}</h2>
      <div>
        <table className="dash-table">
          <thead>
            <tr>
              <th scope="col">#</th>
              <th scope="col">{t('insights.table.name')}</th>
              {metricFigures.map(({ metric, label }) => (
                <th key={metric} scope="col" className="figure">
                  {t(label)}
                </th>
              ))}
              <th scope="col">{t('insights.table.progress')}</th>
            </tr>
          </thead>
          <tbody>
            {best.map((performer, index) => (
              <tr key={performer.assigneeId}>
                <td>#{index + 1}</td>
                <td>
                  <span aria-hidden>
                    <UserHeadShot name={performer.assigneeName} />
                  </span>{' '}
                  {performer.assigneeName}
                </td>
                {metricFigures.map(({ metric, tone, ofPerformer }) => (
                  <td key={metric} className={`figure ${toneClass(tone)}`}>
                    {performer[ofPerformer] ?? 0}
                  </td>
                ))}
                <td>
                  <span className="performer-progress" aria-hidden>
                    <span
                      style={{ width: `${share(performer.completedCount, performer.stillOpenCount)}%` }}
                    />
                  </span>
                </td>
              </tr>
            ))}
          </tbody>
        </table>
      </div>
    </section>
  );
}
