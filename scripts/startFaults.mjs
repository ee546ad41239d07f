// What keeps Kestrova from starting, in one line each; nothing when all is well.
import { accessSync, chmodSync, constants, mkdirSync } from 'node:fs';
import { createServer } from 'node:net';

const ANSWER_LIMIT_MS = 15_000;

export async function portFault(port) {
  if (!/^\d+$/.test(port) || Number(port) < 1 || Number(port) > 65535)
    return `KESTROVA_PORT is "${port}", which is no port: it takes a number from 1 to 65535.`;
  const reason = await new Promise((found) => {
    const server = createServer();
    server.once('error', ({ code, message }) =>
      found(code === 'EADDRINUSE' ? `Port ${port} is in use. Is Kestrova running already?` : `${message}.`),
    );
    server.listen(Number(port), '127.0.0.1', () => server.close(() => found()));
  });
  return reason && `${reason} KESTROVA_PORT chooses another port.`;
}

export function dataFault(folder) {
  try {
    mkdirSync(folder, { recursive: true });
    accessSync(folder, constants.W_OK);
  } catch ({ code }) {
    return `Kestrova can't write to its data folder ${folder} (${code}). KESTROVA_DATA chooses another folder.`;
  }
  try {
    // Other accounts of the computer have no business among the clients' passwords.
    chmodSync(folder, 0o700);
  } catch {
    // Somebody else's folder, or a disk without rights: the data file looks after itself.
  }
  return undefined;
}

/** Asks the firm's server what the browser will ask it before each request of a page from `origin`. */
export async function serverFault(api, origin) {
  const named = `VITE_API_URL is "${api}"`;
  if (!URL.canParse(api)) return `${named}, which is no address.`;
  const { protocol, hostname } = new URL(api);
  const isHere = /^(127(\.\d+){3}|localhost|\[::1\])$/.test(hostname);
  if (protocol !== 'https:' && !(protocol === 'http:' && isHere))
    return `${named}: a server elsewhere is reached by https only.`;
  try {
    const { ok, status, headers } = await fetch(`${api}/user/authenticate`, {
      method: 'OPTIONS',
      headers: {
        origin,
        'access-control-request-method': 'POST',
        'access-control-request-headers': 'authorization,content-type',
      },
      signal: AbortSignal.timeout(ANSWER_LIMIT_MS),
    });
    if ([origin, '*'].includes(headers.get('access-control-allow-origin')) && ok) return undefined;
    // A gateway answers for a server that is being looked after.
    if (status >= 500) throw new Error(`status ${status}`);
    return `${named}. What answers there (${status}) doesn't let pages from ${origin} in. Is the address right?`;
  } catch (failure) {
    const fault = `${named}, where no server can be reached (${failure.cause?.code ?? failure.message}).`;
    if (isHere) return fault;
    // The window has the computer's proxy and certificates, which Node doesn't know.
    console.warn(`${fault} The window tries it all the same.`);
    return undefined;
  }
}
