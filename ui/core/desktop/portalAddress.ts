/** Addresses of government portals, read alike by the host and by the pages. No function here throws. */

export const GST_PORTAL_DOMAIN = 'gst.gov.in';
export const GST_LOGIN_URL = 'https://services.gst.gov.in/services/login';

const SCHEME = /^[a-z][a-z0-9+.-]*:\/\//i;

interface PortalTarget {
  launchUrl: string;
  isGst: boolean;
  /** The host name without a leading "www.". */
  host: string;
}

export function normalizePortalUrl(text: string): URL | undefined {
  const trimmed = text.trim();
  if (!trimmed) return undefined;
  const address = SCHEME.test(trimmed) ? trimmed : `https://${trimmed}`;
  return URL.canParse(address) ? new URL(address) : undefined;
}

export function isGstHost(address: URL): boolean {
  const host = address.hostname;
  return (
    address.protocol === 'https:' && (host === GST_PORTAL_DOMAIN || host.endsWith(`.${GST_PORTAL_DOMAIN}`))
  );
}

/** Where a saved GST address leads: the portal's bare home page has no login form, so it gives the login page. */
export function portalLaunchUrl(text: string): string | undefined {
  const address = normalizePortalUrl(text);
  if (!address || !isGstHost(address)) return undefined;
  const isHome = withoutWww(address.hostname) === GST_PORTAL_DOMAIN && address.pathname === '/';
  return isHome ? GST_LOGIN_URL : address.href;
}

export function portalTarget(text: string): PortalTarget | undefined {
  const address = normalizePortalUrl(text);
  if (address?.protocol !== 'https:') return undefined;
  const gstUrl = portalLaunchUrl(text);
  return {
    launchUrl: gstUrl ?? address.href,
    isGst: gstUrl !== undefined,
    host: withoutWww(address.hostname),
  };
}

export function isGstLoginPage(text: string): boolean {
  const address = normalizePortalUrl(text);
  return (
    address !== undefined &&
    isGstHost(address) &&
    address.host === new URL(GST_LOGIN_URL).host &&
    address.pathname.replace(/\/+$/, '') === '/services/login'
  );
}

export function isGstAuthenticatedPage(text: string): boolean {
  const address = normalizePortalUrl(text);
  return address !== undefined && isGstHost(address) && /\/auth(\/|$)/.test(address.pathname);
}

/** Whether an address belongs to the portal that a saved one names: portals spread over several hosts of one domain. */
export function isSamePortal(saved: string, text: string): boolean {
  const [portal, address] = [normalizePortalUrl(saved), normalizePortalUrl(text)];
  if (!portal || address?.protocol !== 'https:') return false;
  const host = withoutWww(portal.hostname);
  // Two names alone may be a suffix that strangers share, such as "gov.in".
  const parent = host.slice(host.indexOf('.') + 1);
  const domain = parent.split('.').length > 2 ? parent : host;
  return address.hostname === domain || address.hostname.endsWith(`.${domain}`);
}

const withoutWww = (host: string) => host.replace(/^www\./, '');
