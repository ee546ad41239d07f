import { Pill } from '@/core/controls/display/Pill';

/** A status that can only be read, in its colour ("#rrggbb"). */
export const StaticPill = ({ label, color }: { label: string; color: string }) => (
  <Pill label={label} colour={color} title={label} />
);
