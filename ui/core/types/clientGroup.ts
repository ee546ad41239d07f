/** A named set of clients; only the read of one group carries its members. */
export interface ClientGroup {
  id: number;
  companyId?: number;
  name: string;
  description?: string | null;
  clientGroupClients?: { clientId: number }[];
}
