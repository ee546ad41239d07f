import { Pill, type PillTone } from '@/core/controls/display/Pill';

export type StatusPillType = PillTone;

export const StatusPill = ({ type, label }: { type: StatusPillType; label?: string }) => (
  <Pill tone={type} label={label} />
);

export const StatusColourPill = ({ color, label }: { color?: string; label?: string }) => (
  <Pill colour={color} label={label} />
);

export const TaskStatusPill = ({
  statusColor,
  status,
}: {
  statusColor?: string | null;
  status?: string | null;
}) => <Pill colour={statusColor} label={status} />;
