/*
 * Reads the two Zoho connections when the user may see at least one tab, and renders the invoice
 * tabs inside a context that carries both. The tab components pick up their connection from there,
 * so the tab definitions need no props from this page. The first connection holds back the whole
 * page while it loads.
 */
import { useMemo } from 'react';
import { AccessControlledTabs } from '@/core/access/AccessControlledTabs';
import { useTabDefinitions } from '@/core/access/pageTabs';
import { GROUPED_NAV, tabGate } from '@/core/access/tabDefinition';
import { useMay } from '@/core/access/useMay';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { appRoutes } from '@/core/tables/appRoutes';
import { getZohoBooksConnection, getZohoConnection } from '../zoho/zohoService';
import { invoicePageTabs, ZohoConnectionsContext } from './invoicePageTabs';

/** The firm's invoices, those in Zoho, and the GST returns. */
export function InvoiceWorkspace() {
  const tabs = useTabDefinitions(invoicePageTabs);
  const may = useMay();
  // Whoever sees no tab would only be told that the connections may not be read.
  const isAllowed = tabs.some((tab) => {
    const { featureCode, permission, hasLegacyPermission } = tabGate(tab);
    return may({ feature: featureCode, permissions: permission, hasLegacyPermission });
  });
  const { data: invoice, loading } = useLatestRead(
    isAllowed ? 'invoice' : undefined,
    async () => (await getZohoConnection())?.data,
  );
  // Its loading state is left out on purpose of the spinner below: the tabs appear meanwhile, and
  // the books tab counts as notConnected until this arrives.
  const { data: books } = useLatestRead(
    isAllowed ? 'books' : undefined,
    async () => (await getZohoBooksConnection())?.data,
  );
  // Memoized so that the context value changes only with one of the reads, not with each render.
  const connections = useMemo(() => ({ invoice, books }), [invoice, books]);
  if (loading) return <LoadingSpinner variant="page" />;
  return (
    <ZohoConnectionsContext value={connections}>
      <AccessControlledTabs
        tabs={tabs}
        urlParam="tab"
        urlBase={appRoutes.InvoiceList}
        hideTabStrip={GROUPED_NAV}
        wrapperClassName="app-content"
      />
    </ZohoConnectionsContext>
  );
}
