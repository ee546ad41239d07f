/*
 * Runs `logPageView` under different settings and companies, and checks through a stubbed `fetch`
 * whether a request leaves and what its query holds.
 */
import { afterEach, expect, it, vi } from 'vitest';

afterEach(() => void vi.unstubAllGlobals());

it.each([
  ['reports a page of a signed-in firm', 'G-1', 7, 1],
  ['leaves out a firm that is excluded', 'G-1', 1, 0],
  ['sends nothing for nobody', 'G-1', undefined, 0],
  ['sends nothing without a measurement id', '', 7, 0],
])('%s', async (_, id, companyId, times) => {
  // The module is imported anew in each case, because `doMock` affects only imports that come
  // after it.
  vi.resetModules();
  // The other settings stay real, so the excluded case relies on company 1 being in
  // `GA_EXCLUDED_CIDS`.
  vi.doMock('../settings', async (load) => ({ ...(await load<object>()), GA_MEASUREMENT_ID: id }));
  vi.doMock('../session/loginStore', () => ({ getUserCompanyId: () => companyId }));
  const fetch = vi.fn(() => Promise.resolve());
  vi.stubGlobal('fetch', fetch);
  const { logPageView } = await import('./pageAnalytics');
  logPageView('#/task/4', 'Task 4');
  expect(fetch).toHaveBeenCalledTimes(times);
  if (!times) return;
  const sent = new URL(String((fetch.mock.calls as unknown[][])[0]![0])).searchParams;
  // A partial match, since the client and session ids differ from run to run.
  expect(Object.fromEntries(sent)).toMatchObject({
    tid: 'G-1',
    en: 'page_view',
    dp: '#/task/4',
    dt: 'Task 4 - 7',
  });
});
