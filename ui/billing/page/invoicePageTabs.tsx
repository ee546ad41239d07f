/*
 * Defines the tabs of the invoice page: title keys, the feature they belong to, and components
 * whose code is imported on demand. The two Zoho tabs take no props; they read their connection
 * from the context that InvoiceWorkspace provides and pass it to their list, which lets the
 * definitions stay a module constant.
 */
import { createContext, useContext } from 'react';
import { lazyTab, type PageTabs } from '@/core/access/pageTabs';
import { lateComponent } from '@/core/controls/display/lateComponent';
import { PageSpinner } from '@/core/controls/display/PageSpinner';
import { features } from '@/core/tables/features';
import { notConnected, type ZohoConnection } from '@/core/types/zohoConnection';

/** The connections that the page has read; none until then. */
export const ZohoConnectionsContext = createContext<{ invoice?: ZohoConnection; books?: ZohoConnection }>({});

const ZohoInvoiceList = lateComponent(
  async () => (await import('../zoho/ZohoInvoiceList')).ZohoInvoiceList,
  PageSpinner,
);
const ZohoBooksList = lateComponent(
  async () => (await import('../zoho/ZohoBooksList')).ZohoBooksList,
  PageSpinner,
);

const InvoiceList = lateComponent(
  async () => (await import('../invoices/InvoiceList')).InvoiceList,
  PageSpinner,
);

const InvoiceTab = () => <InvoiceList embedded />;
/**
 * While the page has no connection to offer, the list gets notConnected, so its status is never
 * undefined.
 */
const ZohoInvoiceTab = () => (
  <ZohoInvoiceList status={useContext(ZohoConnectionsContext).invoice ?? notConnected} />
);
const ZohoBooksTab = () => (
  <ZohoBooksList status={useContext(ZohoConnectionsContext).books ?? notConnected} />
);

const feature = features.Invoice;

/**
 * Being checked by satisfies, the object keeps its own literal keys in its type instead of
 * widening to PageTabs.
 */
export const invoicePageTabs = {
  invoices: { titleKey: 'invoices.invoice', feature, component: InvoiceTab },
  zoho: { titleKey: 'zohoInvoice.tabTitle', feature, component: ZohoInvoiceTab },
  'zoho-books': { titleKey: 'zohoBooks.tabTitle', feature, component: ZohoBooksTab },
  reports: {
    titleKey: 'invoiceReports.tabTitle',
    feature,
    component: lazyTab(() => import('../gst/InvoiceReports'), 'InvoiceReports'),
  },
} satisfies PageTabs;
