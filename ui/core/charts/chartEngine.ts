// The drawing library with just the parts in use; only ever imported when a first chart is drawn.
import {
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  DoughnutController,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  Tooltip,
} from 'chart.js';
import dataLabels from 'chartjs-plugin-datalabels';
import { drawnColour } from './chartColours';

Chart.register(
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  DoughnutController,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  Tooltip,
  dataLabels,
);

const { defaults } = Chart;
defaults.font.family = drawnColour('var(--font)');
defaults.font.size = 12;
defaults.color = drawnColour('var(--colour-text-muted)');
defaults.borderColor = drawnColour('var(--colour-border)');
defaults.maintainAspectRatio = false;
// Added to, not replaced: the library animates colours by the other fields' names.
if (window.matchMedia('(prefers-reduced-motion: reduce)').matches) defaults.animation = false;
else Object.assign(defaults.animation as object, { duration: 300, easing: 'easeOutQuart' });
Object.assign(defaults.plugins.tooltip, {
  backgroundColor: drawnColour('var(--colour-text)'),
  padding: 10,
  cornerRadius: 6,
  boxPadding: 4,
  usePointStyle: true,
});

export { Chart };
