/** Two letters for an avatar. */
export function getInitials(fullName: string | null | undefined): string {
  const name = fullName ?? '';
  const words = name.trim().split(/\s+/);
  const letters = words.length > 1 ? first(words[0]) + first(words.at(-1)) : [...name].slice(0, 2).join('');
  return letters.toUpperCase();
}

/** The first letters of the first two words. */
export const firstInitials = (name: string | null | undefined): string =>
  (name ?? '').split(/\s+/).filter(Boolean).slice(0, 2).map(first).join('').toUpperCase();

const first = (word = '') => [...word][0] ?? '';
