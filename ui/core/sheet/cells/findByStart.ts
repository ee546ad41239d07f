import { foldText } from '@/core/text/matchesText';

/**
 * The place of the option that begins with what was typed, from the highlighted one on; one letter, also when pressed
 * again and again, goes on to the next.
 */
export function findByStart(
  options: readonly { name: string }[],
  typed: string,
  active: number,
): number | undefined {
  const find = (text: string, from: number) =>
    text === ''
      ? undefined
      : options
          .map((_, i) => (from + i) % options.length)
          .find((place) => foldText(options[place]?.name).startsWith(foldText(text)));
  const [letter = ''] = typed;
  const isOneLetter = typed === letter.repeat(typed.length);
  return (
    (typed.length > 1 ? find(typed, active) : undefined) ??
    (isOneLetter ? find(letter, active + 1) : undefined)
  );
}
