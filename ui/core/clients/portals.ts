import { PORTAL_HOSTS } from '../settings';

/** A log-in to a site outside the list. */
export const OTHER_PORTAL = 'Others';

export const PREDEFINED_PORTALS = [
  { name: 'GST', url: `https://${PORTAL_HOSTS.gst}/services/login` },
  { name: 'Income Tax', url: `https://${PORTAL_HOSTS.incomeTax}/iec/foservices/#/login` },
  { name: 'MCA', url: `https://${PORTAL_HOSTS.mca}/content/mca/global/en/foportal/fologin.html` },
  { name: 'TDS', url: `https://${PORTAL_HOSTS.tds}/auth/login/loginScreen` },
];

/** The choice that stands for a saved log-in's portal name. */
export function getPortalOption(name: string | null | undefined): string {
  if (!name) return '';
  return PREDEFINED_PORTALS.some((portal) => portal.name === name) ? name : OTHER_PORTAL;
}
