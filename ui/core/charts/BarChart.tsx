import { SeriesChart, type SeriesChartProps } from './SeriesChart';

interface Props extends SeriesChartProps {
  /** The series of a category in one bar. */
  stacked?: boolean;
  /** The categories down the side: for names, which are long. */
  horizontal?: boolean;
}

export const BarChart = (props: Props) => <SeriesChart {...props} type="bar" />;
