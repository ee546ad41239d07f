import { isAxiosError, type AxiosRequestConfig, type AxiosResponse } from 'axios';
import i18next from 'i18next';
import type { ApiEnvelope } from './apiEnvelope';
import { httpHelper, type HttpReply } from './httpHelper';
import { areIdsRemembered, isLostAnswer, namedBy } from './requestIds';

/**
 * Posts what must be carried out once; rejects on failure. Under the same id the server answers the next try as it did
 * the first.
 */
export const postOnce = <T>(
  address: string,
  body: unknown,
  requestId: string,
  config?: AxiosRequestConfig,
): HttpReply<T> => httpHelper.post<T>(address, body, true, { ...config, ...namedBy(requestId) });

/** Creates a record: `requestId` is the one of its draft. When the answer gets lost the reply says so. */
export async function createOnce<M>(
  address: string,
  body: unknown,
  requestId: string,
): HttpReply<ApiEnvelope<M>> {
  try {
    return await postOnce(address, body, requestId);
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
