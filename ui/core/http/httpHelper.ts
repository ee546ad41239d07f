import axios, {
  AxiosError,
  isAxiosError,
  type AxiosInstance,
  type AxiosRequestConfig,
  type AxiosResponse,
  type InternalAxiosRequestConfig,
} from 'axios';
import i18next from 'i18next';
import { showErrorToast } from '../feedback/toasts';
import { logFailure, SECRET_REPLIES } from '../log/logFailure';
import { getUserId, getUserLoginData, type LoginRecord } from '../session/loginStore';
import { apiURLs, excludeRefreshTokenAPI } from '../settings';
import type { ApiEnvelope } from './apiEnvelope';
import { noteChange } from './changesUnderWay';
import { nullsAsMissing, withItsNulls } from './emptyFields';
import { isLostAnswer, noteRequestIds, untilAnswered } from './requestIds';
import { endSession, refreshSession } from './sessionRefresh';
import { listErrorMessages, noteShownReasons } from './showErrorMessages';

/** A reply, or nothing once the shared error handling has dealt with the failure. */
export type HttpReply<T> = Promise<AxiosResponse<T> | undefined>;

type Send = <T>(
  url: string,
  payload?: unknown,
  bypassGlobalError?: boolean,
  config?: AxiosRequestConfig,
) => HttpReply<T>;

interface SentRequest extends InternalAxiosRequestConfig {
  __isRetryRequest?: boolean;
  __userId?: number;
}
type Failure = AxiosError & { refreshUnavailable?: boolean; config?: SentRequest };

const JSON_HEADERS = { 'Content-Type': 'application/json; charset=utf-8' };

/** Whatever the server says of keeping its reply, no password ends in the browser's files. */
const KEPT_NOWHERE: AxiosRequestConfig = { adapter: 'fetch', fetchOptions: { cache: 'no-store' } };

/** Maintenance pages come with status 200: neither a read nor a save may take one for the answer. */
function refusePage(reply: AxiosResponse): AxiosResponse {
  noteRequestIds(reply);
  const { data, headers } = reply;
  const isPage =
    /^(text\/html|application\/xhtml)/i.test(String(headers['content-type'] ?? '')) ||
    (typeof data === 'string' && /^\s*<(!doctype\s+html|html)\b/i.test(data));
  if (!isPage) return reply;
  throw new AxiosError('A page came instead of an answer.', undefined, reply.config, reply.request, reply);
}

/** By name: a buffer made in another window is no instance of this one's class. */
const isBuffer = (body: unknown): body is ArrayBuffer =>
  Object.prototype.toString.call(body) === '[object ArrayBuffer]';

/** One letter beyond Western ones slows down the reading of its whole piece forty times. */
const PIECE = 65_536;
function textOf(body: ArrayBuffer): string {
  const decoder = new TextDecoder();
  let text = '';
  for (let at = 0; at < body.byteLength; at += PIECE)
    text += decoder.decode(body.slice(at, at + PIECE), { stream: true });
  return text + decoder.decode();
}

/** Of long lists the browser makes a text far more slowly than this. Files are asked for as blobs and stay whole. */
function readJson(body: unknown): unknown {
  const text = isBuffer(body) ? textOf(body) : body;
  if (typeof text !== 'string') return text;
  try {
    return nullsAsMissing(JSON.parse(text));
  } catch {
    return text;
  }
}

/** A record that isn't there any more was deleted by a colleague, or by a former try whose answer got lost. */
function takeAsDeleted(error: unknown) {
  const { config, response } = isAxiosError<ApiEnvelope>(error) ? error : {};
  const isOfRecord = /\d$/.test(config?.url ?? '');
  if (!isOfRecord || response?.status !== 404 || response.data?.success !== false) throw error;
  return { ...response, status: 200, data: { success: true } } as AxiosResponse;
}

/** Nobody knows whether it was stored: "failed" would be untrue. */
function takeAsDoubtful(error: unknown) {
  if (!isLostAnswer(error)) throw error;
  const doubt = i18next.t('records.maybeStored');
  return { data: { success: false, errorMessage: doubt, error: doubt, isInDoubt: true } } as AxiosResponse;
}

export class HttpHelper {
  private readonly client: AxiosInstance;
  readonly post = this.sender('post');
  readonly put = this.sender('put');
  readonly patch = this.sender('patch');

  constructor(apiUrl: string = apiURLs.BaseUrl) {
    this.client = axios.create({
      baseURL: apiUrl,
      responseType: 'arraybuffer',
      transformResponse: readJson,
    });
    this.setInterceptor(this.client);
  }

  /** Keeps exactly one pair of steps in force, however often it is called. */
  reSetInterceptor(): void {
    this.client.interceptors.request.clear();
    this.client.interceptors.response.clear();
    this.setInterceptor(this.client);
  }

  get<T>(url: string, config?: AxiosRequestConfig, bypassGlobalError = false): HttpReply<T> {
    const sent = SECRET_REPLIES.test(url) ? { ...config, ...KEPT_NOWHERE } : config;
    return this.settle(this.client.get<T>(url, sent), bypassGlobalError);
  }

