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

type Reply = Partial<AxiosResponse<ApiEnvelope>> | undefined;

/** Whether nobody knows what became of the request. */
export const isUnanswered = (reply: unknown): boolean => !reply || Boolean((reply as Reply)?.data?.isInDoubt);
/** Whether the server itself has said no: an answer that is made here has no status. */
export const isRefused = (reply: unknown): boolean =>
  Boolean((reply as Reply)?.status) && !isUnanswered(reply);
