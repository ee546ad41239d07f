/*
 * Offers the switch for browser notifications, and nothing where the browser has none. Two things
 * decide whether it is on: the choice kept in this browser and the permission the browser grants.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showSuccessToast } from '@/core/feedback/toasts';
import { hasNotifications, isRefused, isSwitchedOn, keepSwitch } from './browserNotifications';
import './NotificationPreferences.css';

export function NotificationPreferences() {
  const { t } = useTranslation();
  const isOffered = hasNotifications();
  // `isOffered` is tested first because reading `Notification.permission` throws where that global
  // does not exist.
  const [isOn, setOn] = useState(() => isOffered && isSwitchedOn());
  const [refused, setRefused] = useState(() => isOffered && isRefused());
  // Stands after the hooks, which must run in the same order on every render.
  if (!isOffered) return null;

  const toggle = async () => {
    // Permission is asked only on the way to on. Any answer but 'granted', a dismissed prompt
    // included, leaves the switch off and shows the note.
    if (!isOn && (await Notification.requestPermission()) !== 'granted') {
      setRefused(true);
      return;
    }
    keepSwitch(!isOn);
    setOn(!isOn);
    // `isOn` keeps its old value throughout this call, so `!isOn` still means that the switch has
    // just been turned on, and the toast reads it the same way.
    if (!isOn) setRefused(false);
    showSuccessToast(`Browser notifications ${isOn ? 'disabled' : 'enabled'}`);
  };

  return (
    <section className="card notification-preferences">
      <h2>{t('notification.notificationPreferences')}</h2>
      <div className="notification-preferences-row">
        <label className="notification-preferences-switch">
          <input
            type="checkbox"
            role="switch"
            checked={isOn}
            aria-describedby="notification-preferences-about"
            onChange={toggle}
          />
          {t('notification.notifyTaskStatusChange')}
        </label>
        <div id="notification-preferences-about" className="notification-preferences-about">
          <p>{t('notification.desc')}</p>
          {refused && (
            <p className="notification-preferences-refused">{t('notification.notificationPermission')}</p>
          )}
        </div>
      </div>
    </section>
  );
}
