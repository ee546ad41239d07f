import { ActivityIcon, type ActivityIconName } from './ActivityIcon';
import './activityParts.css';

interface Props {
  name: ActivityIconName;
  color: string;
  size?: number;
}

/** An icon on a light ground of its colour. */
export const IconBadge = ({ name, color, size = 44 }: Props) => (
  <span className="activity-badge" style={{ '--accent': color, width: size, height: size } as object}>
    <ActivityIcon name={name} size={Math.round(size / 2)} />
  </span>
);
