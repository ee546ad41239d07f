import { createHash } from 'node:crypto';
import { readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, resolve, sep } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.ico': 'image/x-icon',
  '.webp': 'image/webp',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
  '.webmanifest': 'application/manifest+json',
  '.mp3': 'audio/mpeg',
};
const PACKED = new Set(['.html', '.js', '.css', '.json', '.svg', '.ttf', '.wasm', '.webmanifest']);
const pack = promisify(gzip);

interface Ready {
  changed: number;
  plain: Buffer;
  packed?: Buffer;
  tag: string;
}

/** Serves the built UI. Its routes live after the "#", so every page is the start page. */
export function serveUi(folder: string) {
  const root = resolve(folder);
  const ready = new Map<string, Ready>();

  async function load(path: string): Promise<Ready | undefined> {
    const about = await stat(path).catch(() => undefined);
    if (!about?.isFile()) return undefined;
    const known = ready.get(path);
    if (known?.changed === about.mtimeMs) return known;
    const plain = await readFile(path);
    const packed = PACKED.has(extname(path)) && plain.length > 1024 ? await pack(plain) : undefined;
    const tag = `"${createHash('sha1').update(plain).digest('base64url')}"`;
    const file = { changed: about.mtimeMs, plain, packed, tag };
    ready.set(path, file);
    return file;
  }

  return async (request: IncomingMessage, response: ServerResponse, path: string) => {
    let wanted: string;
    try {
      wanted = decodeURIComponent(path);
    } catch {
      wanted = '\0';
    }
    const full = join(root, wanted === '/' ? 'index.html' : wanted);
    const isInside = full.startsWith(root + sep) && !wanted.includes('\0');
    const file = isInside ? await load(full) : undefined;
    if (!file) {
      response.writeHead(404, { 'content-type': 'text/plain' }).end('Not found');
      return;
    }
    const isPacked = !!file.packed && /\bgzip\b/.test(String(request.headers['accept-encoding'] ?? ''));
    const headers: Record<string, string> = {
      'content-type': TYPES[extname(full)] ?? 'application/octet-stream',
      'x-content-type-options': 'nosniff',
      // Names of built pieces hold a hash of their content; everything else is asked for again.
      'cache-control': /-[\w-]{8}\.\w+$/.test(full) ? 'public, max-age=31536000, immutable' : 'no-cache',
      vary: 'accept-encoding',
      etag: file.tag,
    };
    if (request.headers['if-none-match'] === file.tag) {
      response.writeHead(304, headers).end();
      return;
    }
    const content = isPacked ? file.packed! : file.plain;
    if (isPacked) headers['content-encoding'] = 'gzip';
    response.writeHead(200, { ...headers, 'content-length': content.length });
    response.end(request.method === 'HEAD' ? undefined : content);
  };
}
