import { perRow } from './perRow';

type Text = string | null | undefined;

/**
 * A text as searches compare it: letter case doesn't count, nor how a letter is spelled, of which Tamil has
 * several ways. Over a long list it is made once for each row (`perRow`), not with every key.
 */
export const foldText = (text: Text): string => (text ?? '').toLowerCase().normalize('NFC');

/** Whether the text holds what is asked for; nothing asked for is in every text. */
export const matchesText = (text: Text, asked: string): boolean => foldText(text).includes(foldText(asked));

/** A row's title as searches compare it, made once for each row. */
export const foldedTitleOf = perRow(({ title }: { title?: Text }) => foldText(title));

const foldedLabel = perRow(({ label }: { label?: Text }) => foldText(label));

/** The rows whose folded text holds what is asked for: the very same first, then those that begin with it. */
export function bestMatches<R>(rows: readonly R[], textOf: (row: R) => string, asked: string): readonly R[] {
  const folded = foldText(asked);
  if (!folded) return rows;
  const ranks: [R[], R[], R[]] = [[], [], []];
  for (const row of rows) {
    const text = textOf(row);
    const place = text.indexOf(folded);
    if (place >= 0) ranks[place > 0 ? 2 : text.length > folded.length ? 1 : 0].push(row);
  }
  return ranks.flat();
}

/** The options whose label holds the text as it stands, blanks included. */
export const matchingOptions = <O extends { label?: Text }>(
  options: readonly O[],
  asked: string,
): readonly O[] => bestMatches(options, foldedLabel, asked);
