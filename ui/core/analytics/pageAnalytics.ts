import { getUserCompanyId } from '../session/loginStore';
import { GA_EXCLUDED_CIDS, GA_MEASUREMENT_ID } from '../settings';

type Client = typeof import('react-ga4').default;
let client: Promise<Client | undefined> | undefined;

/** Loaded beside the first screen; a client that can't be loaded costs nothing but the figures. */
export function initAnalytics(): void {
  client ??= import('react-ga4').then(
    ({ default: ga }) => {
      ga.initialize(GA_MEASUREMENT_ID);
      return ga;
    },
    () => undefined,
  );
}

function send(report: (ga: Client, companyId: number) => void): void {
  const companyId = getUserCompanyId();
  if (!companyId || GA_EXCLUDED_CIDS.includes(companyId)) return;
  client?.then((ga) => ga && report(ga, companyId)).catch(() => undefined);
}

export const logPageView = (page: string, title: string): void =>
  send((ga, companyId) => ga.send({ hitType: 'pageview', page, title: `${title} - ${companyId}` }));

/** A tab of the page that is open. */
export const logTabView = ({ key, title }: { key: string; title: string }): void =>
  logPageView(`${window.location.hash}/${key}`, title);

export const logEvent = (category: string, action: string, label: string): void =>
  send((ga, companyId) => ga.event({ category, action, label, value: companyId }));
