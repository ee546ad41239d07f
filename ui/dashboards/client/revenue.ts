/*
 * Names the revenue periods in the order they are shown and works out how much of the billed
 * amount was collected. Nothing billed gives 0, which avoids a division by zero.
 */
import type { TextKey } from '@/catalogue/textKey';
import type { ClientRevenue, RevenuePeriod } from '@/core/types/clientDashboard';

export const revenuePeriods: readonly { key: keyof ClientRevenue; label: TextKey }[] = [
  { key: 'month', label: 'clientDashboard.thisMonth' },
  { key: 'fy', label: 'clientDashboard.thisFY' },
  { key: 'lastFy', label: 'clientDashboard.lastFY' },
  { key: 'ytd', label: 'clientDashboard.ytd' },
];

/** In whole per cent; more than was billed gives more than 100. */
export const collectionRate = ({ billed, collected }: RevenuePeriod): number =>
  billed > 0 ? Math.round((collected / billed) * 100) : 0;
