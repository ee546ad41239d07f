import { StatusPill } from '@/core/format/StatusPills';

export const ConnectionBadge = ({ isConnected, label }: { isConnected: boolean; label: string }) => (
  <StatusPill type={isConnected ? 'success' : 'secondary'} label={label} />
);
