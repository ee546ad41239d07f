/** What the host and the local service both know of our own pages. */

/** Where the desktop window's page lives; no server on any network can answer for this address. */
export const UI_ORIGIN = 'https://ui.kestrova.invalid';

/** Whether an address leads to this computer. */
export const isOnThisComputer = (address: string): boolean =>
  URL.canParse(address) && /^(127(\.\d+){3}|localhost|\[::1\])$/.test(new URL(address).hostname);

const TYPES: Record<string, string> = {
  html: 'text/html; charset=utf-8',
  js: 'text/javascript; charset=utf-8',
  css: 'text/css; charset=utf-8',
  json: 'application/json; charset=utf-8',
  svg: 'image/svg+xml',
  png: 'image/png',
  jpg: 'image/jpeg',
  ico: 'image/x-icon',
  webp: 'image/webp',
  ttf: 'font/ttf',
  woff2: 'font/woff2',
  wasm: 'application/wasm',
  webmanifest: 'application/manifest+json',
  mp3: 'audio/mpeg',
};

/** The content type of a built file. */
export const typeOfBuilt = (path: string): string =>
  TYPES[path.slice(path.lastIndexOf('.') + 1)] ?? 'application/octet-stream';
