/*
 * Derives an avatar's initials and colour from a name, with '?' where there are no initials.
 */
import { getInitials as initialsOf } from '@/core/format/names';

const AVATAR_COLORS = [
  '#2563eb',
  '#7c3aed',
  '#db2777',
  '#ea580c',
  '#16a34a',
  '#0891b2',
  '#d97706',
  '#dc2626',
  '#4f46e5',
  '#059669',
] as const;

export const getInitials = (name: string | null | undefined): string => initialsOf(name?.trim()) || '?';

/** The same name always has the same colour. */
export function getAvatarColor(name: string | null | undefined): string {
  let hash = 0;
  // Each step is hash * 31 + code: "AB" gives 65 * 31 + 66 = 2081, so colour 1. A missing name
  // stays at colour 0.
  for (let i = 0; i < (name ?? '').length; i += 1) hash = name!.charCodeAt(i) + (hash << 5) - hash;
  return AVATAR_COLORS[Math.abs(hash) % AVATAR_COLORS.length]!;
}
