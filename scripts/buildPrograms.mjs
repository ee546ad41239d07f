// Bundles the host and the local service into dist/programs; the files that the host reads stay in main/.
import { join } from 'node:path';
import { build } from 'vite';
import { root } from './ready.mjs';

await build({
  configFile: false,
  root,
  publicDir: false,
  logLevel: 'warn',
  resolve: { tsconfigPaths: true },
  define: { 'import.meta.dirname': JSON.stringify(join(root, 'main/platform')) },
  build: {
    ssr: true,
    rolldownOptions: { input: { host: 'main/host.ts', service: 'service/serve.ts' } },
    outDir: 'dist/programs',
    emptyOutDir: true,
    target: 'node20',
  },
});
