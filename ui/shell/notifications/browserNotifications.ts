/**
 * Keeps the user's choice as the text 'true' or 'false' in localStorage, apart from the browser's
 * permission. Callers ask `hasNotifications` before `isRefused`, which throws without the global.
 */
export const BROWSER_NOTIF_PREF_KEY = 'browserNotificationsEnabled';

export const hasNotifications = () => 'Notification' in window;
export const isRefused = () => Notification.permission === 'denied';

/** On only while the browser still allows it. */
export const isSwitchedOn = () =>
  localStorage.getItem(BROWSER_NOTIF_PREF_KEY) === 'true' && Notification.permission === 'granted';

export const keepSwitch = (isOn: boolean) => localStorage.setItem(BROWSER_NOTIF_PREF_KEY, String(isOn));
