/*
 * Turns each HTTP request for the API into one reply. The returned handler settles foreign pages,
 * a simulated outage, preflights and stored files by itself. Everything else goes through the
 * inner work function, which reads the body, finds the route and runs it on a Call inside a
 * transaction. Thrown failures are turned into replies too, so that counting and sending happen in
 * one place at the end.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import { isAdmitted } from '../access/access';
import { isOwnPage, webPageOf } from '../access/isOwnPage';
import { isOwnChoice, strictAnswer } from './strictAnswer';
import { Call, type Services } from './call';
import { readBody } from './readBody';
import { forbidden, Refusal, refused, Reply } from './reply';
import type { Router } from './router';
import { serveFile } from './serveFile';

/** Our own pages have other origins than the service: the desktop window's, the development server's. */
const CORS = {
  'access-control-allow-origin': '*',
  'access-control-expose-headers': 'content-disposition, request-ids',
};
/**
 * A page that starts to use another request header or method needs it listed here, or the browser
 * blocks the call before it is sent. Browsers may reuse this answer for 600 seconds, ten minutes.
 */
const PREFLIGHT = {
  ...CORS,
  'access-control-allow-headers': 'authorization, content-type',
  'access-control-allow-methods': 'GET, POST, PUT, PATCH, DELETE',
  'access-control-allow-private-network': 'true',
  'access-control-max-age': '600',
};

/** The reply with its body in bytes. */
function writeOut({ status, body, headers }: Reply): Reply {
  // Only undefined means no body; null is written out as the four bytes "null".
  if (body === undefined) return new Reply(status, undefined, headers);
  const isBytes = Buffer.isBuffer(body);
  return new Reply(status, isBytes ? body : Buffer.from(JSON.stringify(body)), {
    'content-type': isBytes ? 'application/octet-stream' : 'application/json; charset=utf-8',
    ...headers,
  });
}

/**
 * Replies from work arrive here already as bytes and pass through writeOut a second time. Their
 * JSON content type survives because the reply's own headers are spread over the default for
 * bytes.
 */
function send(response: ServerResponse, reply: Reply, remembersIds: boolean) {
  const { status, body, headers } = writeOut(reply);
  const bytes = body as Buffer | undefined;
  // Counted in bytes, not characters: "é" counts as 2.
  const length = bytes ? { 'content-length': String(bytes.length) } : {};
  const ids = remembersIds ? { 'request-ids': 'remembered' } : {};
  response
    .writeHead(status, { ...CORS, 'cache-control': 'no-store', ...ids, ...headers, ...length })
    .end(bytes);
}

/** Where the user can do something about it. */
const STORE_FAULTS: [codes: RegExp, status: number, text: string][] = [
  [
    /^(ENOSPC|EDQUOT|SQLITE_FULL)/,
    507,
    'The disk is full. Nothing was saved; free some space and try again.',
  ],
  [
    /^SQLITE_BUSY/,
    503,
    'Another program, such as a backup, holds the data file. Nothing was saved; please try again.',
  ],
];

/**
 * The codes are matched by their beginning, so SQLITE_BUSY_SNAPSHOT also gives 503. A failure
 * without a code gets the plain 500.
 */
function failed(failure: unknown): Reply {
  const { code = '' } = failure as { code?: string };
  const known = STORE_FAULTS.find(([codes]) => codes.test(code));
  if (!known) return new Reply(500, refused('The service failed.'));
  const [, status, text] = known;
  return new Reply(status, refused(text, { errors: { disk: [text] } }));
}

/** Answers everything below "/api". */
export function answerApi(services: Services, router: Router, ownOrigin: () => string) {
  const { switches } = services;

  async function work(request: IncomingMessage, url: URL, path: string, method: string) {
    // Read before the transaction begins, so that a slow upload is not waited for inside it.
    const content = await readBody(request);
    // Asked before the router, so a test can refuse even a path that has no route.
    const planned = switches.refusalOf(method, path);
    if (planned) return new Reply(planned.status, planned.body);
    const found = router.find(method, path);
    if (!found || (switches.strict && isOwnChoice(path)))
      return new Reply(404, refused(`There is no ${method} ${path}.`));
    // "Bearer abc" gives "abc"; without the header the token is empty and the caller counts as not
    // signed in.
    const token = (request.headers.authorization ?? '').replace(/^Bearer\s*/i, '');
    const { host } = request.headers;
    const origin = host ? `http://${host}` : ownOrigin();
    const { params, route } = found;
    const page = webPageOf(request.headers);
    const carryOut = async (): Promise<unknown> => {
      // Made inside the transaction, as the constructor looks up the user and the clients they may
      // see.
      const call = new Call(services, { params, query: url.searchParams, content, token, origin, page });
      if (route.access !== 'anyone' && !call.isSignedIn) return new Reply(401, refused('Please sign in.'));
      if (!isAdmitted(call, route.access)) forbidden();
      if (method === 'GET') return route.handle(call);
      // Method and path are part of the key, so the same request id on another path is carried out
      // as a new request.
      return call.once(`${method} ${path}`, call.query('requestId'), () => route.handle(call));
    };
    // The change and the note of its first answer share this transaction.
    return services.transaction(async () => {
      const given = await carryOut();
      const answer = switches.strict && !(given instanceof Reply) ? strictAnswer(method, path, given) : given;
      // Written out now: the next request may change the rows that the answer holds.
      return writeOut(answer instanceof Reply ? answer : new Reply(200, answer ?? null));
    });
  }

  return async (request: IncomingMessage, response: ServerResponse, url: URL) => {
    if (!isOwnPage(request.headers)) {
      response.writeHead(403, { 'content-type': 'text/plain' }).end('Not for other sites');
      return;
    }
    const method = request.method ?? 'GET';
    // "/api/tasks/5/" becomes "tasks/5"; letter case is kept.
    const path = url.pathname.replace(/^\/api\/?/i, '').replace(/\/$/, '');
    // Paths beginning with "__" are spared outage, delay and counting, so a test can still reach
    // them during an outage.
    const isSwitch = path.startsWith('__');
    if (switches.outage && !isSwitch) {
      request.socket.destroy();
      return;
    }
    if (method === 'OPTIONS') {
      response.writeHead(204, PREFLIGHT).end();
      return;
    }
    const fileId = /^files\/([^/]+)/i.exec(path)?.[1];
    // Files skip planned delays, refusals and the count. The CORS headers are set beforehand
    // because serveFile writes the response itself.
    if (fileId && (method === 'GET' || method === 'HEAD')) {
      Object.entries(CORS).forEach(([name, value]) => response.setHeader(name, value));
      await serveFile(services.files, fileId, request, response);
      return;
    }
    let reply: Reply;
    try {
      const delay = isSwitch ? 0 : switches.delayOf(path);
      if (delay) await wait(delay);
      reply = await work(request, url, path, method);
    } catch (failure) {
      if (failure instanceof Refusal) reply = new Reply(failure.status, failure.body);
      else {
        // The caller broke off while still sending, so nobody is left to answer and nothing is
        // logged or counted.
        if (request.destroyed && !request.complete) return;
        console.error(`${method} ${path} failed:`, failure);
        reply = failed(failure);
      }
    }
    if (!isSwitch) switches.count(method, path, reply.status);
    send(response, reply, !switches.strict);
  };
}
