/*
 * Shows the line, bar and doughnut charts in their variants, all drawn from the same small set of
 * fixed figures. The line and bar charts share `people` and `series`, so the variants can be
 * compared on equal data.
 */
import { BarChart } from '../charts/BarChart';
import { chartColours } from '../charts/chartColours';
import { DoughnutChart } from '../charts/DoughnutChart';
import { LineChart } from '../charts/LineChart';
import { GalleryGroup, GallerySample } from './GallerySample';

const people = ['Anitha Raman', 'Bala Subramanian', 'Chitra Nair', 'Dinesh Kumar'];
/**
 * Values go by position in `people`, so each list needs four. The figures agree with each other:
 * for the first person 12 open and 3 new, less 7 completed, leave 8 still open.
 */
const series = [
  { label: 'Open Last Week', values: [12, 8, 5, 9], colour: chartColours.blue },
  { label: 'New This Week', values: [3, 4, 2, 6], colour: chartColours.grey },
  { label: 'Completed This Week', values: [7, 5, 6, 2], colour: chartColours.green },
  { label: 'Still Open', values: [8, 7, 1, 13], colour: chartColours.amber },
];
/**
 * The centre's 76% is written by hand: 34 of the 45 completed, without the 2 overdue. It has to be
 * changed along with these values.
 */
const slices = [
  { label: 'Completed On-Time', value: 34, colour: chartColours.green },
  { label: 'Completed Late', value: 11, colour: chartColours.amber },
  { label: 'Overdue & Still Open', value: 2, colour: chartColours.red },
];

/**
 * The last doughnut copies the slices with every value at 0, which leaves a total of 0 to divide
 * by and `slices` itself untouched.
 */
export const ChartsSection = () => (
  <GalleryGroup title="Charts">
    <GallerySample title="Line">
      <LineChart label="Tasks by member" categories={people} series={series} />
    </GallerySample>
    <GallerySample title="Bars">
      <BarChart label="Tasks by member" categories={people} series={series} />
    </GallerySample>
    <GallerySample title="Bars down the side">
      <BarChart label="Tasks by member" categories={people} series={series} horizontal height={440} />
    </GallerySample>
    <GallerySample title="Stacked, to be clicked">
      <BarChart label="Hours" categories={people} series={series} stacked unit="h" onSelect={() => {}} />
    </GallerySample>
    <GallerySample title="Doughnut">
      <DoughnutChart label="Completion" slices={slices} centre={{ figure: '76%', text: 'on-time' }} />
    </GallerySample>
    <GallerySample title="Doughnut without figures">
      <DoughnutChart label="Completion" slices={slices.map((slice) => ({ ...slice, value: 0 }))} />
    </GallerySample>
  </GalleryGroup>
);
