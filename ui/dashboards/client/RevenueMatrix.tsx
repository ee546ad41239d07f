/*
 * Sets the periods of a client's revenue under each other in one table, in the order of
 * revenuePeriods. The amounts are shown as they came, only formatted; the last column alone is
 * worked out here, by collectionRate, and drawn both as a bar and as a figure.
 */
import { useTranslation } from 'react-i18next';
import { formatWholeRupees } from '@/core/money/rupeeText';
import type { ClientRevenue } from '@/core/types/clientDashboard';
import { CollectionBar } from './CollectionBar';
import { collectionRate, revenuePeriods } from './revenue';
import './revenue.css';

/**
 * Keeps no state, as every period is visible at once. A period with nothing billed still has its
 * row, with 0% and an empty bar.
 */
export function RevenueMatrix({ revenue }: { revenue: ClientRevenue }) {
  const { t } = useTranslation();
  return (
    <section className="card revenue-matrix">
      <h2>{t('clientDashboard.revenueMatrix')}</h2>
      <div className="client-table-scroll">
        <table className="dash-table">
          <thead>
            <tr>
              <th scope="col">{t('taskSheet.period')}</th>
              <th scope="col" className="figure">
                {t('clientDashboard.billed')}
              </th>
              <th scope="col" className="figure">
                {t('clientDashboard.collected')}
              </th>
              <th scope="col" className="figure">
                {t('clientDashboard.pending')}
              </th>
              <th scope="col">{t('clientDashboard.collectionPct')}</th>
            </tr>
          </thead>
          <tbody>
            {revenuePeriods.map(({ key }) => {
              // The row is named by the label inside the data; the translated label in
              // revenuePeriods is not used here, only its key.
              const period = revenue[key];
              // 6000 collected of 8000 billed gives 75. Above 100 the figure goes on rising but
              // the bar does not.
              const rate = collectionRate(period);
              return (
                <tr key={key}>
                  <td>{period.label}</td>
                  <td className="figure">{formatWholeRupees(period.billed)}</td>
                  <td className="figure tone-green">{formatWholeRupees(period.collected)}</td>
                  <td className="figure tone-amber">{formatWholeRupees(period.pending)}</td>
                  <td>
                    <span className="revenue-share">
                      <CollectionBar rate={rate} />
                      {rate}%
                    </span>
                  </td>
                </tr>
              );
            })}
          </tbody>
        </table>
      </div>
    </section>
  );
}
