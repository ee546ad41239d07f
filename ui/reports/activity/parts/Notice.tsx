/*
 * Sets its content beside a badge, with a border of the same colour; the role status lets screen
 * readers announce it.
 */
import type { ReactNode } from 'react';
import type { ActivityIconName } from './ActivityIcon';
import { IconBadge } from './IconBadge';
import './activityParts.css';

interface Props {
  icon: ActivityIconName;
  color: string;
  children: ReactNode;
}

export const Notice = ({ icon, color, children }: Props) => (
  <div className="activity-notice" role="status" style={{ borderLeftColor: color }}>
    <IconBadge name={icon} color={color} size={40} />
    <div>{children}</div>
  </div>
);
