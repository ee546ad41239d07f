import { fromPaise, toPaise, wholePaise, type Amount } from './paise';

/** Within a state the tax goes half to the state and half to the union, else all to the union. */
type GstSplit = { sgst: number; cgst: number } | { igst: number };

/** The tax of a sale by the states of seller and buyer; a state that isn't known counts as another one. */
export function splitGst(tax: Amount, sellerStateId?: number | null, buyerStateId?: number | null): GstSplit {
  const paise = toPaise(tax);
  if (!sellerStateId || sellerStateId !== buyerStateId) return { igst: fromPaise(paise) };
  // Both are always the same amount: an odd paisa counts in each.
  const half = fromPaise(wholePaise(paise / 2));
  return { sgst: half, cgst: half };
}
