import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import { getMcpConnectorUrl } from '@/core/settings';

/** Of the key itself lists hold only its first characters. */
export interface McpApiKey {
  id: number;
  name: string;
  keyPrefix: string;
  createdDate: string;
  lastUsedOn?: string | null;
  expiresOn?: string | null;
  isActive: boolean;
}

/** The one reply with the whole key: never to be stored or logged. */
export interface CreatedKey {
  apiKey: string;
  expiresOn?: string | null;
}

export const getMcpApiKeys = (): HttpReply<McpApiKey[]> => listOf(httpHelper.get('McpApiKeys'));

/** A refusal rejects, with its HTTP status. */
export const createMcpApiKey = (name: string, expiresOn: string | null): HttpReply<CreatedKey> =>
  httpHelper.post('McpApiKeys', { name, expiresOn }, true);

export const revokeMcpApiKey = (id: number): HttpReply<{ id?: number }> =>
  httpHelper.delete(`McpApiKeys/${id}`);

/** The address that users paste into their assistant. */
export const getMcpServerUrl = (): string => getMcpConnectorUrl();
