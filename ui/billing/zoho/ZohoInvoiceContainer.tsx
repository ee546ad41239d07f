import { ZohoDocumentEditor } from './ZohoDocumentEditor';
import type { ZohoEditorProps } from './zohoEditorProps';
import { zohoInvoice } from './zohoProducts';

/** Raises a document in Zoho Invoice. */
export const ZohoInvoiceContainer = (props: ZohoEditorProps) => (
  <ZohoDocumentEditor {...props} product={zohoInvoice} />
);
