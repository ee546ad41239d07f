/*
 * Sends page views and events to the analytics address as a query string. The three loggers end in
 * `send`, which adds the ids kept in browser storage and drops the event when there is no
 * measurement id, no company or an excluded one. Nothing is returned, so callers cannot tell
 * whether an event went out.
 */
import { getUserCompanyId } from '../session/loginStore';
import { ANALYTICS_URL, GA_EXCLUDED_CIDS, GA_MEASUREMENT_ID } from '../settings';

const CLIENT_KEY = 'kestrova.analytics.client';
const SESSION_KEY = 'kestrova.analytics.session';

/**
 * Only a missing entry calls `make`; the value is then stored, so later calls get the same one.
 */
function remember(store: Storage, key: string, make: () => string): string {
  const known = store.getItem(key) ?? make();
  store.setItem(key, known);
  return known;
}

const seconds = () => Math.floor(Date.now() / 1000);
/**
 * A random 32-bit number and the time of creation, such as "305419896.1736900000".
 */
const newClient = () => `${crypto.getRandomValues(new Uint32Array(1))[0]}.${seconds()}`;

/** By a request of our own: the desktop window runs no scripts from elsewhere. One that fails costs a figure only. */
function send(event: string, fields: (companyId: number) => Record<string, string>): void {
  // Read at each event, so a change of company counts from the next one.
  const companyId = getUserCompanyId();
  if (!GA_MEASUREMENT_ID || !companyId || GA_EXCLUDED_CIDS.includes(companyId)) return;
  const query = new URLSearchParams({
    v: '2',
    tid: GA_MEASUREMENT_ID,
    cid: remember(localStorage, CLIENT_KEY, newClient),
    sid: remember(sessionStorage, SESSION_KEY, () => String(seconds())),
    en: event,
    dl: window.location.href,
    ...fields(companyId),
  });
  // Nobody awaits this promise, so without the catch a failed request would surface as an
  // unhandled rejection. `keepalive` lets the request outlast the page.
  fetch(`${ANALYTICS_URL}?${query}`, { method: 'POST', mode: 'no-cors', keepalive: true }).catch(
    () => undefined,
  );
}

export const logPageView = (page: string, title: string): void =>
  send('page_view', (companyId) => ({ dp: page, dt: `${title} - ${companyId}` }));

/** A tab of the page that is open. */
export const logTabView = ({ key, title }: { key: string; title: string }): void =>
  logPageView(`${window.location.hash}/${key}`, title);

/**
 * The action becomes the event's name, while category and label travel as parameters.
 */
export const logEvent = (category: string, action: string, label: string): void =>
  send(action, (companyId) => ({
    'ep.event_category': category,
    'ep.event_label': label,
    'epn.value': String(companyId),
  }));
