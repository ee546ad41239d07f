/*
 * Charts the weekly metrics side by side, per team in the firm-wide mode and per person in the
 * others. Both chart kinds are fed from one object of categories and series, so switching the kind
 * changes the drawing and not the figures. The kind is local state and starts as a line chart.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { BarChart } from '@/core/charts/BarChart';
import { LineChart } from '@/core/charts/LineChart';
import type { PerformerStats, TeamBreakdownEntry } from '@/core/types/weeklyProgression';
import { ChartTypeToggle, type ChartKind } from './ChartTypeToggle';
import { metricFigures } from './weeklyFigures';

export type InsightMode = 'mine' | 'team' | 'all';

interface Props {
  mode: InsightMode;
  topPerformers: readonly PerformerStats[];
  teamBreakdown?: readonly TeamBreakdownEntry[];
}

const titles = {
  mine: 'insights.charts.myBreakdown',
  team: 'insights.charts.memberBreakdown',
  all: 'insights.charts.teamBreakdown',
} as const;

export function MemberBreakdownChart({ mode, topPerformers, teamBreakdown = [] }: Props) {
  const { t } = useTranslation();
  const [kind, setKind] = useState<ChartKind>('line');
  const title = t(titles[mode]);
  const isByTeam = mode === 'all';
  const count = isByTeam ? teamBreakdown.length : topPerformers.length;
  // The values of each series must follow the order of the categories, which holds because both
  // map over the same list. Missing names become empty labels and missing figures become 0, so no
  // position is dropped.
  const chart = {
    label: title,
    categories: isByTeam
      ? teamBreakdown.map(({ teamName }) => teamName ?? '')
      : topPerformers.map(({ assigneeName }) => assigneeName ?? ''),
    series: metricFigures.map(({ label, colour, ofTeam, ofPerformer }) => ({
      label: t(label),
      colour,
      values: isByTeam
        ? teamBreakdown.map((team) => team[ofTeam] ?? 0)
        : topPerformers.map((performer) => performer[ofPerformer] ?? 0),
    })),
  };
  // Bars per person lie flat and need 110 pixels each: one person gets the minimum of 180, two get
  // 220. Bars per team stand upright, where three teams still get the minimum of 220 and four get
  // 240.
  const barHeight = isByTeam ? Math.max(220, 60 * count) : Math.max(180, 110 * count);
  return (
    <section className="card insight-card">
      <header className="dash-card-head">
        <h2>{title}</h2>
        <ChartTypeToggle value={kind} onChange={setKind} />
      </header>
      {count === 0 ? (
        <p className="insight-empty">{t('insights.noData')}</p>
      ) : kind === 'line' ? (
        <LineChart {...chart} height={340} />
      ) : (
        <BarChart {...chart} height={barHeight} horizontal={!isByTeam} />
      )}
    </section>
  );
}
