/*
 * Draws the button that opens a menu group, in the full menu or the rail of icons. It keeps no
 * open state: the parent passes isOpen and hears of clicks through onToggle. SidebarNav reads the
 * group's key from data-nav-group to handle arrow keys and to return the focus on Escape.
 */
import ChevronDown from 'lucide-react/icons/chevron-down';
import { useTranslation } from 'react-i18next';
import { navIcon } from './menus';
import type { NavGroup } from './navEntries';

interface Props {
  group: NavGroup;
  /** Id of the list that the toggle opens. */
  controls: string;
  isOpen: boolean;
  isRail: boolean;
  /** The group holds the current page's entry. */
  isActive: boolean;
  /**
   * Gets the button itself, because a flyout is placed by its position.
   */
  onToggle: (toggle: HTMLElement) => void;
}

export function NavToggle({ group, controls, isOpen, isRail, isActive, onToggle }: Props) {
  const { t } = useTranslation();
  const title = t(group.titleKey);
  return (
    <button
      type="button"
      className={`nav-group${isActive ? ' nav-group-active' : ''}`}
      title={isRail ? title : undefined}
      aria-haspopup={isRail || undefined}
      aria-expanded={isOpen}
      aria-controls={controls}
      onClick={(event) => onToggle(event.currentTarget)}
      data-nav-focusable
      data-nav-group={group.key}
    >
      <span className="nav-group-icon">{navIcon(group.iconKey)}</span>
      <span className="nav-label clamped">{title}</span>
      {!isRail && <ChevronDown className="nav-chevron" size={15} strokeWidth={1.7} aria-hidden />}
    </button>
  );
}
