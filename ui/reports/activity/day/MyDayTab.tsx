/*
 * Puts a notice, the period picker and the drilldown below each other. The period belongs to the
 * parent: a change goes up through onRangeChange and comes back as range.
 */
import { useTranslation } from 'react-i18next';
import type { ActivityRange } from '../parts/activityFormats';
import { RangeBar } from './RangeBar';
import { UserDrilldown } from './UserDrilldown';

/**
 * The team tabs that depend on a period import these props too.
 */
export interface PeriodTabProps {
  range: ActivityRange;
  onRangeChange: (range: ActivityRange) => void;
}

/** The signed-in user's own record, as others may see it. */
export function MyDayTab({ range, onRangeChange }: PeriodTabProps) {
  const { t } = useTranslation();
  return (
    <div className="activity-stack">
      <p className="activity-own">{t('activity.myNotice')}</p>
      <RangeBar range={range} onChange={onRangeChange} />
      <UserDrilldown range={range} />
    </div>
  );
}
