/*
 * Draws one figure with its badge, label and value. The colour goes to the badge and, as the CSS
 * variable --accent, to the styles of the tile.
 */
import { ActivityIcon, type ActivityIconName } from '../parts/ActivityIcon';
import { IconBadge } from '../parts/IconBadge';
import './MinutesTiles.css';

interface Props {
  icon: ActivityIconName;
  color: string;
  label: string;
  value: string;
  /**
   * Without it the small line is left out, and subIcon with it.
   */
  sub?: string;
  subIcon?: ActivityIconName;
}

export const Tile = ({ icon, color, label, value, sub, subIcon }: Props) => (
  <div className="activity-tile" style={{ '--accent': color } as object}>
    <IconBadge name={icon} color={color} />
    <div>
      <p title={label}>{label}</p>
      <strong>{value}</strong>
      {sub && (
        <small>
          {subIcon && <ActivityIcon name={subIcon} size={12} />}
          {sub}
        </small>
      )}
    </div>
  </div>
);
