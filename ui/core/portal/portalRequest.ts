import type { PortalOpenRequest } from '../desktop/desktopBridge';
import { normalizePortalUrl, portalTarget } from '../desktop/portalAddress';
import type { ClientCredential } from '../types/client';

export interface PortalTask {
  clientId: number;
  clientName: string;
  taskId: number;
}

/** A log-in may be saved without a name; its site then names it, since the host opens nothing nameless. */
export const portalName = ({ name, portalUrl, userName }: ClientCredential): string =>
  name?.trim() || normalizePortalUrl(portalUrl ?? '')?.hostname.replace(/^www\./, '') || userName || '—';

export const isFilledByHost = ({ portalUrl, userName, password }: ClientCredential): boolean =>
  Boolean(userName && password && portalTarget(portalUrl ?? '')?.isGst);

export const portalRequest = (task: PortalTask, credential: ClientCredential): PortalOpenRequest => ({
  ...task,
  credentialId: credential.id,
  credentialName: portalName(credential),
  url: credential.portalUrl ?? '',
  userName: credential.userName ?? undefined,
  password: credential.password ?? undefined,
});
