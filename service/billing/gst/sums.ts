/** Amounts are whole paise. */
export interface Tax {
  taxable: number;
  igst: number;
  cgst: number;
  sgst: number;
}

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

/** The rows of each key, in the order in which the keys come first. */
export function groupBy<T>(rows: readonly T[], keyOf: (row: T) => string | number): T[][] {
  const groups = new Map<string | number, T[]>();
  rows.forEach((row) => {
    const key = keyOf(row);
    const group = groups.get(key);
    if (group) group.push(row);
    else groups.set(key, [row]);
  });
  return [...groups.values()];
}
