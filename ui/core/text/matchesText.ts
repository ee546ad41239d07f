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

/** The options whose label holds the text as it stands, blanks included. */
export function matchingOptions<O extends { label?: Text }>(
  options: readonly O[],
  asked: string,
): readonly O[] {
  const folded = foldText(asked);
  return folded ? options.filter((option) => foldedLabel(option).includes(folded)) : options;
}
