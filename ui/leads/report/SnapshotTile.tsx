/*
 * Draws one labelled count as a tile, with text, background and border all derived from a single
 * colour.
 */
import { withAlpha } from './reportFigures';
import { ICONS, type TileIconName } from './tileIcons';

interface Props {
  label: string;
  value: number;
  color: string;
  icon: TileIconName;
  /** Without it the tile is no button. */
  onClick?: () => void;
}

export function SnapshotTile({ label, value, color, icon, onClick }: Props) {
  // The capital matters: JSX takes a lower-case name for an HTML tag.
  const Icon = ICONS[icon];
  const Tile = onClick ? 'button' : 'div';
  // `type` and the handler belong to the button alone; spreading an undefined `onClick` adds
  // nothing.
  return (
    <Tile
      {...(onClick && { type: 'button', onClick })}
      className="snapshot-tile"
      style={{ color, backgroundColor: withAlpha(color, 0.07), borderColor: withAlpha(color, 0.22) }}
    >
      <span className="snapshot-tile-label">
        <Icon size={16} strokeWidth={2} aria-hidden />
        {label}
      </span>
      <b>{value}</b>
    </Tile>
  );
}
