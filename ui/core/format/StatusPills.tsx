import './StatusPills.css';

export type StatusPillType = 'success' | 'warning' | 'danger' | 'secondary' | 'primary' | 'info';

export function StatusColourPill({ color, label }: { color?: string; label?: string }) {
  return (
    <span className="status-colour-pill" style={{ backgroundColor: color }}>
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
