export interface ZohoOrganization {
  organizationId: string;
  name: string;
}

/** What the server tells of the firm's connected Zoho Invoice or Zoho Books account. */
export interface ZohoConnection {
  enabled: boolean;
  connected: boolean;
  /** A default organisation is chosen. */
  organizationSelected: boolean;
  organizationId?: string | null;
  organizationName?: string | null;
  organizations?: ZohoOrganization[] | null;
  /** The data centre that holds the account, such as "in". */
  region?: string | null;
  connectedDate?: string | null;
}

type Known = ZohoConnection | null | undefined;

/** Before the connection is read, and when it can't be. */
export const notConnected: ZohoConnection = { enabled: false, connected: false, organizationSelected: false };

export const zohoOrganizations = (connection: Known): ZohoOrganization[] => connection?.organizations ?? [];

/** Documents can be raised only in an organisation. */
export const hasZohoOrganization = (connection: Known): boolean =>
  connection?.organizationSelected === true || zohoOrganizations(connection).length > 0;

export const defaultZohoOrganizationId = (connection: Known): string =>
  connection?.organizationId || zohoOrganizations(connection)[0]?.organizationId || '';
