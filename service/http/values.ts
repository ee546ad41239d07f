/** Readers for values as forms send them: numbers may come as text, empty choices as null or "". */
export const text = (value: unknown): string => (value === undefined || value === null ? '' : String(value));

export function num(value: unknown): number {
  const n = typeof value === 'string' && !value.trim() ? 0 : Number(value ?? 0);
  return Number.isFinite(n) ? n : 0;
}

export const idOrNull = (value: unknown): number | null => num(value) || null;
export const flag = (value: unknown): boolean => value === true || value === 'true';

export const list = (value: unknown): Record<string, unknown>[] =>
  Array.isArray(value) ? value.filter((v) => v && typeof v === 'object') : [];
