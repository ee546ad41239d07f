import { useState } from 'react';
import type { ChartData, ChartOptions } from 'chart.js';
import { ChartCanvas } from './ChartCanvas';
import { ChartLegend } from './ChartLegend';
import { colourAt, drawnColour } from './chartColours';
import { numberText } from '../format/numberText';
import type { ChartSeries } from './chartData';
import { useHiddenEntries } from './useHiddenEntries';
import './charts.css';

export interface SeriesChartProps {
  /** What the chart shows, for who can't see it. */
  label: string;
  categories: readonly string[];
  series: readonly ChartSeries[];
  height?: number;
  /** Written beside the value axis, such as "h". */
  unit?: string;
  /** The figures stand on the chart; where they would overlap, some are left out. */
  withValues?: boolean;
  /** Called with the place of the category that was clicked. */
  onSelect?: (index: number) => void;
}

interface Props extends SeriesChartProps {
  type: 'line' | 'bar';
  stacked?: boolean;
  horizontal?: boolean;
}

/** What line and bar charts have in common: axes, legend, figures, and the same as a table for screen readers. */
export function SeriesChart(props: Props) {
  const { type, label, categories, series, height = 300, unit, withValues = true, onSelect } = props;
  const { stacked = false, horizontal = false } = props;
  const { hidden, toggle } = useHiddenEntries();
  const [failed, setFailed] = useState(false);

  const data: ChartData<'line' | 'bar'> = {
    labels: [...categories],
    datasets: series.map((one, index) => {
      const colour = drawnColour(one.colour || colourAt(index));
      return {
        label: one.label,
        data: [...one.values],
        hidden: hidden.has(index),
        backgroundColor: colour,
        borderColor: colour,
        ...(type === 'line'
          ? {
              borderWidth: 2,
              pointRadius: 3,
              pointHoverRadius: 5,
              cubicInterpolationMode: 'monotone' as const,
              fill: false,
            }
          : { borderRadius: 4, maxBarThickness: 44 }),
      };
    }),
  };
  // A few points stand over their names; many use the whole width.
  const offset = type === 'bar' || categories.length < 8;
  // Over one another stand the points of a single category: figures above them would hide their neighbours.
  const isOneColumn = type === 'line' && categories.length === 1;
  const noGrid = { stacked, offset, grid: { display: false }, ticks: { autoSkip: true, maxRotation: 40 } };
  const valueAxis = {
    stacked,
    beginAtZero: true,
    // Room for the figure over the highest value.
    grace: withValues && !stacked ? '8%' : 0,
    border: { display: false },
    ticks: { precision: 0 },
    title: { display: Boolean(unit), text: unit },
  };
  const options = {
    indexAxis: horizontal ? 'y' : 'x',
    interaction: { mode: 'index', axis: horizontal ? 'y' : 'x', intersect: false },
    scales: horizontal ? { x: valueAxis, y: noGrid } : { x: noGrid, y: valueAxis },
    plugins: {
      datalabels: {
        display: withValues && 'auto',
        color: stacked ? '#fff' : drawnColour('var(--colour-text-soft)'),
        font: { size: 11, weight: 600 },
        // Lines may run behind a figure.
        textStrokeColor: '#fff',
        textStrokeWidth: type === 'line' ? 4 : 0,
        anchor: stacked || isOneColumn ? 'center' : 'end',
        align: stacked ? 'center' : isOneColumn ? 'right' : 'end',
        offset: isOneColumn ? 8 : type === 'line' ? 2 : 0,
      },
    },
  } as ChartOptions<'line' | 'bar'>;

  return (
    <figure className="chart" aria-label={label}>
      {!failed && (
        <div className="chart-area" style={{ height }}>
          <ChartCanvas
            key={type}
            type={type}
            data={data}
            options={options}
            onSelect={onSelect}
            onFailed={() => setFailed(true)}
          />
        </div>
      )}
      {!failed && <ChartLegend entries={series} hidden={hidden} onToggle={toggle} />}
      <div className={failed ? 'chart-table' : 'chart-table visually-hidden'}>
        <table>
          <caption>{label}</caption>
          <thead>
            <tr>
              <td />
              {series.map((one, column) => (
                <th key={column} scope="col">
                  {one.label}
                </th>
              ))}
            </tr>
          </thead>
          <tbody>
            {categories.map((category, index) => (
              <tr key={index}>
                <th scope="row">
                  {onSelect ? (
                    <button type="button" onClick={() => onSelect(index)}>
                      {category}
                    </button>
                  ) : (
                    category
                  )}
                </th>
                {series.map((one, column) => (
                  <td key={column}>{numberText(one.values[index] ?? 0)}</td>
                ))}
              </tr>
            ))}
          </tbody>
        </table>
      </div>
    </figure>
  );
}
