import { isOnThisComputer } from './desktop/ownPages';

/** The addresses and identities that tie the client to its outside world; set when the application is built. */
const env = import.meta.env ?? {};

/**
 * The desktop host writes the service's address into the page; a page served by a local service on
 * the loopback calls the service it came from; everything else uses the built-in address.
 */
function findBaseUrl(): string {
  const fromHost = document.querySelector<HTMLMetaElement>('meta[name="kestrova-api"]')?.content;
  if (fromHost) return fromHost;
  if (env.VITE_API_URL) return env.VITE_API_URL as string;
  const { protocol, origin } = window.location;
  if (protocol === 'http:' && isOnThisComputer(origin)) return `${origin}/api`;
  return 'https://api.kestrova.example/api';
}

export const apiURLs = {
  BaseUrl: findBaseUrl(),
  McpServerUrl: (env.VITE_MCP_URL as string | undefined) ?? 'https://api.kestrova.example/mcp',
};

/** Requests to these addresses never start a token refresh. */
export const excludeRefreshTokenAPI = ['user/authenticate', 'user/refresh-token', 'user/revoke-token'];

/** The server knows best which columns its imports read; a file store can offer the templates in its place. */
const FILES = (env.VITE_FILE_STORE_URL as string | undefined) ?? apiURLs.BaseUrl;
export const ClientsImportTemplateFileUrl = `${FILES}/templates/clients-import.xlsx`;
export const LeadsImportTemplateFileUrl = `${FILES}/templates/leads-import.xlsx`;
export const AssetRegisterImportTemplateFileUrl = `${FILES}/templates/asset-register-import.xlsx`;

/** Empty as shipped: without it no page statistics are sent. */
export const GA_MEASUREMENT_ID = (env.VITE_GA_MEASUREMENT_ID as string | undefined) ?? '';
export const ANALYTICS_URL =
  (env.VITE_ANALYTICS_URL as string | undefined) ?? 'https://www.google-analytics.com/g/collect';
export const GA_EXCLUDED_CIDS = [1];
export const TERMS_PAGE_URL =
  (env.VITE_TERMS_URL as string | undefined) ?? 'https://www.kestrova.example/terms';
/** Empty as shipped: without a key no push registration is made. */
export const VAPID_PUBLIC_KEY = (env.VITE_WEB_PUSH_KEY as string | undefined) ?? '';

/** The address users paste into an AI assistant's custom connector. */
export function getMcpConnectorUrl(mcpUrl = apiURLs.McpServerUrl, baseUrl = apiURLs.BaseUrl): string {
  const own = mcpUrl.trim().replace(/\/+$/, '');
  if (own) return /\/mcp$/i.test(own) ? own : `${own}/mcp`;
  return `${baseUrl.replace(/\/+$/, '').replace(/\/api$/i, '')}/mcp`;
}

/** The government portals whose log-ins firms keep for their clients. */
export const PORTAL_HOSTS = {
  gst: (env.VITE_GST_PORTAL_HOST as string | undefined) ?? 'services.gst.gov.in',
  incomeTax: (env.VITE_INCOME_TAX_PORTAL_HOST as string | undefined) ?? 'eportal.incometax.gov.in',
  mca: (env.VITE_MCA_PORTAL_HOST as string | undefined) ?? 'www.mca.gov.in',
  tds: (env.VITE_TDS_PORTAL_HOST as string | undefined) ?? 'www.tdscpc.gov.in',
};

/** Without a number WhatsApp lets the user choose the chat. */
export const WHATSAPP_SHARE_URL = (env.VITE_WHATSAPP_SHARE_URL as string | undefined) ?? 'https://wa.me/';

/** Who hears what early users say of the weekly insights, in the order in which the page names them. */
export const INSIGHTS_FEEDBACK_EMAILS = [
  (env.VITE_INSIGHTS_FEEDBACK_EMAIL as string | undefined) ?? 'feedback@kestrova.example',
  (env.VITE_SUPPORT_EMAIL as string | undefined) ?? 'support@kestrova.example',
] as const;
