/** A row of one firm. */
export interface Owned {
  id: number;
  companyId: number;
}

/** The record that the interface reads, as a row of one firm. */
export type Of<T> = Omit<T, 'id' | 'companyId'> & Owned;

/** A record with each of its fields: whatever is added to its type must be read, or answered, there too. */
export type Whole<T> = { [K in keyof Required<T>]: T[K] };
