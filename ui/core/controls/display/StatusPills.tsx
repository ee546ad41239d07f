import { Pill, type PillTone } from '@/core/controls/display/Pill';

export type StatusPillType = PillTone;

export const StatusPill = ({ type, label }: { type: StatusPillType; label?: string }) => (
  <Pill tone={type} label={label} />
);

/** The firm's names may be longer than their place, so it shows them in full when pointed at. */
export const StatusColourPill = ({ color, label }: { color?: string; label?: string }) => (
  <Pill colour={color} label={label} title={label} />
);

export const TaskStatusPill = ({
  statusColor,
  status,
}: {
  statusColor?: string | null;
  status?: string | null;
}) => <Pill colour={statusColor} label={status} title={status ?? undefined} />;
