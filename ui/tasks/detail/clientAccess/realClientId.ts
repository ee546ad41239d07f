/** The entry "All Clients" (0) is no client: asking for its records could answer everybody's. */
export const realClientId = (clientId: number | null | undefined): number | undefined =>
  Number(clientId) > 0 ? Number(clientId) : undefined;
