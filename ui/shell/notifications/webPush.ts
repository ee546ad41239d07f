import { desktop } from '@/core/desktop/desktopBridge';
import { logFailure } from '@/core/log/logFailure';
import { VAPID_PUBLIC_KEY } from '@/core/settings';
import { dropWebPushSubscription, saveWebPushSubscription } from './notificationService';

const WORKER = '/sw.js';
const hasPush = () => !desktop() && 'serviceWorker' in navigator && 'PushManager' in window;

/** The bytes of a key in the URL-safe alphabet, with or without its padding. */
export function keyBytes(key: string): Uint8Array<ArrayBuffer> {
  const padded = key.padEnd(Math.ceil(key.length / 4) * 4, '=');
  const text = atob(padded.replaceAll('-', '+').replaceAll('_', '/'));
  return Uint8Array.from(text, (letter) => letter.charCodeAt(0));
}

/** Registers a web browser for background notifications; the desktop host needs none. */
export async function registerWebPush(): Promise<void> {
  if (!hasPush()) return;
  try {
    const worker = await navigator.serviceWorker.register(WORKER);
    if ((await Notification.requestPermission()) !== 'granted') return;
    const subscription =
      (await worker.pushManager.getSubscription()) ??
      (await worker.pushManager.subscribe({
        userVisibleOnly: true,
        applicationServerKey: keyBytes(VAPID_PUBLIC_KEY),
      }));
    await saveWebPushSubscription(subscription);
  } catch (error) {
    logFailure('Push registration failed', error);
  }
}

/** Drops this browser's registration. Always resolves: the sign-out waits for it. */
export async function unregisterWebPush(): Promise<void> {
  if (!hasPush()) return;
  try {
    const worker = await navigator.serviceWorker.getRegistration(WORKER);
    const subscription = await worker?.pushManager.getSubscription();
    if (!subscription) return;
    // Without the browser's own half nothing arrives any more, even when the server was not reached.
    await Promise.allSettled([dropWebPushSubscription(subscription.endpoint), subscription.unsubscribe()]);
  } catch (error) {
    logFailure('Push registration could not be dropped', error);
  }
}
