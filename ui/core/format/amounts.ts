const toPaise = (amount: number | string | null | undefined): number =>
  Math.round(Number(amount ?? 0) * 100) || 0;

/** Adds in whole paise, so that sums show no binary remainders. */
export const addAmounts = (...amounts: (number | string | null | undefined)[]): number =>
  amounts.reduce<number>((sum, amount) => sum + toPaise(amount), 0) / 100;

/** "₹ 1,200": the amount in the computer's default number format. */
export const convertToCurrencyString = (amount: number | string | null | undefined): string =>
  `₹ ${(Number(amount ?? 0) || 0).toLocaleString()}`;
