/*
 * Maps short names to lucide icons and draws the one asked for, hidden from screen readers, so
 * text beside it must carry the meaning.
 */
import {
  CircleCheck,
  Coffee,
  Globe,
  Info,
  Lock,
  Monitor,
  Moon,
  Pause,
  Play,
  TriangleAlert,
  UserCheck,
  type LucideIcon,
} from 'lucide-react';

const icons = {
  working: Play,
  paused: Pause,
  available: UserCheck,
  idle: Moon,
  break: Coffee,
  locked: Lock,
  online: Monitor,
  portal: Globe,
  warning: TriangleAlert,
  info: Info,
  positive: CircleCheck,
} satisfies Record<string, LucideIcon>;
/**
 * Derived from the map, so a new icon needs only an entry there.
 */
export type ActivityIconName = keyof typeof icons;

export function ActivityIcon({ name, size = 20 }: { name: ActivityIconName; size?: number }) {
  const Icon = icons[name];
  return <Icon size={size} strokeWidth={1.8} aria-hidden />;
}
