/*
 * The shared connection card, set to Zoho Books by the product it is given.
 */
import { ZohoConnectionCard } from './ZohoConnectionCard';
import { zohoBooks } from './zohoProducts';

export const ZohoBooksIntegration = () => <ZohoConnectionCard product={zohoBooks} />;
