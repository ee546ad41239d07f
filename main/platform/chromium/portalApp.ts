import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { setTimeout as pause } from 'node:timers/promises';
import { hostFile } from '../hostFile';
import type { UiFiles } from './uiFiles';

/**
 * Portal windows show our page as an isolated application, the one kind of page that the engine lets
 * hold a foreign site in a view of its own. Its id ends in the mark of an application without a signed package.
 */
const APP_ID = 'ubjqquz34zdcopqrqds2b3qutgmao4kqcptjykbfkap4hguq6pyqaaac';
const HOST = 'ui.kestrova.localhost';

export const APP_ORIGIN = `isolated-app://${APP_ID}`;
export const APP_SOURCE = `http://${HOST}`;

/** Each window asks for its page once; a reload is stopped by its window meanwhile, unless its page is gone. */
const RELOAD_MS = 1000;

const ICON = hostFile('icon.png');

const MANIFEST = {
  name: 'Kestrova',
  version: '1.0.0',
  id: '/',
  start_url: '/',
  scope: '/',
  display: 'standalone',
  isolated_storage: true,
  icons: [{ src: '/icon.png', sizes: '256x256', type: 'image/png' }],
  permissions_policy: { 'cross-origin-isolated': ['self'], 'controlled-frame': ['self'] },
};

export interface PortalApp {
  /** Leads the application's made-up host to this process. */
  flag: string;
  close: () => void;
}

/** The engine takes an isolated application's documents from a local server only; all else is answered without one. */
export async function servePortalApp(files: UiFiles, background: string): Promise<PortalApp> {
  const firstPage = `<!doctype html><title>Kestrova</title><body style="background:${background}">`;
  const served = new Set<string | undefined>();
  const server: Server = createServer((request, response) => {
    const path = (request.url ?? '').split('?')[0];
    const reply = (type: string, body: string | Buffer) => response.setHeader('content-type', type).end(body);
    if (path === '/.well-known/manifest.webmanifest')
      reply('application/manifest+json', JSON.stringify(MANIFEST));
    else if (path === '/icon.png') reply('image/png', ICON);
    else if (path === '/first') reply('text/html', firstPage);
    else if (path === '/') {
      const isReload = served.has(request.url);
      served.add(request.url);
      void pause(isReload ? RELOAD_MS : 0).then(async () => {
        const file = await files.read('/');
        if (file) response.writeHead(200, file.headers).end(file.body);
        else response.writeHead(404).end();
      });
    } else response.writeHead(404).end();
  });
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(0, '127.0.0.1', resolve);
  });
  const { port } = server.address() as AddressInfo;
  // The tests lead the portals' own addresses to a site of theirs.
  const rules = [`MAP ${HOST} 127.0.0.1:${port}`, process.env.KESTROVA_SITE_MAP].filter(Boolean);
  return { flag: `--host-resolver-rules=${rules.join(',')}`, close: () => server.close() };
}
