import { isAxiosError, type AxiosResponse } from 'axios';
import type { ApiEnvelope } from './apiEnvelope';

let isRemembered = false;
/** Whether the server has said that it remembers the ids. */
export const areIdsRemembered = (): boolean => isRemembered;

/** To be told of each reply. */
export function noteRequestIds({ headers }: AxiosResponse): void {
  isRemembered ||= Boolean(headers['request-ids']);
}

/** Of a request that must be carried out once; a server that doesn't remember ids gets none. */
export const namedBy = (requestId: string) => ({ params: isRemembered ? { requestId } : {} });

/** A gateway that lost patience doesn't know either whether the request was carried out. */
export function isLostAnswer(error: unknown): boolean {
  if (!isAxiosError(error) || (error as { refreshUnavailable?: boolean }).refreshUnavailable) return false;
  return !error.response || [502, 504].includes(error.response.status);
}

type Reply = Partial<AxiosResponse<ApiEnvelope<{ id: number }>>> | undefined;

/** Whether an earlier try of this creation has been carried out, and its answer is given again. */
export const isRepeated = (reply: unknown): boolean =>
  (reply as Reply)?.headers?.['request-ids'] === 'repeated';
/** Whether nobody knows what became of the request. */
export const isUnanswered = (reply: unknown): boolean => !reply || Boolean((reply as Reply)?.data?.isInDoubt);
/** Whether the server itself has said no: an answer that is made here has no status. */
export const isRefused = (reply: unknown): boolean =>
  Boolean((reply as Reply)?.status) && !isUnanswered(reply);
export const madeIn = (reply: unknown) => (reply as Reply)?.data?.model;

/** The answer to what was done to that record instead, as if it had been made just now. */
export const asMade = <R>(reply: R, made: { id: number }): R =>
  reply && ({ ...reply, data: { model: made, ...(reply as Reply)?.data } } as R);