  delete<T>(
    url: string,
    payload?: unknown,
    bypassGlobalError = false,
    config?: AxiosRequestConfig,
  ): HttpReply<T> {
    const withBody = payload === undefined ? config : { ...config, data: payload, headers: JSON_HEADERS };
    return this.change({ ...withBody, method: 'delete', url }, bypassGlobalError, takeAsDeleted);
  }

  handleError(error: Failure, bypassGlobalError: boolean): void {
    if (bypassGlobalError) throw error;
    if (error.refreshUnavailable) {
      logFailure('Token refresh unavailable:', error);
      return;
    }
    const status = error.response?.status;
    if (status === 401) {
      endSession();
      return;
    }
    if (status === 403) {
      showErrorToast('You do not have permission to perform this action.');
      noteShownReasons();
      return;
    }
    const { errors } = (error.response?.data ?? {}) as { errors?: Record<string, unknown> };
    if (errors && typeof errors === 'object') {
      Object.values(errors).forEach((texts) =>
        listErrorMessages(texts)
          .slice(0, 1)
          .forEach((text) => {
            showErrorToast(text);
            noteShownReasons(errors);
          }),
      );
    }
    logFailure('Request failed:', error);
  }

  setInterceptor(client: AxiosInstance): void {
    client.interceptors.request.use((config: SentRequest) => {
      config.headers.set('Authorization', `Bearer ${getUserLoginData()?.token ?? ''}`);
      config.__userId ??= getUserId();
      config.data = withItsNulls(config.data);
      return config;
    });
    client.interceptors.response.use(refusePage, (error: Failure) => this.retryAfterRefresh(client, error));
  }

  private sender(method: string): Send {
    return (url, data, bypassGlobalError = false, config) =>
      this.change({ ...config, method, url, data }, bypassGlobalError, takeAsDoubtful);
  }

  /**
   * Not sent again, unless its caller names it (`namedBy`), is what he deals with himself when it fails, and a PUT: it brings a whole
   * record, which seconds later would undo what others have stored since.
   */
  private change<T>(
    request: AxiosRequestConfig,
    bypass: boolean,
    takeFailure: (error: unknown) => AxiosResponse<T>,
  ): HttpReply<T> {
    const isSentOnce = bypass || request.method === 'put';
    const requestId = request.params?.requestId ?? (isSentOnce ? undefined : crypto.randomUUID());
    const send = (params: object) => this.client.request<T>({ ...request, params });
    const answer = noteChange(untilAnswered(requestId, send));
    return this.settle(bypass ? answer : answer.catch(takeFailure), bypass);
  }

  private async settle<T>(
    call: Promise<AxiosResponse<T>>,
    bypass: boolean,
  ): Promise<AxiosResponse<T> | undefined> {
    try {
      return await call;
    } catch (error) {
      if (!isAxiosError(error)) throw error;
      this.handleError(error as Failure, bypass);
      return undefined;
    }
  }

  private async retryAfterRefresh(client: AxiosInstance, error: Failure): Promise<AxiosResponse> {
    const request = error.config;
    if (
      error.response?.status !== 401 ||
      !request ||
      request.__isRetryRequest ||
      excludeRefreshTokenAPI.some((address) => request.url?.includes(address))
    ) {
      throw error;
    }
    const sentWith = String(request.headers.get('Authorization') ?? '').replace('Bearer ', '');
    const stored = getUserLoginData()?.token;
    const outcome = !stored || stored === sentWith ? await refreshSession() : 'refreshed';
    // Another user has signed in since: the request is not theirs, and its refusal must not sign them out.
    const userId = getUserId();
    const isForeign = userId !== undefined && request.__userId !== undefined && request.__userId !== userId;
    if (outcome === 'refreshed' && !isForeign) {
      request.__isRetryRequest = true;
      return client.request(request);
    }
    if (outcome === 'rejected' && !isForeign) endSession();
    else error.refreshUnavailable = true;
    throw error;
  }
}

export const httpHelper = new HttpHelper();
export const unAuthHttpHelper = new HttpHelper();

/** The window is covered while these run: a service that never answers must not keep it so. */
export const COVERED_LIMIT_MS = 30_000;

/** Throws when the server can't say: nobody's password is wrong then. */
export const login = (payload: { userName: string; password: string }): HttpReply<LoginRecord> =>
  unAuthHttpHelper
    .post<LoginRecord>('user/authenticate', payload, true, { timeout: COVERED_LIMIT_MS })
    .catch((error: Failure) => {
      if ((error.response?.status ?? 500) >= 500) throw error;
      unAuthHttpHelper.handleError(error, false);
      return undefined;
    });

export async function revokeRefreshToken(refreshToken: string | undefined): Promise<void> {
  if (!refreshToken) return;
  try {
    await unAuthHttpHelper.post('user/revoke-token', { refreshToken }, true, { timeout: 5000 });
  } catch {
    // The sign-out goes on; the token expires by itself.
  }
}

export const assignToken = (): void => httpHelper.reSetInterceptor();
