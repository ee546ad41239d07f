import { useEffect, useRef, type MouseEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { Link } from 'react-router';
import { asset } from '@/core/files/asset';
import { isMobileOrTabletWidth } from '@/core/format/isMobileOrTabletWidth';
import { appRoutes } from '@/core/tables/appRoutes';
import { UserPanel } from '../header/UserPanel';
import { SidebarNav } from './SidebarNav';
import { useVisibleNav } from './useVisibleNav';
import './SideMenuBar.css';

interface Props {
  isOpen: boolean;
  closeSidebar: () => void;
}

/** The menu at the left: full, a rail of icons, or a drawer over the page of a narrow window. */
export function SideMenuBar({ isOpen, closeSidebar }: Props) {
  const { t } = useTranslation();
  const groups = useVisibleNav();
  // A drawer left open would hide the page that the user has just chosen.
  const onClick = (event: MouseEvent) => {
    if (isMobileOrTabletWidth() && (event.target as Element).closest('a')) closeSidebar();
  };
  // The page behind an open drawer is covered: the keyboard goes on in the menu.
  const menu = useRef<HTMLElement>(null);
  useEffect(() => {
    if (isOpen && isMobileOrTabletWidth()) menu.current?.focus();
  }, [isOpen]);
  return (
    <>
      {isOpen && <div className="side-menu-backdrop" onClick={closeSidebar} />}
      <aside
        ref={menu}
        className={`side-menu ${isOpen ? 'side-menu-open' : 'side-menu-closed'}`}
        tabIndex={-1}
        onKeyDown={({ key }) => key === 'Escape' && isMobileOrTabletWidth() && closeSidebar()}
      >
        <Link to={appRoutes.Home} className="side-menu-brand" onClick={onClick}>
          <img className="side-menu-logo" src={asset('media/svg/logo.svg')} alt={t('spoken.logo')} />
          <img className="side-menu-small-logo" src={asset('logo.svg')} alt={t('spoken.smallLogo')} />
        </Link>
        <div className="side-menu-area">
          <div className="side-menu-user" onClick={onClick}>
            <UserPanel />
          </div>
          <SidebarNav groups={groups} isOpen={isOpen} closeSidebar={closeSidebar} />
        </div>
      </aside>
    </>
  );
}
