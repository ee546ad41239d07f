import type { AxiosRequestConfig } from 'axios';
import type { ApiEnvelope } from './apiEnvelope';
import { httpHelper, type HttpReply } from './httpHelper';
import { namedBy } from './requestIds';

/** Creates a record. The id names exactly what was entered: however often it is sent, the server stores it once. */
export const createOnce = <M>(address: string, body: unknown, requestId: string): HttpReply<ApiEnvelope<M>> =>
  httpHelper.post(address, body, false, namedBy(requestId));

/** The same for a caller that deals with failures himself: it rejects. */
export const postOnce = <T>(
  address: string,
  body: unknown,
  requestId: string,
  config?: AxiosRequestConfig,
): HttpReply<T> => httpHelper.post(address, body, true, { ...config, ...namedBy(requestId) });

/** A PUT that a later try can't harm: it sets a value, or the server refuses it when the record has changed since it was read. */
export const putUntilAnswered = <T>(address: string, body: unknown): HttpReply<T> =>
  httpHelper.put(address, body, false, namedBy());
