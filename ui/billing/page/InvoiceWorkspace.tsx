import { useMemo } from 'react';
import { AccessControlledTabs } from '@/core/access/AccessControlledTabs';
import { useTabDefinitions } from '@/core/access/pageTabs';
import { GROUPED_NAV } from '@/core/access/tabDefinition';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { appRoutes } from '@/core/tables/appRoutes';
import { getZohoBooksConnection, getZohoConnection } from '../zoho/zohoService';
import { invoicePageTabs, ZohoConnectionsContext } from './invoicePageTabs';

/** The firm's invoices, those in Zoho, and the GST returns. */
export function InvoiceWorkspace() {
  const tabs = useTabDefinitions(invoicePageTabs);
  const { data: invoice, loading } = useLatestRead('invoice', async () => (await getZohoConnection())?.data);
  const { data: books } = useLatestRead('books', async () => (await getZohoBooksConnection())?.data);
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
