import { readFile } from 'node:fs/promises';
import { join, normalize, sep } from 'node:path';
import { isOnThisComputer, typeOfBuilt } from '@/core/desktop/ownPages';
import type { Reply, Session } from './Protocol';

interface UiFile {
  body: Buffer;
  headers: Record<string, string>;
}

/** Reads the built pages and writes the service's address into the first one. */
export class UiFiles {
  constructor(
    private readonly folder: string,
    private readonly apiUrl: string,
  ) {}

  async read(path: string): Promise<UiFile | undefined> {
    const name = path === '/' ? 'index.html' : normalize(decodeURIComponent(path)).slice(1);
    if (name.split(sep).includes('..')) return undefined;
    const type = typeOfBuilt(name);
    try {
      const body = await readFile(join(this.folder, name));
      if (name !== 'index.html') return { body, headers: { 'content-type': type } };
      return {
        body: Buffer.from(this.withApi(body.toString())),
        headers: { 'content-type': type, 'content-security-policy': contentPolicy(this.apiUrl) },
      };
    } catch {
      return undefined;
    }
  }

  private withApi(html: string): string {
    const address = this.apiUrl.replaceAll('&', '&amp;').replaceAll('"', '&quot;');
    return html.replace(/(<meta name="kestrova-api" content=")[^"]*/, (_, start: string) => start + address);
  }
}

/** Own files only, besides what the work needs of the web: pictures, recordings, players and the service. */
export function contentPolicy(apiUrl: string): string {
  const local = loopbackOrigin(apiUrl);
  return [
    "default-src 'self'",
    "script-src 'self' 'wasm-unsafe-eval'",
    "worker-src 'self' blob:",
    "style-src 'self' 'unsafe-inline'",
    "font-src 'self' data:",
    `img-src 'self' data: blob: https:${local}`,
    `media-src 'self' blob: data: https:${local}`,
    // The document renderer reads the program that it brings along from a data address.
    `connect-src 'self' data: https: wss:${local}`,
    'frame-src https:',
    "object-src 'none'",
    "base-uri 'self'",
  ].join('; ');
}

/** A service on this computer has no certificate; the policy must name it. */
function loopbackOrigin(address: string): string {
  return address.startsWith('http:') && isOnThisComputer(address) ? ` ${new URL(address).origin}` : '';
}

/** Answers a page's requests to the made-up address from the built files. */
export async function answerFromFiles(session: Session, request: Reply, files: UiFiles): Promise<void> {
  const file = await files.read(new URL(request.request.url as string).pathname);
  await session.send('Fetch.fulfillRequest', {
    requestId: request.requestId,
    responseCode: file ? 200 : 404,
    responseHeaders: Object.entries(file?.headers ?? {}).map(([name, value]) => ({ name, value })),
    body: file?.body.toString('base64') ?? '',
  });
}
