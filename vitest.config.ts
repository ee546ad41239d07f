import { defineConfig } from 'vitest/config';
import react from '@vitejs/plugin-react';
import { missingPackages } from './scripts/testPrograms.mjs';

// The firm's days, wherever the tests run: for each of their processes and what it starts.
process.env.TZ = 'Asia/Kolkata';
// Another day for the whole check.
const { TEST_NOW, NODE_OPTIONS = '' } = process.env;
if (TEST_NOW) {
  if (!/^\d{4}-\d\d-\d\dT\d\d:\d\d$/.test(TEST_NOW)) throw new Error('TEST_NOW is written 2027-04-01T02:00.');
  process.env.NODE_OPTIONS = `${NODE_OPTIONS} --import ${new URL('tests/clock/beginAtTestNow.mjs', import.meta.url).href}`;
}

export default defineConfig({
  test: {
    projects: [
      {
        plugins: [react()],
        resolve: { tsconfigPaths: true },
        test: {
          name: 'unit',
          include: ['ui/**/*.test.{ts,tsx}'],
          environment: './tests/browserWindow.ts',
          setupFiles: ['tests/setup.ts'],
          testTimeout: 30_000,
          // The first import of a large screen takes its time on a busy machine.
          hookTimeout: 60_000,
        },
      },
      {
        resolve: { tsconfigPaths: true },
        test: {
          // The service, the host and the scripts know no browser.
          name: 'programs',
          include: ['{main,service,scripts}/**/*.test.ts'],
          environment: 'node',
          testTimeout: 60_000,
        },
      },
      {
        resolve: { tsconfigPaths: true },
        test: {
          name: 'browser',
          include: ['tests/browser/**/*.test.ts'],
          exclude: missingPackages().length ? ['tests/browser/host/**'] : [],
          environment: 'node',
          globalSetup: ['tests/browser/globalSetup.ts'],
          fileParallelism: true,
          // After the unit tests, a few at a time: each brings a browser of its own.
          sequence: { groupOrder: 1 },
          maxWorkers: 3,
          // Whole journeys through a real browser: one stumble on a busy machine is no fault, two are.
          retry: 1,
          // A page may need a moment; the usual second is short on a busy machine.
          expect: { poll: { timeout: 15_000 } },
          testTimeout: 240_000,
          hookTimeout: 120_000,
        },
      },
    ],
  },
});
