/*
 * Draws the shared series chart as lines; `type` follows the spread props, so nothing in them can
 * replace it.
 */
import { SeriesChart, type SeriesChartProps } from './SeriesChart';

export const LineChart = (props: SeriesChartProps) => <SeriesChart {...props} type="line" />;
