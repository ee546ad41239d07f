export type ClientPriority = 'high' | 'medium' | 'low';

/** A client firm. Pickers read `id`, `name` and `code` only. */
export interface Client {
  id: number;
  companyId?: number;
  name: string;
  code?: string | null;
  contactPersonName?: string | null;
  mobile?: string | null;
  email?: string | null;
  address?: string | null;
  countryId?: number | null;
  stateId?: number | null;
  /** Where the client's papers are stored. */
  storageLocationPath?: string | null;
  pan?: string | null;
  gstin?: string | null;
  priority?: ClientPriority;
  description?: string | null;
  isActive?: boolean;
  clientGroupIds?: number[];
}

/** A saved portal log-in of a client. Never log one or keep it in storage. */
export interface ClientCredential {
  id: number;
  clientId: number;
  /** The portal's name. */
  name?: string | null;
  portalUrl?: string | null;
  userName?: string | null;
  password?: string | null;
}

export interface ClientContact {
  id: number;
  clientId: number;
  contactPerson: string;
  phone?: string | null;
  email?: string | null;
  isAdminOnly: boolean;
  enableWhatsapp: boolean;
}

/** What an import of credentials or contacts did; a dry run stores nothing. */
export interface ImportSummary {
  success?: boolean;
  /** Why the whole file was refused. */
  errorMessage?: string;
  dryRun?: boolean;
  valid?: number;
  created?: number;
  skipped?: number;
  errors?: { row: number; message: string }[];
  /** Headings that the server doesn't know. */
  unreadColumns?: string[];
}
