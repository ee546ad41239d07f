/** What a client has given the firm to keep or use. */
export interface Asset {
  id: number;
  companyId?: number;
  assetName?: string;
  clientId?: number | null;
  clientName?: string;
  /** "YYYY-MM-DD"; a time may follow when read. */
  expiryDate?: string | null;
  description?: string | null;
  /** 1 is in, any other number out; nothing before the first movement. */
  status?: number | null;
  /** Decided by the server alone. */
  isExpired?: boolean;
}

/** One movement of an asset; made and deleted, never changed. */
export interface AssetRegisterEntry {
  id: number;
  companyId?: number;
  clientId?: number | null;
  clientName?: string;
  assetId?: number | null;
  assetName?: string;
  isIn?: boolean;
  inOutDate?: string | null;
  description?: string | null;
  createdBy?: string;
  createdDate?: string;
}
