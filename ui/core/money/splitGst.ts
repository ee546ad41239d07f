import { fromPaise, toPaise, type Amount } from './paise';

/** Within a state the tax goes half to the state and half to the union, else all to the union. */
export type GstSplit = { sgst: number; cgst: number } | { igst: number };

/** The tax of a sale by the states of seller and buyer; a state that isn't known counts as another one. */
export function splitGst(tax: Amount, sellerStateId?: number | null, buyerStateId?: number | null): GstSplit {
  const paise = toPaise(tax);
  if (!sellerStateId || sellerStateId !== buyerStateId) return { igst: fromPaise(paise) };
  // An odd paisa can't be halved: it goes to the first half, so that both add up to the tax.
  const half = Math.ceil(paise / 2) || 0;
  return { sgst: fromPaise(half), cgst: fromPaise(paise - half) };
}
