// Shows pushed notifications and opens the screen they are about. Only web browsers use it.
self.addEventListener('install', () => self.skipWaiting());
// Takes over pages that are already open, which would otherwise stay without this worker until
// their next load.
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));

/**
 * A push without data gives {}, so the defaults in the push handler apply. Text that is not JSON
 * makes json() throw and is shown as the body.
 */
function readPush(data) {
  try {
    return data?.json() ?? {};
  } catch {
    return { body: data.text() };
  }
}

self.addEventListener('push', (event) => {
  const { title = 'Kestrova', body = '', actionLink = '' } = readPush(event.data);
  event.waitUntil(
    self.registration.showNotification(title, { body, icon: 'logo.svg', data: { actionLink } }),
  );
});

async function open(actionLink) {
  // Windows this worker does not control count too, so a tab that is already open is reused before
  // a new one is opened.
  const [window] = await self.clients.matchAll({ type: 'window', includeUncontrolled: true });
  if (!window) return self.clients.openWindow(`/#${actionLink}`);
  window.postMessage({ type: 'NAVIGATE', actionLink });
  return window.focus();
}

self.addEventListener('notificationclick', (event) => {
  event.notification.close();
  event.waitUntil(open(event.notification.data?.actionLink ?? ''));
});
