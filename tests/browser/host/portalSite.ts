/*
 * Runs an HTTPS server on a free local port that plays a log-in portal with a CAPTCHA, a dashboard
 * and a few awkward pages. Requests for any host name land on the same server, which picks its
 * answer by path and notes the host, path, session and body in a shared list that tests read.
 * startPortalSite makes two certificates, serves with the first, and returns the environment
 * values that lead a browser here. One returned switch swaps the certificate while the server
 * runs.
 */
import { execFileSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { createServer } from 'node:https';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';

export const CAPTCHA = 'ab12cd';

export interface Visit {
  host: string;
  path: string;
  session: string;
  body: string;
}

const FORM = `
  <form id="loginform" method="post" action="/services/authenticate">
    <input id="username" name="username"><input id="user_pass" name="user_pass" type="password">
    <span id="later"></span><button type="submit">Login</button>
  </form>`;

/** The CAPTCHA comes after the form, as a picture that has to be fetched first. */
const LOGIN = `${FORM}
  <a id="popup" target="_blank" href="/help">Help</a>
  <script>
    setTimeout(() => (later.innerHTML = '<input name="captcha" maxlength="6">'), 300);
    if (location.search === '?slow') new Image().src = '/never';
    if (location.search === '?away') location.href = 'https://other.example/services/login';
  </script>`;

function makeCertificate(folder: string, name: string) {
  const [key, cert] = [join(folder, `${name}.key`), join(folder, `${name}.crt`)];
  // The name goes in before the split, so it must hold no space. The paths are added afterwards
  // and may.
  const request = `req -x509 -newkey rsa:2048 -nodes -days 2 -subj /CN=${name} -keyout`.split(' ');
  execFileSync('openssl', [...request, key, '-out', cert], { stdio: 'ignore' });
  return { path: cert, key: readFileSync(key), cert: readFileSync(cert) };
}

/** Stands in for the GST portal, and for a site that looks like it under a foreign name. */
export async function startPortalSite(folder: string) {
  const [right, wrong] = [makeCertificate(folder, 'site'), makeCertificate(folder, 'stranger')];
  // The path is handed to the shell as $0, so it needs no quoting inside the script. The result is
  // the base64 SHA-256 of the public key, the form the certificate flag below takes.
  const spki = execFileSync(
    'sh',
    [
      '-c',
      'openssl x509 -in "$0" -pubkey -noout | openssl pkey -pubin -outform der | openssl dgst -sha256 -binary | openssl base64',
      right.path,
    ],
    { encoding: 'utf8' },
  ).trim();

  const visits: Visit[] = [];
  let lastSession = 0;
  const server = createServer(right, (request, response) => {
    let body = '';
    request.on('data', (part: Buffer) => (body += part.toString()));
    request.on('end', () => {
      const path = request.url ?? '/';
      const session = /sid=(\w+)/.exec(request.headers.cookie ?? '')?.[1] ?? '';
      // Noted before a cookie is given out, so a browser's first visit has an empty session.
      if (path !== '/favicon.ico') visits.push({ host: request.headers.host ?? '', path, session, body });
      response.setHeader('content-type', 'text/html');
      response.setHeader('x-frame-options', 'DENY');
      if (!session)
        response.setHeader('set-cookie', `sid=s${++lastSession}; Path=/; Secure; SameSite=Lax; Max-Age=9000`);
      // The request stays open, which holds back the load event of a page that asks for this as an
      // image.
      if (path === '/never') return;
      // This visit is already in the list: the first request counts 1 and hangs, the second counts
      // 2 and falls through to the plain page.
      if (path === '/late' && visits.filter((visit) => visit.path === path).length === 1) return;
      if (path === '/services/authenticate') {
        const isRight = body.includes(`captcha=${CAPTCHA}`);
        response.writeHead(303, { location: isRight ? '/services/auth/dashboard' : '/services/login' }).end();
      } else if (path.startsWith('/services/login'))
        response.end(`<!doctype html><title>Login</title>${LOGIN}`);
      else if (path === '/receipt')
        response.end(
          '<!doctype html><title>Receipt</title><iframe src="https://other.example/chat"></iframe>',
        );
      else response.end(`<!doctype html><title>${path}</title><p>${path}</p>`);
    });
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const at = `127.0.0.1:${(server.address() as AddressInfo).port}`;
  return {
    visits,
    env: {
      KESTROVA_SITE_MAP: `MAP *.gst.gov.in ${at},MAP other.example ${at}`,
      // As on the web: what lies on this computer is not the site's own network.
      KESTROVA_BROWSER_FLAGS: `--password-store=basic --ignore-certificate-errors-spki-list=${spki} --ip-address-space-overrides=${at}=public`,
    },
    /** Whether a stranger answers in the site's place, whom no certificate vouches for. */
    setFalse: (isFalse: boolean) => {
      // A new context holds for new connections only, so the open ones are cut to force a fresh
      // handshake.
      server.setSecureContext(isFalse ? wrong : right);
      server.closeAllConnections();
    },
    close: () => {
      // Requests left hanging above would otherwise keep the server from closing.
      server.closeAllConnections();
      server.close();
    },
  };
}
