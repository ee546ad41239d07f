import {
  CirclePlus,
  CircleDot,
  CircleX,
  FileText,
  MessageCircle,
  Phone,
  Trophy,
  UserCheck,
  Users,
  type LucideIcon,
} from 'lucide-react';

export const ICONS = {
  total: Users,
  new: CirclePlus,
  contacted: Phone,
  qualified: UserCheck,
  proposal: FileText,
  negotiation: MessageCircle,
  won: Trophy,
  lost: CircleX,
  fallback: CircleDot,
} satisfies Record<string, LucideIcon>;

export type TileIconName = keyof typeof ICONS;

/** The first rule that fits decides. */
const RULES: [part: RegExp, icon: TileIconName][] = [
  [/won|paid/, 'won'],
  [/lost|reject/, 'lost'],
  [/new/, 'new'],
  [/contact/, 'contacted'],
  [/qualif/, 'qualified'],
  [/proposal|quote/, 'proposal'],
  [/negotiat/, 'negotiation'],
];

export function iconForStatus(statusName: string | null | undefined): TileIconName {
  const name = (statusName ?? '').toLowerCase();
  return RULES.find(([part]) => part.test(name))?.[1] ?? 'fallback';
}
