import { ZohoDocumentList, type ZohoListProps } from './ZohoDocumentList';
import { zohoInvoice } from './zohoProducts';

/** The documents that the firm has raised in Zoho Invoice. */
export const ZohoInvoiceList = (props: ZohoListProps) => (
  <ZohoDocumentList {...props} product={zohoInvoice} />
);
