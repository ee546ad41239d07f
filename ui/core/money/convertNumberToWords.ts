import { toPaise } from './paise';

const SMALL =
  'Zero One Two Three Four Five Six Seven Eight Nine Ten Eleven Twelve Thirteen Fourteen Fifteen Sixteen Seventeen Eighteen Nineteen'.split(
    ' ',
  );
const TENS = '- - Twenty Thirty Forty Fifty Sixty Seventy Eighty Ninety'.split(' ');
const UNITS = [
  [10_000_000, 'Crore'],
  [100_000, 'Lakh'],
  [1000, 'Thousand'],
] as const;

/** Up to 1,999, which reads "Nineteen Hundred and Ninety Nine". */
function groupWords(n: number): string {
  if (n < 20) return SMALL[n]!;
  const [size, words] =
    n < 100 ? [10, TENS[Math.floor(n / 10)]!] : [100, `${SMALL[Math.floor(n / 100)]} Hundred`];
  const rest = n % size;
  return rest ? `${words}${size === 100 ? ' and' : ''} ${groupWords(rest)}` : words;
}

function wholeWords(n: number): string {
  const parts: string[] = [];
  let rest = n;
  for (const [size, name] of UNITS) {
    const count = Math.floor(rest / size);
    // Only crores can be so many that they need crores, lakhs and thousands of their own.
    if (count) parts.push(count < 2000 ? groupWords(count) : wholeWords(count), name);
    rest %= size;
  }
  if (rest || !n) parts.push(groupWords(rest));
  return parts.join(' ');
}

/** The amount in words as invoices carry it: "One Lakh Two Hundred and Ten Rupees and Fifty Paise Only". */
export function convertNumberToWords(amount: number): string {
  const paise = toPaise(amount);
  if (!paise) return 'Zero';
  const [rupees, rest] = [Math.floor(Math.abs(paise) / 100), Math.abs(paise) % 100];
  const minus = paise < 0 ? 'Minus ' : '';
  return `${minus}${wholeWords(rupees)} Rupees${rest ? ` and ${groupWords(rest)} Paise` : ''} Only`;
}
