/*
 * Turns whatever a page sent into a checked request, or into the reason for refusing it. The ids,
 * names and address must be right; a missing log-in or an unusable task only leaves its part
 * empty.
 */
import { portalTarget } from '@/core/desktop/portalAddress';

const MAX_NAME = 300;
const MAX_TEXT = 2000;

export interface ParsedPortalRequest {
  clientId: number;
  clientName: string;
  credentialName: string;
  /** One window for each client and saved log-in. */
  key: string;
  launchUrl: string;
  /** Empty unless the log-in can be filled. */
  userName: string;
  password: string;
  canAutoLogin: boolean;
  /**
   * A whole number from 1 up to the largest safe integer, else undefined.
   */
  taskId: number | undefined;
}

export function parsePortalRequest(
  request: unknown,
): ParsedPortalRequest | 'invalid-request' | 'not-https-url' {
  if (typeof request !== 'object' || request === null) return 'invalid-request';
  const { clientId, clientName, credentialName, url, userName, password, credentialId, taskId } =
    request as Record<string, unknown>;
  // NaN and the infinities are numbers to `typeof`, but would make useless keys.
  if (typeof clientId !== 'number' || !Number.isFinite(clientId)) return 'invalid-request';
  if (!isText(clientName, MAX_NAME) || !isText(credentialName, MAX_NAME) || !isText(url, MAX_TEXT)) {
    return 'invalid-request';
  }
  const target = portalTarget(url);
  if (!target) return 'not-https-url';
  // Both parts or neither: a user name without a password is dropped as well.
  const login =
    target.isGst && isText(userName, MAX_TEXT) && isText(password, MAX_TEXT)
      ? { userName, password }
      : undefined;
  // The key also names the window's storage partition, so it is kept to plain characters: client
  // 12 with 'ab c/1' gives '12:ab_c_1'.
  return {
    clientId,
    clientName,
    credentialName,
    key: `${clientId}:${String(credentialId ?? target.host)}`.replace(/[^A-Za-z0-9_:.-]/g, '_'),
    launchUrl: target.launchUrl,
    userName: login?.userName ?? '',
    password: login?.password ?? '',
    canAutoLogin: login !== undefined,
    taskId: Number.isSafeInteger(taskId) && (taskId as number) >= 1 ? (taskId as number) : undefined,
  };
}

const isText = (value: unknown, longest: number): value is string =>
  typeof value === 'string' && value.length >= 1 && value.length <= longest;
