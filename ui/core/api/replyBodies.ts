import type { AxiosResponse } from 'axios';

/** For changes whose replies may be empty: done unless the server says otherwise. */
export function wasAccepted(reply: AxiosResponse<unknown> | undefined): boolean {
  const body = reply?.data as { success?: boolean; sucess?: boolean } | null | undefined;
  return reply !== undefined && (body?.success ?? body?.sucess) !== false;
}

/** For reads that answer a list, or one bare record when there is only one. */
export function asRecordList<T extends { id: number }>(body: T[] | T | null | undefined | ''): T[] {
  if (Array.isArray(body)) return body;
  return body && body.id !== undefined ? [body] : [];
}

/** For saves that answer with a body of any kind: an empty reply is no success, and neither is a refusal. */
export const replySaved = (reply: AxiosResponse<unknown> | undefined): boolean =>
  reply?.data != null && reply.data !== '' && wasAccepted(reply);
