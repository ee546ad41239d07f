export interface Country {
  id: number;
  name: string;
}

export interface CountryState {
  id: number;
  name: string;
  /** The place of supply on invoices. */
  code?: string | null;
}
