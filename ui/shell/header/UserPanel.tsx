/*
 * Shows the signed-in user in the header and opens a menu with the picture dialog, help, password
 * change and logout. Name, company and picture are subscribed to in the login store, so a new
 * picture saved through the dialog comes back by way of the store and not through local state.
 * Logging out runs in a fixed order: ask whether the page may be left, sign out, then go to the
 * sign-in page.
 */
import ChevronDown from 'lucide-react/icons/chevron-down';
import CircleUserRound from 'lucide-react/icons/circle-user-round';
import LogOut from 'lucide-react/icons/log-out';
import Presentation from 'lucide-react/icons/presentation';
import Settings from 'lucide-react/icons/settings';
import { useState, useSyncExternalStore } from 'react';
import { useTranslation } from 'react-i18next';
import { Link, useNavigate } from 'react-router';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { mayLeave } from '@/core/records/useAskBeforeBack';
import {
  changeProfilePicData,
  getUserCompanyName,
  getUserFullName,
  getUserName,
  getUserPicUrl,
  onLoginChange,
} from '@/core/session/loginStore';
import { appRoutes } from '@/core/tables/appRoutes';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { ProfilePictureUpload } from './ProfilePictureUpload';
import { signOut } from './signOut';
import { usePopupMenu } from '@/core/controls/menus/usePopupMenu';
import './UserPanel.css';

/**
 * Spread into the menu icons; they are hidden from assistive technology because the text beside
 * them already names the item.
 */
const icon = { size: 16, strokeWidth: 1.7, 'aria-hidden': true } as const;

/** Who is signed in, with the menu of their own matters. */
export function UserPanel() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // Guards logout against repeated clicks. The menu item is marked with aria-disabled and not
  // disabled, so it keeps its focus and still receives clicks; a second click during a running
  // sign-out has to be dropped by this guard.
  const leaving = useOneAtATime();
  const [isPictureOpen, setPictureOpen] = useState(false);
  // The header and the side menu show it both.
  const picture = useSyncExternalStore(onLoginChange, getUserPicUrl);
  // The || operator lets an empty full name fall through to the user name, which ?? would not do.
  // The snapshot is a string, so equal names compare as equal and cause no extra render.
  const name = useSyncExternalStore(onLoginChange, () => getUserFullName() || getUserName() || '');
  const company = useSyncExternalStore(onLoginChange, getUserCompanyName);
  const { isOpen, setOpen, ref, onKeyDown } = usePopupMenu<HTMLDivElement>(isPictureOpen);

  // Used twice, in the button and at the top of the open menu, so both show the same person.
  const who = (
    <>
      <UserHeadShot name={name} profilePic={picture} className="head-shot-30" />
      <span className="user-panel-names">
        <span className="user-panel-name">{name}</span>
        <span className="user-panel-company">{company}</span>
      </span>
    </>
  );

  // The new address goes into the login store, whose subscribers then read it; the dialog is
  // closed here because it does not close itself after a successful save.
  const onPictureSaved = (profileUrl: string) => {
    changeProfilePicData(profileUrl);
    setPictureOpen(false);
  };

  const onLogout = () =>
    leaving.run(async () => {
      // The question comes before anything is undone. If the user decides to stay, the session is
      // untouched and the menu item becomes usable again.
      if (!(await mayLeave())) return;
      await signOut();
      // Navigation waits for the sign-out, so the sign-in page appears only once the login has
      // been cleared. Awaiting it inside run also keeps the guard closed until the navigation is
      // through.
      await navigate(appRoutes.Login);
    });

  return (
    <div ref={ref} className="user-panel" onKeyDown={onKeyDown}>
      <button
        type="button"
        className="header-tool user-panel-button"
        aria-haspopup="menu"
        aria-expanded={isOpen}
        title={name}
        onClick={() => setOpen(!isOpen)}
      >
        {who}
        <ChevronDown className="user-panel-chevron" size={14} aria-hidden />
      </button>
      {isOpen && (
        <div className="header-menu user-panel-menu" role="menu">
          <div className="user-panel-who" role="presentation">
            {who}
          </div>
          <button
            type="button"
            role="menuitem"
            className="header-menu-item"
            onClick={() => setPictureOpen(true)}
          >
            <CircleUserRound {...icon} />
            {t('userPanel.updateProfilePicture')}
          </button>
          <Link to={appRoutes.Training} role="menuitem" className="header-menu-item">
            <Presentation {...icon} />
            {t('userPanel.help')}
          </Link>
          <Link to={appRoutes.ChangePassword} role="menuitem" className="header-menu-item">
            <Settings {...icon} />
            {t('userPanel.changePassword')}
          </Link>
          <button
            type="button"
            role="menuitem"
            className="header-menu-item user-panel-logout"
            aria-disabled={leaving.busy}
            onClick={onLogout}
          >
            <LogOut {...icon} />
            {t('userPanel.logout')}
          </button>
        </div>
      )}
      {isPictureOpen && (
        <ProfilePictureUpload onClose={() => setPictureOpen(false)} onSuccess={onPictureSaved} />
      )}
    </div>
  );
}
