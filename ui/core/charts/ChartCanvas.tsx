import { useEffect, useRef, useState } from 'react';
import type { Chart, ChartData, ChartOptions, ChartType } from 'chart.js';

interface Props<T extends ChartType> {
  type: T;
  data: ChartData<T>;
  options: ChartOptions<T>;
  /** Called with the category that was clicked. */
  onSelect?: (index: number) => void;
  /** The library could not be fetched. */
  onFailed: () => void;
}

/** Draws when the library is there, and again only when the figures have changed. */
export function ChartCanvas<T extends ChartType>({ type, data, options, onSelect, onFailed }: Props<T>) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const [chart, setChart] = useState<Chart>();
  const newest = useRef({ data, options, onSelect, onFailed });
  useEffect(() => {
    newest.current = { data, options, onSelect, onFailed };
  });

  useEffect(() => {
    let made: Chart | undefined;
    let isGone = false;
    import('./chartEngine').then(
      (engine) => {
        if (isGone || !canvas.current) return;
        made = new engine.Chart(canvas.current, {
          type,
          data: newest.current.data,
          options: newest.current.options,
        }) as Chart;
        setChart(made);
      },
      () => isGone || newest.current.onFailed(),
    );
    return () => {
      isGone = true;
      made?.destroy();
      setChart(undefined);
    };
  }, [type]);

  const drawing = JSON.stringify([data, options]);
  const drawn = useRef(drawing);
  useEffect(() => {
    if (!chart || drawn.current === drawing) return;
    drawn.current = drawing;
    chart.data = newest.current.data as ChartData;
    chart.options = newest.current.options as ChartOptions;
    chart.update();
  }, [chart, drawing]);

  return (
    <canvas
      ref={canvas}
      aria-hidden="true"
      className={onSelect && 'chart-selectable'}
      onClick={(event) => {
        // Points are too small to be hit; beside a bar there is nothing to choose.
        const intersect = type === 'bar';
        const [hit] =
          chart?.getElementsAtEventForMode(event.nativeEvent, 'index', { intersect }, false) ?? [];
        if (hit) onSelect?.(hit.index);
      }}
    />
  );
}
