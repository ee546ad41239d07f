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

/**
 * The options whose label holds the text as it stands, blanks included: the one of that very name first, then those
 * that begin with it.
 */
export function matchingOptions<O extends { label?: Text }>(
  options: readonly O[],
  asked: string,
): readonly O[] {
  const folded = foldText(asked);
  if (!folded) return options;
  const ranks: [O[], O[], O[]] = [[], [], []];
  for (const option of options) {
    const label = foldedLabel(option);
    const place = label.indexOf(folded);
    if (place >= 0) ranks[place > 0 ? 2 : label.length > folded.length ? 1 : 0].push(option);
  }
  return ranks.flat();
}
