import { readFile } from 'node:fs/promises';
import type { ServerResponse } from 'node:http';
import { join } from 'node:path';
import { typeOfBuilt } from '@/core/desktop/ownPages';

/** Serves the built UI. Its routes live after the "#", so every page is the start page. */
export const serveUi = (folder: string) => async (response: ServerResponse, path: string) => {
  // The path of a URL holds no ".." any more, and no built file has a name that would have to be decoded.
  const file = join(folder, path === '/' ? 'index.html' : path);
  const content = await readFile(file).catch(() => undefined);
  if (!content) {
    response.writeHead(404, { 'content-type': 'text/plain' }).end('Not found');
    return;
  }
  response.writeHead(200, {
    'content-type': typeOfBuilt(file),
    'content-length': content.length,
    'x-content-type-options': 'nosniff',
    // Names of built pieces hold a hash of their content; everything else is asked for again.
    'cache-control': /-[\w-]{8}\.\w+$/.test(file) ? 'public, max-age=31536000, immutable' : 'no-cache',
  });
  response.end(content);
};
