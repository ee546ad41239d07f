/*
 * Draws statuses as pills, coloured either by a value given at run time or by a fixed type that
 * becomes a CSS class. For a run-time colour, StatusColourPill picks its class by measured
 * brightness, while TaskStatusPill has white letters on a colour and black without one.
 */
import './StatusPills.css';

export type StatusPillType = 'success' | 'warning' | 'danger' | 'secondary' | 'primary' | 'info';

/** White letters can't be read on it. */
function isLight(color = ''): boolean {
  const digits = /^#([\da-f]{3}|[\da-f]{6})$/i.exec(color)?.[1];
  if (!digits) return false;
  const size = digits.length / 3;
  // Three digits are doubled and six taken in pairs: "#fd5" gives ff, dd and 55.
  const [red = 0, green = 0, blue = 0] = [0, 1, 2].map(
    (at) => parseInt(digits.slice(at * size, at * size + size).repeat(3 - size), 16) / 255,
  );
  // "#ffd54f" comes to about 0.83 and is light.
  return 0.3 * red + 0.59 * green + 0.11 * blue > 0.75;
}

export function StatusColourPill({ color, label }: { color?: string; label?: string }) {
  return (
    <span
      className={isLight(color) ? 'status-colour-pill is-light' : 'status-colour-pill'}
      style={{ backgroundColor: color }}
    >
      {label}
    </span>
  );
}

export function TaskStatusPill({
  statusColor,
  status,
}: {
  statusColor?: string | null;
  status?: string | null;
}) {
  return (
    <span
      className="task-status-pill"
      style={{ backgroundColor: statusColor ?? undefined, color: statusColor ? '#fff' : '#000' }}
    >
      {status}
    </span>
  );
}

export function StatusPill({ type, label }: { type: StatusPillType; label?: string }) {
  return <span className={`status-pill status-pill-${type}`}>{label}</span>;
}
