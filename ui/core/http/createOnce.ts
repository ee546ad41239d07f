import { isAxiosError, type AxiosRequestConfig, type AxiosResponse } from 'axios';
import i18next from 'i18next';
import type { ApiEnvelope } from './apiEnvelope';
import { httpHelper, type HttpReply } from './httpHelper';
import { areIdsRemembered, isLostAnswer, sendOnce } from './requestIds';

/** Posts what must not arrive twice; rejects on failure. */
export const postOnce = <T>(address: string, body: object, config?: AxiosRequestConfig): HttpReply<T> =>
  sendOnce([[address, body]], (requestId) =>
    httpHelper.post<T>(address, body, true, { ...config, params: { requestId } }),
  );

/** Creates a record. When the answer gets lost the reply says so, and the next try of the same entry stores no other. */
export const createOnce = <M>(address: string, body: object): HttpReply<ApiEnvelope<M>> =>
  withDoubt(postOnce(address, body));

/** Failures are handled as always, but for a lost answer: the reply tells of it. */
export async function withDoubt<M>(creation: HttpReply<ApiEnvelope<M>>): HttpReply<ApiEnvelope<M>> {
  try {
    return await creation;
  } catch (error) {
    if (!isAxiosError(error)) throw error;
    if (!isLostAnswer(error)) {
      httpHelper.handleError(error, false);
      return undefined;
    }
    const doubt = i18next.t(areIdsRemembered() ? 'records.maybeStored' : 'records.maybeStoredLook');
    const data = { success: false, errorMessage: doubt, error: doubt, isInDoubt: true };
    return { status: 200, data } as AxiosResponse<ApiEnvelope<M>>;
  }
}
