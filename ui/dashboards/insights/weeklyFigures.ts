/*
 * Holds what the weekly insights views share: zero figures for missing sections, the table of
 * metrics, and small helpers for percentages, tones and the text of a week. The table is what
 * keeps chart series and table columns in step, as both are built by mapping over it.
 */
import type { TextKey } from '@/catalogue/textKey';
import { chartColours } from '@/core/charts/chartColours';
import type {
  PerformerStats,
  TeamBreakdownEntry,
  WeeklyInsights,
  WeeklyMetric,
  WeeklySummary,
} from '@/core/types/weeklyProgression';
import type { Tone } from '../shared/tokens';

export const EMPTY_SUMMARY: WeeklySummary = {
  openLastWeek: 0,
  completedLastWeek: 0,
  newThisWeek: 0,
  stillOpen: 0,
  completedThisWeek: 0,
  completionRate: 0,
};

export const EMPTY_INSIGHTS: WeeklyInsights = {
  avgDaysToComplete: 0,
  overdueStillOpen: 0,
  completedOnTime: 0,
  completedLate: 0,
  topPerformers: [],
  clientBreakdown: [],
};

interface MetricFigure {
  metric: WeeklyMetric;
  label: TextKey;
  tone: Tone;
  colour: string;
  /**
   * The same metric has different property names per person and per team, so each row carries
   * both. The excluded keys leave just the figures, and a misspelt name fails to compile.
   */
  ofPerformer: Exclude<keyof PerformerStats, 'assigneeId' | 'assigneeName'>;
  ofTeam: Exclude<keyof TeamBreakdownEntry, 'teamName'>;
}

/** One colour stands for one figure, in tiles, table and charts. */
export const metricFigures: readonly MetricFigure[] = [
  {
    metric: 'openlastweek',
    label: 'insights.tiles.openLastWeek',
    tone: 'blue',
    colour: chartColours.blue,
    ofPerformer: 'openLastWeekCount',
    ofTeam: 'openLastWeek',
  },
  {
    metric: 'completedlastweek',
    label: 'insights.tiles.completedLastWeek',
    tone: 'purple',
    colour: chartColours.purple,
    ofPerformer: 'completedLastWeekCount',
    ofTeam: 'completedLastWeek',
  },
  {
    metric: 'newthisweek',
    label: 'insights.tiles.newThisWeek',
    tone: 'grey',
    colour: chartColours.grey,
    ofPerformer: 'newThisWeekCount',
    ofTeam: 'newThisWeek',
  },
  {
    metric: 'completedthisweek',
    label: 'insights.tiles.completedThisWeek',
    tone: 'green',
    colour: chartColours.green,
    ofPerformer: 'completedCount',
    ofTeam: 'completedThisWeek',
  },
  {
    metric: 'stillopen',
    label: 'insights.tiles.stillOpen',
    tone: 'amber',
    colour: chartColours.amber,
    ofPerformer: 'stillOpenCount',
    ofTeam: 'stillOpen',
  },
];

/**
 * Gives part as a percentage of both numbers together: 3 and 1 give 75. The check avoids dividing
 * zero by zero, which would be NaN.
 */
export const share = (part: number, other: number): number =>
  part + other > 0 ? (part / (part + other)) * 100 : 0;

/**
 * The limits belong to the better tone: 70 is green, 69.9 and 40 are amber, 39.9 is red.
 */
export const rateTone = (rate: number): Tone => (rate >= 70 ? 'green' : rate >= 40 ? 'amber' : 'red');

/** "3 Mar – 7 Mar", in every language. */
export function weekText(from: string | undefined, to: string | undefined): string {
  const day = (text: string | undefined) => {
    // The date is cut to its first ten characters and read as local midnight. A bare date would be
    // read as UTC and show the day before in zones west of it. Missing or unreadable text ends up
    // as a dash.
    const date = text ? new Date(`${text.slice(0, 10)}T00:00:00`) : undefined;
    return date && !Number.isNaN(date.getTime())
      ? date.toLocaleDateString('en-GB', { day: 'numeric', month: 'short' })
      : '—';
  };
  return `${day(from)} – ${day(to)}`;
}
