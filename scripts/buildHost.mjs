// Bundles the host into dist/host; the files that it reads stay in main/.
import { join } from 'node:path';
import { build } from 'vite';
import { root } from './ready.mjs';

await build({
  configFile: false,
  root,
  publicDir: false,
  logLevel: 'warn',
  resolve: { tsconfigPaths: true },
  define: { 'import.meta.dirname': JSON.stringify(join(root, 'main')) },
  build: { ssr: 'main/host.ts', outDir: 'dist/host', emptyOutDir: true, target: 'node20' },
});
