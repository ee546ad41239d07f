import { numberText } from '@/core/format/numberText';
import { fromPaise, toPaise, type Amount } from '@/core/money/paise';

/** An amount as it was typed; nothing when the text is empty or no number. Negative ones are for the caller to refuse. */
export function parseAmount(text: string): number | undefined {
  const digits = text.trim().replaceAll(',', '');
  const amount = Number(digits);
  return digits && Number.isFinite(amount) ? amount : undefined;
}

/** The amount without a sign of its currency. */
export const formatAmount = (amount: Amount): string => numberText(fromPaise(toPaise(amount)));
