import { isAxiosError, type AxiosRequestConfig, type AxiosResponse } from 'axios';
import i18next from 'i18next';
import { getUserId } from '../session/loginStore';
import type { ApiEnvelope } from './apiEnvelope';
import { httpHelper, type HttpReply } from './httpHelper';
import { areIdsRemembered, isLostAnswer, namedBy } from './requestIds';

/** A line that is down for longer is told to the user. */
const PATIENCE_MS = 7000;
/** Too short for somebody else to sign in meanwhile. */
const PAUSE_MS = 1000;

/**
 * Posts what must be carried out once; rejects on failure. When the answer gets lost it is sent again under the same id,
 * and the server answers as it did the first time.
 */
export async function postOnce<T>(
  address: string,
  body: unknown,
  requestId: string,
  config?: AxiosRequestConfig,
): HttpReply<T> {
  const [userId, end] = [getUserId(), Date.now() + PATIENCE_MS];
  for (;;) {
    try {
      return await httpHelper.post<T>(address, body, true, { ...config, ...namedBy(requestId) });
    } catch (error) {
      const isLast = Date.now() > end || !areIdsRemembered();
      if (isLast || !isLostAnswer(error)) throw error;
      await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
      if (getUserId() !== userId) throw error;
    }
  }
}

/** Creates a record: `requestId` is the one of its draft. When no answer comes the reply says so. */
export async function createOnce<M>(
  address: string,
  body: unknown,
  requestId: string = crypto.randomUUID(),
): HttpReply<ApiEnvelope<M>> {
  try {
    return await postOnce(address, body, requestId);
  } catch (error) {
    if (!isAxiosError(error)) throw error;
    if (!isLostAnswer(error)) {
      httpHelper.handleError(error, false);
      return undefined;
    }
    const doubt = i18next.t('records.maybeStored');
    const data = { success: false, errorMessage: doubt, error: doubt, isInDoubt: true };
    return { status: 200, data } as AxiosResponse<ApiEnvelope<M>>;
  }
}
