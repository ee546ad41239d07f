/*
 * Lays out the bar at the top of the shell in one of two forms. A wide window gets the breadcrumb
 * trail; a narrow one gets a menu button, the logo and the text of the last breadcrumb. The task
 * timer and the tools follow in both forms, and the work time appears only while its feature flag
 * is on. Whether the sidebar is open is decided by the parent: the header receives the state and
 * asks for a change through toggleSidebar.
 */
import Menu from 'lucide-react/icons/menu';
import { useSyncExternalStore } from 'react';
import { useTranslation } from 'react-i18next';
import { Link } from 'react-router';
import { asset } from '@/core/files/asset';
import { useIsNarrow } from '@/core/hooks/useIsNarrow';
import { isFeatureFlagOn, onLoginChange } from '@/core/session/loginStore';
import { useGlobalContext } from '@/core/state/GlobalContext';
import { appRoutes } from '@/core/tables/appRoutes';
import { featureFlags } from '@/core/tables/featureFlags';
import { HeaderTaskTimer } from '@/core/timer/HeaderTaskTimer';
import { WorkTime } from '@/core/timer/WorkTime';
import { ReportIssueButton } from '../issues/ReportIssueButton';
import { NotificationContainer } from '../notifications/NotificationContainer';
import { BreadCrumb } from './BreadCrumb';
import { LanguageSelector } from './LanguageSelector';
import { UserPanel } from './UserPanel';
import './Pageheader.css';

interface Props {
  toggleSidebar: () => void;
  isOpen?: boolean;
}

export function Pageheader({ toggleSidebar, isOpen = true }: Props) {
  const { t } = useTranslation();
  const { breadCrumbs } = useGlobalContext();
  const isNarrow = useIsNarrow();
  // The flag is read from the login store as a boolean snapshot, so a change made during the
  // session shows or hides the work time without a reload, and login changes that leave the flag
  // alone cause no render through this line.
  const showsWorkTime = useSyncExternalStore(onLoginChange, () =>
    isFeatureFlagOn(featureFlags.ShowTimeProgress),
  );
  // A closed sidebar shrinks the header only in a wide window. With isOpen false, a wide window
  // gives true and a narrow one gives false.
  const isMinimised = !isOpen && !isNarrow;
  return (
    <header className={isMinimised ? 'pageheader pageheader-minimised' : 'pageheader'}>
      {isNarrow ? (
        <div className="pageheader-start">
          <button
            type="button"
            className="icon-button"
            aria-label={t('buttons.menu')}
            aria-expanded={isOpen}
            onClick={toggleSidebar}
          >
            <Menu size={20} strokeWidth={1.7} aria-hidden />
          </button>
          <Link to={appRoutes.Home} className="pageheader-logo">
            <img src={asset('media/svg/logo.svg')} alt={t('spoken.logo')} />
          </Link>
          <span className="pageheader-place clamped">{breadCrumbs.at(-1)?.text}</span>
        </div>
      ) : (
        <BreadCrumb toggleSidebar={toggleSidebar} />
      )}
      <HeaderTaskTimer />
      {showsWorkTime && <WorkTime />}
      <ul className="pageheader-tools">
        <li>
          <LanguageSelector />
        </li>
        <li className="pageheader-issue">
          <ReportIssueButton />
        </li>
        <li>
          <NotificationContainer />
        </li>
        <li>
          <UserPanel />
        </li>
      </ul>
    </header>
  );
}
