/*
 * Draws one menu link in two looks: with an iconKey it stands for a whole group, with icon and
 * tooltip, and without one it is a plain entry. Its data attribute makes it a stop for the arrow
 * keys in SidebarNav.
 */
import { useTranslation } from 'react-i18next';
import { Link } from 'react-router';
import { navIcon } from './menus';
import { navPath, type NavLinkEntry } from './navEntries';

interface Props {
  entry: NavLinkEntry;
  /** Only on an entry that stands for its whole group. */
  iconKey?: string;
  isActive: boolean;
  onClick: () => void;
}

export function NavLink({ entry, iconKey, isActive, onClick }: Props) {
  const { t } = useTranslation();
  const label = t(entry.titleKey);
  return (
    <Link
      to={navPath(entry)}
      className={`${iconKey ? 'nav-group' : 'nav-entry'}${isActive ? ' nav-active' : ''}`}
      title={iconKey && label}
      aria-current={isActive ? 'page' : undefined}
      onClick={onClick}
      data-nav-focusable
    >
      {iconKey && <span className="nav-group-icon">{navIcon(iconKey)}</span>}
      <span className="nav-label clamped">{label}</span>
    </Link>
  );
}
