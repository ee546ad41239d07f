import { isAxiosError, type AxiosResponse } from 'axios';
import { getUserId } from '../session/loginStore';
import type { ApiEnvelope } from './apiEnvelope';

let isRemembered = false;
/** Whether the server has said that it remembers the ids. */
export const areIdsRemembered = (): boolean => isRemembered;

/** To be told of each reply. */
export function noteRequestIds({ headers }: AxiosResponse): void {
  isRemembered ||= Boolean(headers['request-ids']);
}

/** Names a request: the same again is no other one. Without an id of its own each call is another. */
export const namedBy = (requestId: string = crypto.randomUUID()) => ({ params: { requestId } });

/** Of a POST that brings a whole record: like a PUT, it would undo what others have stored since. */
export const sentOnce = namedBy('');

/** A gateway that lost patience doesn't know either whether the request was carried out. */
export function isLostAnswer(error: unknown): boolean {
  if (!isAxiosError(error) || (error as { refreshUnavailable?: boolean }).refreshUnavailable) return false;
  return !error.response || [502, 504].includes(error.response.status);
}

/** A line that is down for longer is told to the user. */
const PATIENCE_MS = 7000;
/** Too short for somebody else to sign in meanwhile. */
const PAUSE_MS = 1000;

/**
 * Sends a change again under its id until an answer comes: the server, which remembers it, answers as the first time. One
 * that doesn't gets no id, and the change once.
 */
export async function untilAnswered<R>(
  requestId: string | undefined,
  send: (params: object) => Promise<R>,
): Promise<R> {
  const [userId, end] = [getUserId(), Date.now() + PATIENCE_MS];
  for (;;) {
    const isNamed = requestId && isRemembered && userId;
    try {
      return await send(isNamed ? { requestId } : {});
    } catch (error) {
      if (!isNamed || Date.now() > end || !isLostAnswer(error)) throw error;
      await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
      if (getUserId() !== userId) throw error;
    }
  }
}

type Reply = Partial<AxiosResponse<ApiEnvelope>> | undefined;

/** Whether nobody knows what became of the request. */
export const isUnanswered = (reply: unknown): boolean => !reply || Boolean((reply as Reply)?.data?.isInDoubt);
/** Whether the server itself has said no: an answer that is made here has no status. */
export const isRefused = (reply: unknown): boolean =>
  Boolean((reply as Reply)?.status) && !isUnanswered(reply);
