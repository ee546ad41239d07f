/*
 * Shows a connection's state as a pill; the label comes ready from the caller.
 */
import { StatusPill } from '@/core/controls/display/StatusPills';

export const ConnectionBadge = ({ isConnected, label }: { isConnected: boolean; label: string }) => (
  <StatusPill type={isConnected ? 'success' : 'secondary'} label={label} />
);
