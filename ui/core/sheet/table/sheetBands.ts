/** Rows that stand together under a band. */
export interface SheetBand<T> {
  key: string;
  label: string;
  /** "#rrggbb" */
  color: string;
  /** Said at the end of the band, such as a sum. */
  meta?: string;
  rows: T[];
}
