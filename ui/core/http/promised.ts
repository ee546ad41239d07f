import { logFailure } from '../log/logFailure';
import { succeeded, type ApiEnvelope } from './apiEnvelope';
import type { HttpReply } from './httpHelper';

/** Maintenance pages and refusals come with status 200 too: taken for the data, they would overwrite it. */
async function only<T>(reply: HttpReply<T>, isPromised: (body: unknown) => boolean): HttpReply<T> {
  const answer = await reply;
  if (!answer || isPromised(answer.data)) return answer;
  logFailure('The server answered something else than was asked for:', answer.config?.url);
  return undefined;
}

/** A read that answers a list, or one bare record when there is only one; any other body is a failed read. */
export async function listOf<T>(reply: HttpReply<T[]>): HttpReply<T[]> {
  const answer = await reply;
  if (!answer || Array.isArray(answer.data)) return answer;
  const body = answer.data as T | { id?: unknown } | null | undefined | '';
  const isRecord = typeof body === 'object' && body !== null && 'id' in body;
  if (!body || isRecord) return { ...answer, data: body ? [body as T] : [] };
  return only(reply, () => false);
}

/** A read that answers one record: an object, and the one that was asked for. */
export const recordOf = <T extends object>(reply: HttpReply<T>, id?: number | string): HttpReply<T> =>
  only(reply, (body) => {
    if (typeof body !== 'object' || body === null || Array.isArray(body)) return false;
    if ((body as { success?: boolean }).success === false) return false;
    return id === undefined || String((body as { id?: unknown }).id) === String(id);
  });

/** A read that answers a list as the model of an envelope, which may leave out an empty one. */
export async function modelsOf<T>(reply: HttpReply<ApiEnvelope<T[]>>): HttpReply<ApiEnvelope<T[]>> {
  const answer = await reply;
  const body = answer?.data;
  const isEmpty =
    typeof body === 'object' &&
    body !== null &&
    body.model === undefined &&
    (succeeded(body) || Object.values(body).every((value) => value === undefined));
  if (answer && isEmpty) return { ...answer, data: { ...body, model: [] } };
  return only(reply, () => Array.isArray(body?.model));
}
