/*
 * Shows the connection card with `zohoInvoice` as its product.
 */
import { ZohoConnectionCard } from './ZohoConnectionCard';
import { zohoInvoice } from './zohoProducts';

export const ZohoIntegration = () => <ZohoConnectionCard product={zohoInvoice} />;
