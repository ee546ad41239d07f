import type { Client } from '@/core/types/client';

export type NameOfClient = (clientId: number) => string;

/** Members keep their place and their name's stead when their client isn't listed, or not yet. */
export function clientNames(clients: readonly Client[]): NameOfClient {
  const names = new Map(clients.map(({ id, name }) => [Number(id), name]));
  return (clientId) => names.get(Number(clientId)) ?? `Client ID: ${clientId}`;
}
