import {
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  type ChartOptions,
  DoughnutController,
  LinearScale,
} from 'chart.js';
import DataLabels from 'chartjs-plugin-datalabels';

import { type ChartPart, formatEuros } from './chart-part';

Chart.register(ArcElement, BarController, BarElement, CategoryScale, DoughnutController, LinearScale);

export type DrawnChart = Pick<Chart, 'destroy' | 'setActiveElements' | 'update'>;

const SHARED = { animation: false, events: [], maintainAspectRatio: false } satisfies ChartOptions;

/** A bar for each part, its amount above it when there is one to pay; active ones light up. */
export function drawBars(canvas: HTMLCanvasElement, parts: readonly ChartPart[]): Chart<'bar'> {
  const color = themeOf(canvas);
  const family = getComputedStyle(canvas).fontFamily;
  const values = parts.map(({ value }) => value);
  const [lowest, highest] = [Math.min(0, ...values), Math.max(0, ...values)];
  // Room for the highest amount: above the bars, or where some hang below the axis, at both of their ends.
  const room = lowest < 0 ? (highest - lowest) * 0.15 : 0;
  return new Chart(canvas, {
    type: 'bar',
    plugins: [DataLabels],
    data: {
      labels: parts.map(({ label }) => label),
      datasets: [
        {
          data: values,
          backgroundColor: color('--pelm-bar'),
          hoverBackgroundColor: color('--ion-color-primary'),
          borderRadius: 4,
          barPercentage: 0.5,
          categoryPercentage: 1,
        },
      ],
    },
    options: {
      ...SHARED,
      layout: { padding: { top: room ? 0 : 20 } },
      scales: {
        x: {
          stacked: true,
          border: { display: false },
          grid: { display: false },
          ticks: {
            autoSkip: false,
            maxRotation: 0,
            color: color('--pelm-soft'),
            font: { family, size: 10, weight: 600 },
          },
        },
        y: {
          min: lowest - room,
          max: highest + room || 1,
          border: { display: false },
          ticks: { display: false },
          // The one line is the axis from which the bars rise or hang.
          grid: {
            drawTicks: false,
            color: ({ tick }) => (tick.value === 0 ? color('--ion-border-color') : 'transparent'),
          },
        },
      },
      plugins: {
        datalabels: {
          display: ({ dataIndex }) => values[dataIndex] > 0,
          formatter: formatEuros,
          anchor: 'end',
          align: 'end',
          offset: 0,
          clamp: true,
          color: color('--ion-color-medium-dark'),
          // Six amounts have to fit on the smallest phone.
          font: ({ chart: { width } }) => ({ family, size: Math.min(12, width / 27), weight: 'bold' }),
        },
      },
    },
  });
}

export function drawRing(canvas: HTMLCanvasElement, parts: readonly ChartPart[]): Chart<'doughnut'> {
  const color = themeOf(canvas);
  return new Chart(canvas, {
    type: 'doughnut',
    data: {
      datasets: [
        {
          data: parts.map(({ value }) => value),
          backgroundColor: parts.map((part) => color(`--ion-color-${part.color}`)),
          borderWidth: 0,
        },
      ],
    },
    options: { ...SHARED, cutout: '60%' },
  });
}

/** Reads the theme's colours for a canvas, which does not understand custom properties. */
function themeOf(canvas: HTMLCanvasElement): (name: string) => string {
  const style = getComputedStyle(canvas);
  return (name) => style.getPropertyValue(name);
}
