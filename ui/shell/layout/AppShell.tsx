import { Navigate, useLocation } from 'react-router';
import { AccessProvider } from '@/core/access/AccessProvider';
import { getUserLoginData } from '@/core/session/loginStore';
import { useGlobalContext } from '@/core/state/GlobalContext';
import { appRoutes } from '@/core/tables/appRoutes';
import { ActivityTrackerHost } from '../activity/ActivityTrackerHost';
import { Pageheader } from '../header/Pageheader';
import { SideMenuBar } from '../nav/SideMenuBar';
import { PageArea } from './PageArea';
import './AppShell.css';

/** Header, side menu and the page of the route: the frame of every signed-in screen but the calling mode. */
export function AppShell() {
  const location = useLocation();
  const { isSidebarOpen, toggleSidebar, closeSidebar } = useGlobalContext();
  if (!getUserLoginData()?.token) return <Navigate to={appRoutes.Login} replace state={{ from: location }} />;
  return (
    <AccessProvider>
      <ActivityTrackerHost />
      <div className={`app-shell${isSidebarOpen ? ' app-shell-open' : ''}`}>
        <Pageheader isOpen={isSidebarOpen} toggleSidebar={toggleSidebar} />
        <SideMenuBar isOpen={isSidebarOpen} closeSidebar={closeSidebar} />
        <main className="app-shell-page">
          <PageArea />
        </main>
      </div>
    </AccessProvider>
  );
}
