import type { IncomingMessage, ServerResponse } from 'node:http';
import type { FileStore } from '../store/FileStore';

/**
 * Shown in the window; all else is saved, so that an uploaded page never runs on our own origin. Only
 * the matched part is sent: in a list of types, such as "image/png, text/html", browsers take the last.
 */
const SHOWN =
  /^(image\/(png|jpe?g|gif|webp|bmp)|audio\/[\w.+-]+|video\/[\w.+-]+|application\/pdf|text\/plain)\b/;

/** An uploaded file, whole or the range that a player asks for. Its unguessable id is the permission. */
export async function serveFile(
  files: FileStore,
  id: string,
  request: IncomingMessage,
  response: ServerResponse,
) {
  const file = await files.read(id);
  if (!file) {
    response.writeHead(404, { 'content-type': 'text/plain' }).end('Not found');
    return;
  }
  const shownType = SHOWN.exec(file.type)?.[0];
  const size = file.bytes.length;
  const headers: Record<string, string | number> = {
    'content-type': shownType ?? 'application/octet-stream',
    'content-disposition': `${shownType ? 'inline' : 'attachment'}; filename*=UTF-8''${encodeURIComponent(file.name)}`,
    'x-content-type-options': 'nosniff',
    'accept-ranges': 'bytes',
    'cache-control': 'private, max-age=3600',
  };
  const range = /^bytes=(\d*)-(\d*)$/.exec(request.headers.range ?? '');
  let from = 0;
  let to = size - 1;
  if (range && (range[1] || range[2])) {
    if (range[1]) {
      from = Number(range[1]);
      if (range[2]) to = Math.min(to, Number(range[2]));
    } else from = Math.max(0, size - Number(range[2]));
    if (from > to) {
      response.writeHead(416, { 'content-range': `bytes */${size}` }).end();
      return;
    }
    headers['content-range'] = `bytes ${from}-${to}/${size}`;
  }
  response.writeHead(headers['content-range'] ? 206 : 200, { ...headers, 'content-length': to - from + 1 });
  response.end(request.method === 'HEAD' ? undefined : file.bytes.subarray(from, to + 1));
}
