/** An amount in rupees as forms and replies hold it. */
export type Amount = number | string | null | undefined;

/**
 * Whole paise, in which amounts are added and compared: 100.10 + 200.20 is not 300.30 in decimals. Half a paisa
 * counts as one; what is no number counts as 0.
 */
export function toPaise(amount: Amount): number {
  const rupees = Number(amount ?? 0);
  // Rounded as amounts are where they are shown: `rupees * 100` would make 112 paise of 1.115, shown as 1.11.
  return Number.isFinite(rupees) ? Math.round(Number(rupees.toFixed(2)) * 100) || 0 : 0;
}

/**
 * An amount that was worked out in paise, such as a tax, as whole ones; half a paisa counts as one. The fifteen
 * digits drop what decimals add or lose on the way: 29 % of 1 are 28.999999999999996 in decimals.
 */
export const wholePaise = (paise: number): number => Math.round(Number(paise.toPrecision(15))) || 0;

export const fromPaise = (paise: number): number => paise / 100;

/** The sum in rupees, right to the paisa. */
export const sumMoney = (amounts: readonly Amount[]): number =>
  fromPaise(amounts.reduce<number>((sum, amount) => sum + toPaise(amount), 0));

/** What is left of an amount, such as the balance of a fee; negative when more was taken. */
export const subtractMoney = (amount: Amount, taken: Amount): number =>
  fromPaise(toPaise(amount) - toPaise(taken));
