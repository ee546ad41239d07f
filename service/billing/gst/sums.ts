/** Amounts are whole paise. */
export interface Tax {
  taxable: number;
  igst: number;
  cgst: number;
  sgst: number;
}

/**
 * Without lines the result is four zeros, so an empty group needs no case of its own.
 */
export const addTax = (lines: readonly Tax[]): Tax =>
  lines.reduce<Tax>(
    (sum, { taxable, igst, cgst, sgst }) => ({
      taxable: sum.taxable + taxable,
      igst: sum.igst + igst,
      cgst: sum.cgst + cgst,
      sgst: sum.sgst + sgst,
    }),
    { taxable: 0, igst: 0, cgst: 0, sgst: 0 },
  );
