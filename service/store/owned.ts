/** A row of one firm. */
export interface Owned {
  id: number;
  companyId: number;
}

/** The record that the interface reads, as a row of one firm. */
export type Of<T> = Omit<T, 'id' | 'companyId'> & Owned;
