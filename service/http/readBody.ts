/*
 * Turns a request into a `RequestBody`: all bytes are gathered in memory first, then the content
 * type decides how they are read. A multipart body fills `fields` and `files` and leaves `json`
 * undefined; any other that isn't empty is parsed as JSON, whatever type it names. A body that is
 * too large or isn't valid JSON ends in a thrown `Refusal`.
 */
import type { IncomingMessage } from 'node:http';
import { Refusal, refused } from './reply';

const MEGABYTE = 1024 * 1024;
const MAX_BYTES = 64 * MEGABYTE;

export interface UploadedFile {
  fileName: string;
  type: string;
  bytes: Buffer;
}

export interface RequestBody {
  json: unknown;
  fields: Record<string, string>;
  files: UploadedFile[];
}

function refuseLarge(): never {
  const text = `The file is larger than ${MAX_BYTES / MEGABYTE} MB.`;
  // Named as a field's fault it is shown, whatever was uploaded.
  throw new Refusal(413, refused(text, { errors: { file: [text] } }));
}

async function readBytes(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request) {
    size += (chunk as Buffer).length;
    // Checked before the chunk is kept; a body of exactly 67,108,864 bytes still passes.
    if (size > MAX_BYTES) refuseLarge();
    chunks.push(chunk as Buffer);
  }
  return Buffer.concat(chunks);
}

function parseMultipart(bytes: Buffer, boundary: string): Pick<RequestBody, 'fields' | 'files'> {
  const fields: Record<string, string> = {};
  const files: UploadedFile[] = [];
  const mark = Buffer.from(`--${boundary}`);
  let start = bytes.indexOf(mark);
  while (start >= 0) {
    // Skips the mark and the line break after it. No other mark follows the closing one, so the
    // search for `end` then gives -1 and the loop stops.
    const from = start + mark.length + 2;
    const end = bytes.indexOf(mark, from);
    if (end < 0) break;
    const headEnd = bytes.indexOf('\r\n\r\n', from);
    if (headEnd > 0 && headEnd < end) {
      const head = bytes.toString('utf8', from, headEnd);
      // Leaves out the four bytes of the blank line after the head and the line break before the
      // next mark.
      const content = bytes.subarray(headEnd + 4, end - 2);
      // The `\b` keeps this from matching within `filename="…"`.
      const field = /\bname="([^"]*)"/i.exec(head)?.[1] ?? '';
      const fileName = /\bfilename="([^"]*)"/i.exec(head)?.[1];
      if (fileName === undefined) fields[field] = content.toString('utf8');
      else {
        const type = /content-type:\s*([^\r\n]+)/i.exec(head)?.[1] ?? 'application/octet-stream';
        // Copied, as `content` is only a view that would keep the whole request in memory.
        files.push({ fileName: fileName.replaceAll('%22', '"'), type, bytes: Buffer.from(content) });
      }
    }
    start = end;
  }
  return { fields, files };
}

/** A field named as what every object has, such as "toString", would break whoever reads the record. */
function refuseInherited(name: string, value: unknown) {
  // `JSON.parse` calls this for each member, and `readBody` answers the error with its usual 400.
  if (name in Object.prototype) throw new SyntaxError(`"${name}" is no field`);
  return value;
}

export async function readBody(request: IncomingMessage): Promise<RequestBody> {
  const bytes = await readBytes(request);
  const type = request.headers['content-type'] ?? '';
  const boundary = /multipart\/form-data;.*boundary="?([^";]+)"?/i.exec(type)?.[1];
  if (boundary) return { json: undefined, ...parseMultipart(bytes, boundary) };
  if (!bytes.length) return { json: undefined, fields: {}, files: [] };
  try {
    return { json: JSON.parse(bytes.toString('utf8'), refuseInherited), fields: {}, files: [] };
  } catch {
    throw new Refusal(400, { success: false, errorMessage: 'The request is not valid JSON.' });
  }
}
