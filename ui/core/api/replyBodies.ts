import { succeeded } from '../http/apiEnvelope';

type Reply = { data: unknown } | undefined;

/** For changes whose replies may be empty: done unless the server says otherwise. */
export function wasAccepted(reply: Reply): boolean {
  const body = reply?.data as { success?: boolean; sucess?: boolean } | null | undefined;
  return reply !== undefined && (body?.success ?? body?.sucess) !== false;
}

/** For saves that answer with a body of any kind: an empty reply is no success, and neither is a refusal. */
export const replySaved = (reply: Reply): boolean =>
  reply?.data != null && reply.data !== '' && wasAccepted(reply);

/** For saves that count only when the server says so. */
export const replySucceeded = (reply: Reply): boolean =>
  succeeded(reply?.data as { success?: boolean } | undefined);
