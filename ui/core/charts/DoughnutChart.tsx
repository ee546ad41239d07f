import { useState } from 'react';
import type { ChartData, ChartOptions } from 'chart.js';
import { ChartCanvas } from './ChartCanvas';
import { ChartLegend } from './ChartLegend';
import { colourAt, drawnColour } from './chartColours';
import { numberText } from '../format/numberText';
import type { ChartSlice } from './chartData';
import { useHiddenEntries } from './useHiddenEntries';
import './charts.css';

interface Props {
  /** What the chart shows, for who can't see it. */
  label: string;
  slices: readonly ChartSlice[];
  /** Written in the hole: the figure that matters, and what it is. */
  centre?: { figure: string; text: string };
  /** Diameter in pixels. */
  size?: number;
  /** Size of the hole, as a share of the radius. */
  cutout?: `${number}%`;
}

/** Shares of a whole. Each count stands in the legend, and on its slice where there is room. */
export function DoughnutChart({ label, slices, centre, size = 200, cutout = '68%' }: Props) {
  const { hidden, toggle } = useHiddenEntries();
  const [failed, setFailed] = useState(false);
  const legend = slices.map((slice, index) => ({
    label: slice.label,
    colour: slice.colour || colourAt(index),
    figure: numberText(slice.value),
  }));
  const colours = legend.map(({ colour }) => drawnColour(colour));
  const values = slices.map((slice, index) => (hidden.has(index) ? 0 : slice.value));
  const total = values.reduce((sum, value) => sum + value, 0);

  const data: ChartData<'doughnut'> = {
    labels: slices.map((slice) => slice.label),
    datasets: [{ data: values, backgroundColor: colours, borderWidth: 0, hoverOffset: 4 }],
  };
  const options: ChartOptions<'doughnut'> = {
    cutout,
    layout: { padding: 4 },
    plugins: {
      datalabels: {
        display: values.map((value) => value / total > 0.07) as never,
        color: '#fff',
        font: { size: 11, weight: 700 },
      },
    },
  };

  return (
    <figure className="chart chart-round" aria-label={label}>
      {!failed && (
        <div className="chart-area" style={{ width: size, height: size }}>
          {total === 0 && <span className="chart-empty-ring" aria-hidden="true" />}
          <ChartCanvas type="doughnut" data={data} options={options} onFailed={() => setFailed(true)} />
          {centre && (
            <p className="chart-centre">
              <strong>{centre.figure}</strong>
              {centre.text}
            </p>
          )}
        </div>
      )}
      <ChartLegend entries={legend} hidden={hidden} onToggle={toggle} />
    </figure>
  );
}
