export const avatarColors = ['#1358d6', '#0f7b6c', '#8b5cf6', '#b26a00', '#c0392f', '#0e7490', '#7c3aed'];

/** The same name has the same colour everywhere. */
export function avatarColorOf(name: string): string {
  let hash = 0;
  for (let i = 0; i < name.length; i++) hash = (hash * 31 + name.charCodeAt(i)) % 997;
  return avatarColors[hash % avatarColors.length] ?? '';
}

const start = (word: string, length: number) => [...word].slice(0, length).join('');

/** As sheets write people: the first two words count, whatever follows. */
export function initialsOf(name: string): string {
  const [first, second] = name.trim().split(/\s+/);
  if (!first) return '?';
  return (second ? start(first, 1) + start(second, 1) : start(first, 2)).toUpperCase();
}
