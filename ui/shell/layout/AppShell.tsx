/*
 * Puts header and side menu around the routed page, all inside SignedIn, so none of it mounts
 * without a login token. The sidebar's open state comes from the global context and reaches the
 * root class, the header and the menu alike.
 */
import { useEffect } from 'react';
import { fetchGridWhenIdle } from '@/core/grid/fetchGridWhenIdle';
import { useGlobalContext } from '@/core/state/GlobalContext';
import { ActivityTrackerHost } from '../activity/ActivityTrackerHost';
import { Pageheader } from '../header/Pageheader';
import { SideMenuBar } from '../nav/SideMenuBar';
import { PageArea } from './PageArea';
import { SkipLink } from './SkipLink';
import { SignedIn } from './SignedIn';
import './AppShell.css';

/** Header, side menu and the page of the route: the frame of every signed-in screen but the calling mode. */
export function AppShell() {
  const { isSidebarOpen, toggleSidebar, closeSidebar } = useGlobalContext();
  // The empty dependency list starts this after the first render of a mount and not on later ones.
  useEffect(fetchGridWhenIdle, []);
  return (
    <SignedIn>
      <SkipLink />
      <ActivityTrackerHost />
      <div className={`app-shell${isSidebarOpen ? ' app-shell-open' : ''}`}>
        <Pageheader isOpen={isSidebarOpen} toggleSidebar={toggleSidebar} />
        <SideMenuBar isOpen={isSidebarOpen} closeSidebar={closeSidebar} />
        <main className="app-shell-page" tabIndex={-1}>
          <PageArea />
        </main>
      </div>
    </SignedIn>
  );
}
