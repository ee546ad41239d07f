/*
 * Sets the breadcrumb of the invoice list, with its translated text and hash link, and leaves
 * everything else to InvoiceWorkspace.
 */
import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { appRoutes } from '@/core/tables/appRoutes';
import { InvoiceWorkspace } from './InvoiceWorkspace';

export function InvoiceListPage() {
  const { t } = useTranslation();
  useBreadCrumb({
    text: t('breadCrumb.invoices'),
    key: 'invoice-list-page',
    link: `#${appRoutes.InvoiceList}`,
  });
  return <InvoiceWorkspace />;
}
