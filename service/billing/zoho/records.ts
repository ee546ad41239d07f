import type { ZohoDocument } from '@/core/rules/zohoDocument';
import type { Owned } from '../../store/owned';

export type ZohoProduct = 'invoice' | 'books';

/** A firm's connection with one of the two Zoho services. */
export interface ZohoAccountRow extends Owned {
  product: ZohoProduct;
  connectedDate: string | null;
  /** The default organisation. */
  organizationId: string;
  /** The sign-in under way: a word that only its page knows, and where to go back to. */
  consent?: { state: string; page?: string };
}

export interface ZohoDocumentRow
  extends Owned, Omit<ZohoDocument, 'invoice_id' | 'organization_name' | 'invoice_url'> {
  product: ZohoProduct;
  organization_id: string;
  date: string;
}
