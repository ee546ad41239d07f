/*
 * Shows what was billed, collected and is pending for one period at a time, with buttons to change
 * the period. The chosen key picks the period out of the revenue already passed in, so a switch
 * needs no new read. The collection rate comes from that same period and appears as text and as a
 * bar.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { formatWholeRupees } from '@/core/money/rupeeText';
import type { ClientRevenue } from '@/core/types/clientDashboard';
import { pillStyle, toneClass } from '../shared/tokens';
import { CollectionBar } from './CollectionBar';
import { collectionRate, revenuePeriods } from './revenue';
import './revenue.css';

/**
 * Each key names a field of the period as well as a tile; "as const" keeps the keys literal, so
 * period[key] is type checked.
 */
const amounts = [
  { key: 'billed', label: 'clientDashboard.billed', tone: 'grey' },
  { key: 'collected', label: 'clientDashboard.collected', tone: 'green' },
  { key: 'pending', label: 'clientDashboard.pending', tone: 'amber' },
] as const;

export function RevenueBlock({ revenue }: { revenue: ClientRevenue }) {
  const { t } = useTranslation();
  const [chosen, setChosen] = useState<keyof ClientRevenue>('month');
  const period = revenue[chosen];
  // Not capped: 250 collected of 200 billed reads 125% in the text, while the bar stops at its
  // full width. With nothing billed the rate is 0 and its card is left out.
  const rate = collectionRate(period);
  const billed = formatWholeRupees(period.billed);
  return (
    <section className="revenue-block">
      <div className="revenue-periods">
        {revenuePeriods.map(({ key, label }) => (
          <button
            key={key}
            type="button"
            className={pillStyle(key === chosen)}
            aria-pressed={key === chosen}
            onClick={() => setChosen(key)}
          >
            {t(label)}
          </button>
        ))}
      </div>
      <div className="revenue-amounts">
        {amounts.map(({ key, label, tone }) => (
          <div key={key} className={`card ${toneClass(tone)}`}>
            <span>{t(label)}</span>
            <strong>{formatWholeRupees(period[key])}</strong>
          </div>
        ))}
      </div>
      {period.billed > 0 && (
        <div className="card revenue-rate">
          <p>
            <span>
              {rate}% {t('clientDashboard.collectionRate')} {billed}{' '}
              {t('clientDashboard.billed').toLowerCase()}
            </span>
            <strong>{rate}%</strong>
          </p>
          <CollectionBar rate={rate} />
        </div>
      )}
    </section>
  );
}
