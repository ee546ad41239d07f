import { foldText } from './matchesText';

/** A number with its country's code, as it is dialled from anywhere, ends with the ten that stand without it. */
const OWN_DIGITS = 10;
const NUMBER = /^[\d\s+().\-/]*$/;
const FEWEST = 4;

type Text = string | null | undefined;

export const digitsOf = (text: Text): string => (text ?? '').replace(/\D/g, '');

/** The figures by which a number is looked for, however it is written. */
export const askedDigits = (text: Text): string => digitsOf(text).slice(-OWN_DIGITS);

/** Several texts of a record as searches go through them: numbers stand there as bare figures, too. */
export const textWithNumbers = (texts: readonly Text[]): string => {
  const written = texts.map((text) => text ?? '').join(' ');
  const numbers = texts.flatMap((text) => (text && /\d[^\d]+\d/.test(text) ? digitsOf(text) : []));
  return foldText([written, ...numbers].join(' '));
};

/** What to look for in such a text: of a typed number its figures. */
export const askedText = (search: string): string =>
  NUMBER.test(search) && digitsOf(search).length >= FEWEST ? askedDigits(search) : search;
