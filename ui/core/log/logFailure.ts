import { isAxiosError } from 'axios';

/** Replies of these addresses can hold passwords. */
export const SECRET_REPLIES = /clientcredentialmanager|^\/?user(\/|\?|$)/i;

/**
 * Writes a failure to the developer console. A failed request holds the bearer token and the body
 * that was sent, so only its method, path, status and reply are written.
 */
export function logFailure(prefix: string, error: unknown): void {
  if (!isAxiosError(error)) {
    console.error(prefix, error instanceof Error ? `${error.name}: ${error.message}` : error);
    return;
  }
  const path = (error.config?.url ?? '').split('?')[0] ?? '';
  const method = error.config?.method?.toUpperCase() ?? '';
  const reply = SECRET_REPLIES.test(path) ? '' : (error.response?.data ?? '');
  console.error(prefix, method, path, error.response?.status ?? error.code ?? 'no reply', reply);
}
