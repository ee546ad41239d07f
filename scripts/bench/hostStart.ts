import { openDesk, startHost, waitFor } from '../../tests/browser/host/desktopHost';

const RUNS = 3;

/** From the start of the process to the window on the screen, and to the first screen drawn in it; on a warm machine. */
export async function measureHostStart(): Promise<{ name: string; ms: number }[]> {
  const desk = await openDesk();
  try {
    const times: { window: number; screen: number }[] = [];
    for (let run = 0; run <= RUNS; run++) times.push(await startOnce(desk));
    // The first run makes the profile and fills the caches.
    const middle = (values: number[]) =>
      Math.round(values.sort((a, b) => a - b)[Math.floor(values.length / 2)]!);
    const warm = times.slice(1);
    return [
      { name: 'Start to main window', ms: middle(warm.map(({ window }) => window)) },
      { name: 'Start to first screen', ms: middle(warm.map(({ screen }) => screen)) },
    ];
  } finally {
    await desk.close();
  }
}

async function startOnce(desk: Awaited<ReturnType<typeof openDesk>>) {
  const started = Date.now();
  const host = startHost(desk);
  await waitFor(() => desk.windows().length);
  const window = Date.now() - started;
  const page = await host.page(0, 'ui.kestrova.invalid');
  const painted = await waitFor(() =>
    page.run<number>(`performance.getEntriesByName('first-contentful-paint').map((paint) =>
      performance.timeOrigin + paint.startTime)[0]`),
  );
  await host.stop();
  return { window, screen: painted - started };
}
