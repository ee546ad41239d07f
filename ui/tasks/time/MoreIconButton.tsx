/*
 * Draws an icon button whose title is also its spoken name, because the icon is hidden from screen
 * readers.
 */
import { Ellipsis } from 'lucide-react';

export const MoreIconButton = ({ onClick, title }: { onClick: () => void; title: string }) => (
  <button
    type="button"
    className="icon-button more-icon-button"
    title={title}
    aria-label={title}
    onClick={onClick}
  >
    <Ellipsis size={20} aria-hidden />
  </button>
);
