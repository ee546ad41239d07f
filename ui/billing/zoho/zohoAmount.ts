import { convertToCurrencyString } from '@/core/money/rupeeText';

/** An amount in the document's own currency. */
export function zohoAmount(amount: number | null | undefined, currencyCode?: string | null): string {
  const code = currencyCode?.trim().toUpperCase();
  if (!code || code === 'INR') return convertToCurrencyString(amount);
  try {
    return (amount ?? 0).toLocaleString('en-IN', { style: 'currency', currency: code });
  } catch {
    // No currency code at all: the amount must not take the whole list down.
    return `${code} ${(amount ?? 0).toLocaleString('en-IN')}`;
  }
}
