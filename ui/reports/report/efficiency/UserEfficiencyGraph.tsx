/*
 * Turns one person's task entries into a chart with two lines, one for completed and one for due
 * tasks. The counting is left to countByDay, whose three arrays run in parallel: the same index
 * means the same day in the labels and in both series.
 */
import { useMemo } from 'react';
import { chartColours } from '@/core/charts/chartColours';
import { LineChart } from '@/core/charts/LineChart';
import type { EfficiencyTaskRow } from '@/core/types/report';
import { countByDay } from './efficiencyFigures';

const TITLE = 'Tasks Completed and Targeted Over Time';

/** What one person has completed, beside what was due on those days. */
export function UserEfficiencyGraph({ entries }: { entries: readonly EfficiencyTaskRow[] }) {
  // A day without a completed task has no point, even if tasks were due on it.
  const { labels, completed, targeted } = useMemo(() => countByDay(entries), [entries]);
  return (
    <div className="efficiency-graph">
      <h4>{TITLE}</h4>
      <LineChart
        label={TITLE}
        height={210}
        categories={labels}
        withValues={false}
        series={[
          { label: 'Completed Tasks', values: completed, colour: chartColours.green },
          { label: 'Target Tasks', values: targeted, colour: chartColours.red },
        ]}
      />
    </div>
  );
}
