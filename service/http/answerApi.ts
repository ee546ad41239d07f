import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import { isOwnPage } from '../access/isOwnPage';
import { Call, type Services } from './call';
import { readBody } from './readBody';
import { Refusal, refused, Reply } from './reply';
import type { Router } from './router';
import { serveFile } from './serveFile';

/** Our own pages have other origins than the service: the desktop window's, the development server's. */
const CORS = {
  'access-control-allow-origin': '*',
  'access-control-expose-headers': 'content-disposition',
};
const PREFLIGHT = {
  ...CORS,
  'access-control-allow-headers': 'authorization, content-type',
  'access-control-allow-methods': 'GET, POST, PUT, PATCH, DELETE',
  'access-control-allow-private-network': 'true',
  'access-control-max-age': '600',
};

function send(response: ServerResponse, reply: Reply) {
  const headers: Record<string, string> = { ...CORS, 'cache-control': 'no-store', ...reply.headers };
  if (reply.body === undefined) {
    response.writeHead(reply.status, headers).end();
    return;
  }
  const isBytes = Buffer.isBuffer(reply.body);
  const content = isBytes ? (reply.body as Buffer) : Buffer.from(JSON.stringify(reply.body));
  headers['content-type'] ??= isBytes ? 'application/octet-stream' : 'application/json; charset=utf-8';
  response.writeHead(reply.status, { ...headers, 'content-length': String(content.length) }).end(content);
}

/** Answers everything below "/api". */
export function answerApi(services: Services, router: Router, ownOrigin: () => string) {
  const { switches } = services;

  async function work(request: IncomingMessage, url: URL, path: string, method: string): Promise<Reply> {
    const content = await readBody(request);
    const planned = switches.refusalOf(method, path);
    if (planned) return new Reply(planned.status, planned.body);
    const found = router.find(method, path);
    if (!found) return new Reply(404, refused(`There is no ${method} ${path}.`));
    const token = (request.headers.authorization ?? '').replace(/^Bearer\s*/i, '');
    const { host } = request.headers;
    const origin = host ? `http://${host}` : ownOrigin();
    const call = new Call(services, {
      params: found.params,
      query: url.searchParams,
      content,
      token,
      origin,
    });
    if (!found.route.open && !call.isSignedIn) return new Reply(401, refused('Please sign in.'));
    const answer = await found.route.handle(call);
    return answer instanceof Reply ? answer : new Reply(200, answer ?? null);
  }

  return async (request: IncomingMessage, response: ServerResponse, url: URL) => {
    if (!isOwnPage(request.headers)) {
      response.writeHead(403, { 'content-type': 'text/plain' }).end('Not for other sites');
      return;
    }
    const method = request.method ?? 'GET';
    const path = url.pathname.replace(/^\/api\/?/i, '').replace(/\/$/, '');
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
        if (request.destroyed && !request.complete) return;
        console.error(`${method} ${path} failed:`, failure);
        reply = new Reply(500, refused('The service failed.'));
      }
    }
    if (!isSwitch) switches.count(method, path, reply.status);
    send(response, reply);
  };
}
