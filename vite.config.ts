import { defineConfig } from 'vite';
import react from '@vitejs/plugin-react';

// Small helpers that many chunks use; without a chunk of their own the heavy ones are pulled into the first load.
const SHARED =
  /node_modules\/(clsx|classnames|prop-types|@babel\/runtime|use-sync-external-store|react-is|tslib|scheduler)\//;

interface Modules {
  getModuleInfo: (id: string) => { isEntry: boolean; importers: readonly string[] } | null;
}
const early = new Map<string, boolean>();
/** Whether the first screen needs a module: from the start page to it there are plain imports only. */
function isEarly(id: string, modules: Modules): boolean {
  const seen = new Set([id]);
  // Modules may import each other in a circle: the answer is no only when all ways up have been walked.
  for (const one of seen) {
    const info = modules.getModuleInfo(one);
    if (info?.isEntry || early.get(one)) {
      early.set(id, true);
      return true;
    }
    if (early.get(one) === undefined) info?.importers.forEach((importer) => seen.add(importer));
  }
  seen.forEach((one) => early.set(one, false));
  return false;
}

export default defineConfig({
  base: './',
  root: 'ui',
  publicDir: 'assets',
  plugins: [react()],
  resolve: { tsconfigPaths: true },
  server: { host: '127.0.0.1', port: Number(process.env.KESTROVA_UI_PORT ?? 5180) },
  build: {
    outDir: '../dist/ui',
    emptyOutDir: true,
    chunkSizeWarningLimit: 2000,
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [
            // One file in place of fifty.
            {
              debugName: 'start',
              name: (id, modules) => (!/catalogue|\.css/.test(id) && isEarly(id, modules) ? 'start' : null),
              priority: 20,
            },
            { name: 'shared', test: SHARED, priority: 10 },
            // One file for each language, fetched when it is chosen.
            {
              debugName: 'texts',
              name: (id) => `texts-${/catalogue\/(\w+)/.exec(id)?.[1]}`,
              test: /ui\/catalogue\/.*\.json/,
              // Ahead of the file of the start, which would take the English ones along.
              priority: 30,
            },
          ],
        },
      },
    },
  },
});
